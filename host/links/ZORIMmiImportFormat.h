// The formats in which an element can be imported.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

struct ZORMmiImportFormatData;

class ZORIMmiImportFormat : public ZORInterface<ZORIMmiImportFormat> {
 public:
  // S_OK when this is one of the element's formats, else S_FALSE. The flag isn't read.
  virtual HRESULT IsFormatAvailable(const ZORMmiImportFormatData& format, ZORBoolean flag) = 0;
  virtual HRESULT GetAvailableFormats(ZORListValZORBaseUnknown_var& formats) = 0;
};

using ZORIMmiImportFormat_var = ZORHandle<ZORIMmiImportFormat>;

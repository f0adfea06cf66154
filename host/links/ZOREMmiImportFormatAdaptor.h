// Host base of ZORIMmiImportFormat: elements are imported as results, with and without link.
#pragma once

#include "ZORFormat.h"
#include "ZORIMmiImportFormat.h"
#include "ZORMmiImportFormatData.h"

class ZOREMmiImportFormatAdaptor : public ZORIMmiImportFormat {
 public:
  // Only the name of the format counts. The two names must stay the same as in
  // GetAvailableFormats, or a format would be offered and then refused.
  HRESULT IsFormatAvailable(const ZORMmiImportFormatData& format, ZORBoolean) override {
    return format.name == ZORFormat::AsResult || format.name == ZORFormat::AsResultWithoutLink ? S_OK
                                                                                               : S_FALSE;
  }
  HRESULT GetAvailableFormats(ZORListValZORBaseUnknown_var& formats) override {
    // The formats go behind whatever the list holds already; it isn't emptied first.
    for (const char* name : {ZORFormat::AsResult, ZORFormat::AsResultWithoutLink})
      formats.Append(ZORBaseUnknown_var::Adopt(new ZORFormat(name)));
    return S_OK;
  }
};

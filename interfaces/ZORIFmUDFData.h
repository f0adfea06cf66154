// Holds the data of a user-defined feature while it is made. An application answers it on user-defined
// specifications, the library reads and writes it.
#pragma once

#include "ZORInterface.h"

struct ZORFmIsUdfData;

class ZORIFmUDFData : public ZORInterface<ZORIFmUDFData> {
 public:
  // Keeps a complete copy of the data.
  virtual HRESULT SetUDFData(const ZORFmIsUdfData& data) = 0;
  // Gives the kept data themselves, so that callers can change them. Don't use the pointer after the next
  // SetUDFData or ResetUDFData. Null with success when there are none.
  virtual HRESULT GetUDFData(ZORFmIsUdfData*& data) = 0;
  virtual ZORBoolean IsUDFData() = 0;
  virtual HRESULT ResetUDFData() = 0;
};

using ZORIFmUDFData_var = ZORHandle<ZORIFmUDFData>;

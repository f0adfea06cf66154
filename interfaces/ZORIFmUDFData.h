// Holds the data of a user-defined feature while it is made. An application answers it on user-defined
// specifications, the library reads and writes it.
#pragma once

#include "ZORInterface.h"

struct ZORFmIsUdfData;

class ZORIFmUDFData : public ZORInterface<ZORIFmUDFData> {
 public:
  // Keeps a full copy.
  virtual HRESULT SetUDFData(const ZORFmIsUdfData& data) = 0;
  // What is held, to be changed in place, until it is set or reset. Null with success when there is nothing.
  virtual HRESULT GetUDFData(ZORFmIsUdfData*& data) = 0;
  virtual ZORBoolean IsUDFData() = 0;
  virtual HRESULT ResetUDFData() = 0;
};

using ZORIFmUDFData_var = ZORHandle<ZORIFmUDFData>;

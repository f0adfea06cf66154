// Holds the data with which a user-defined feature is made. An application answers this interface on
// user-defined specifications, the library reads and writes the data.
#pragma once

#include "ZORInterface.h"

struct ZORFmIsUdfData;

class ZORIFmUDFData : public ZORInterface<ZORIFmUDFData> {
 public:
  // Keeps a complete copy of the data.
  virtual HRESULT SetUDFData(const ZORFmIsUdfData& data) = 0;
  // Gives the kept data themselves, so that callers can change them; null, with success, when no data are
  // kept. Don't use the pointer after the next SetUDFData or ResetUDFData.
  virtual HRESULT GetUDFData(ZORFmIsUdfData*& data) = 0;
  virtual ZORBoolean IsUDFData() = 0;
  virtual HRESULT ResetUDFData() = 0;
};

using ZORIFmUDFData_var = ZORHandle<ZORIFmUDFData>;

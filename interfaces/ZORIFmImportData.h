// Keeps the data of an import in memory while the import is made. As long as there are such data, the import
// is taken to be under construction.
#pragma once

#include "ZORInterface.h"

struct ZORFmIsImportData;

class ZORIFmImportData : public ZORInterface<ZORIFmImportData> {
 public:
  // Keeps a copy of the data, made by ZORFmIsImportData::TakeAll. E_FAIL when some are kept already.
  virtual HRESULT SetImportData(const ZORFmIsImportData& data) = 0;
  // Gives the kept data themselves, so that callers can change them. Null with S_FALSE when there are none.
  virtual HRESULT GetImportData(ZORFmIsImportData*& data) = 0;
  // Always TRUE, even while no data are kept.
  virtual ZORBoolean IsImportData() = 0;
  // Drops the kept data. S_FALSE when there are none.
  virtual HRESULT ResetImportData() = 0;
};
using ZORIFmImportData_var = ZORHandle<ZORIFmImportData>;

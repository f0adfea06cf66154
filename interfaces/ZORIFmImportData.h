// Keeps the data of one import in memory while it is made: as long as a record is there, the import counts as
// under construction.
#pragma once

#include "ZORInterface.h"

struct ZORFmIsImportData;

class ZORIFmImportData : public ZORInterface<ZORIFmImportData> {
 public:
  // Keeps a copy of the record, without what belongs to one step alone. E_FAIL when there is one already.
  virtual HRESULT SetImportData(const ZORFmIsImportData& data) = 0;
  // The record itself, which callers change in place; null with S_FALSE when there is none.
  virtual HRESULT GetImportData(ZORFmIsImportData*& data) = 0;
  // Always TRUE: whoever answers the interface keeps such data.
  virtual ZORBoolean IsImportData() = 0;
  // Drops the record; S_FALSE when there is none.
  virtual HRESULT ResetImportData() = 0;
};
using ZORIFmImportData_var = ZORHandle<ZORIFmImportData>;

// A feature inside an import, made for a global specification of the import's source. Both have the same
// identify name.
#pragma once

#include "ZORInterface.h"

class ZORISpecObject;
class ZORUnicodeString;

class ZORIFmInternalImportFuncFtr : public ZORInterface<ZORIFmInternalImportFuncFtr> {
 public:
  // Sets up a new feature, before the operations below are called.
  virtual HRESULT InitData(ZORISpecObject* source) = 0;
  virtual HRESULT SynchronizeData(ZORISpecObject* source, int force) = 0;
  // Tells whether the feature has the source's data already; by default FALSE. The library calls
  // SynchronizeData without asking this first.
  virtual HRESULT IsDataSynchronized(ZORISpecObject* source, ZORBoolean& synchronized) = 0;
  virtual HRESULT GetIdentifyName(ZORUnicodeString& name) = 0;
  virtual HRESULT SetIdentifyName(const ZORUnicodeString& name) = 0;
};

using ZORIFmInternalImportFuncFtr_var = ZORHandle<ZORIFmInternalImportFuncFtr>;

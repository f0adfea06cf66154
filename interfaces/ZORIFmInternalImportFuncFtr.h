// A feature inside an import, for one global specification of the source that bears the same name.
#pragma once

#include "ZORInterface.h"

class ZORISpecObject;
class ZORUnicodeString;

class ZORIFmInternalImportFuncFtr : public ZORInterface<ZORIFmInternalImportFuncFtr> {
 public:
  // Called first, on a new feature.
  virtual HRESULT InitData(ZORISpecObject* source) = 0;
  virtual HRESULT SynchronizeData(ZORISpecObject* source, int force) = 0;
  // Always no: callers synchronize every time.
  virtual HRESULT IsDataSynchronized(ZORISpecObject* source, ZORBoolean& synchronized) = 0;
  virtual HRESULT GetIdentifyName(ZORUnicodeString& name) = 0;
  virtual HRESULT SetIdentifyName(const ZORUnicodeString& name) = 0;
};

using ZORIFmInternalImportFuncFtr_var = ZORHandle<ZORIFmInternalImportFuncFtr>;

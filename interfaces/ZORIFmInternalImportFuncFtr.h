// A feature inside an import, made for the global specification of the source that has the same name.
#pragma once

#include "ZORInterface.h"

class ZORISpecObject;
class ZORUnicodeString;

class ZORIFmInternalImportFuncFtr : public ZORInterface<ZORIFmInternalImportFuncFtr> {
 public:
  // Sets up a new feature, before anything else is called on it.
  virtual HRESULT InitData(ZORISpecObject* source) = 0;
  virtual HRESULT SynchronizeData(ZORISpecObject* source, int force) = 0;
  // By default always answers FALSE, so that callers synchronize every time.
  virtual HRESULT IsDataSynchronized(ZORISpecObject* source, ZORBoolean& synchronized) = 0;
  virtual HRESULT GetIdentifyName(ZORUnicodeString& name) = 0;
  virtual HRESULT SetIdentifyName(const ZORUnicodeString& name) = 0;
};

using ZORIFmInternalImportFuncFtr_var = ZORHandle<ZORIFmInternalImportFuncFtr>;

// Brings an import in line with its source when the designer asks for it, outside of any update.
#include "TrevalonImportServices.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"
#include "ZORISynchronize.h"
#include "ZORTime.h"

class ZORESynchronizeImportFuncSpec : public ZORExtension<ZORESynchronizeImportFuncSpec, ZORISynchronize> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISynchronize::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT SynchronizeStatus(int& status) override {
    return TrevalonImportServices::SynchronizeStatus(this, status);
  }
  HRESULT Synchronize() override { return TrevalonImportServices::Synchronize(this, FALSE); }
  HRESULT GetTimeStamp(ZORTime& time) override {
    const ZORISpecObject_var import(this);
    if (!import) return E_FAIL;
    time = import->GetTimeStamp();
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORISynchronize, ZORESynchronizeImportFuncSpec)

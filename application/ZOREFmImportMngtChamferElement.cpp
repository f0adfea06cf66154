#include "ChamferEdges.h"
#include "ZOREFmImportMngtElementaryFuncSpecAdpt.h"
#include "ZORExtension.h"

// The elements of imported chamfers cut the copies of their edges.
class ZOREFmImportMngtChamferElement
    : public ZORExtension<ZOREFmImportMngtChamferElement, ZOREFmImportMngtElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"ChamferElement"}};

  using ZOREFmImportMngtElementaryFuncSpecAdpt::CreateData;
  using ZOREFmImportMngtElementaryFuncSpecAdpt::SynchronizeData;

  HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                     ZORBoolean flag) override {
    const HRESULT created =
        ZOREFmImportMngtElementaryFuncSpecAdpt::CreateData(source, sourceCFS, targetCFS, flag);
    return Failed(created) ? created : TakeCut(ZORISpecObject_var(this), source);
  }
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                          int force) override {
    const HRESULT followed =
        ZOREFmImportMngtElementaryFuncSpecAdpt::SynchronizeData(source, sourceCFS, targetCFS, force);
    return Failed(followed) ? followed : TakeCut(ZORISpecObject_var(this), source);
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtChamferElement)

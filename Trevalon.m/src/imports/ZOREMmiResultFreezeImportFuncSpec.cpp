// Freezes the link of an import that follows a source in its own part.
#include "Says.h"
#include "TrevalonImportServices.h"
#include "ZORExtension.h"
#include "ZORIMmiResultFreeze.h"

// Passes freezing and unfreezing to one service call that differs only in its flag. Nothing is
// stored here, so IsFrozen asks the service anew each time. While it gives 1, ReplaceInput in
// ZOREMmiInternalCopyWithLinkEditionImportFuncSpec refuses another source.
class ZOREMmiResultFreezeImportFuncSpec
    : public ZORExtension<ZOREMmiResultFreezeImportFuncSpec, ZORIMmiResultFreeze> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMmiResultFreeze::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT Freeze() override { return TrevalonImportServices::ManageFreezeInternalImportStatus(this, TRUE); }
  HRESULT Unfreeze() override {
    return TrevalonImportServices::ManageFreezeInternalImportStatus(this, FALSE);
  }
  int IsFrozen() override { return Says(&TrevalonImportServices::IsFrozenInternalImport, this) ? 1 : 0; }
};
ZOR_REGISTER_BOA(ZORIMmiResultFreeze, ZOREMmiResultFreezeImportFuncSpec)

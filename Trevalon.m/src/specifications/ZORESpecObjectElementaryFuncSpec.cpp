// What the host asks of every feature, for elementary specifications. Their update errors also show on the
// solids that need their shapes.
#include "Ancestors.h"
#include "PlaceInPart.h"
#include "TellTakersOfGhost.h"
#include "TrevalonContributionServices.h"
#include "TrevalonImportServices.h"
#include "UpdateInTransaction.h"
#include "ZORESpecObjectFuncSpecAdpt.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalDressupSpecification.h"

class ZORESpecObjectElementaryFuncSpec
    : public ZORExtension<ZORESpecObjectElementaryFuncSpec, ZORESpecObjectFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"ElementaryFunctionalSpecification"}};

  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    TrevalonContributionServices::DeleteAllContributions(component, forCloseContext, this, FALSE);
    ZORSpecObjectExt::Remove(component, forCloseContext);
  }

  int Update(ZORBaseUnknown_var context) override {
    const int stampBefore = GetUpdateStamp();
    const int result =
        UpdateInTransaction<&RaiseSharedUpdateError>(this, [&] { return ZORSpecObjectExt::Update(context); });
    // Another stamp means that there was something to update.
    if (GetUpdateStamp() != stampBefore) TellTakers(SpecificationOf(this));
    return result;
  }

 private:
  // Called when the shape of an elementary specification may have changed. Marks what uses its owner as a
  // whole: the father of the owner, and imports of the owner. The owner's own update wouldn't mark them, as a
  // plain specification doesn't depend on its elementary ones. A dress-up does, and an import brings its
  // elementary specifications in line itself: so for these two there is nothing to do.
  static void TellTakers(const ZORIFunctionalSpecification_var& owner) {
    if (!owner || ZORIFunctionalDressupSpecification_var(owner) || ZORIFmImportMngt_var(owner)) return;
    ZORListValZORBaseUnknown_var takers;
    TrevalonImportServices::RetreiveImportChildren(owner, takers);
    takers.Append(FatherOf(owner));
    for (const ZORBaseUnknown_var& taker : takers) {
      if (taker) TrevalonBasicServices::SwapNotUpToDate(taker);
    }
    TellTakersOfGhost(owner);
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectElementaryFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectElementaryFuncSpec)

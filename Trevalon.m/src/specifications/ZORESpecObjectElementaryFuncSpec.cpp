// Elementary specifications as features: the designer sees their errors on the bodies that they belong to.
#include "PlaceInPart.h"
#include "TellTakers.h"
#include "TrevalonContributionServices.h"
#include "UpdateInTransaction.h"
#include "ZORESpecObjectFuncSpecAdpt.h"

class ZORESpecObjectElementaryFuncSpec
    : public ZORExtension<ZORESpecObjectElementaryFuncSpec, ZORESpecObjectFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"ElementaryFunctionalSpecification"}};

  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    TrevalonContributionServices::DeleteAllContributions(component, forCloseContext, this, FALSE);
    ZORSpecObjectExt::Remove(component, forCloseContext);
  }

  int Update(ZORBaseUnknown_var context) override {
    const int before = GetUpdateStamp();
    const int answer =
        UpdateInTransaction<&RaiseSharedUpdateError>(this, [&] { return ZORSpecObjectExt::Update(context); });
    if (GetUpdateStamp() != before) TellTakers(SpecificationOf(this));
    return answer;
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectElementaryFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectElementaryFuncSpec)

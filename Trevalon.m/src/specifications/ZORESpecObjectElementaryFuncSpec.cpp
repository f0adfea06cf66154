// Elementary specifications as features: the designer sees their errors on the bodies that they belong to.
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
    UpdateTransaction transaction(this);
    try {
      const int result = ZORSpecObjectExt::Update(context);
      transaction.Close();
      return result;
    } catch (ZORError* error) {
      transaction.CloseWith(error);
      RaiseSharedUpdateError(this, error);
    }
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectElementaryFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectElementaryFuncSpec)

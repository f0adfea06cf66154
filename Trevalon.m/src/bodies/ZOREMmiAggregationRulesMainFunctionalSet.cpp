// A main functional set without result may not be put under another such set, at any depth.
#include "Ancestors.h"
#include "Says.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZOREMmiAggregationRulesFunctionalSetAdpt.h"
#include "ZORExtension.h"

class ZOREMmiAggregationRulesMainFunctionalSet
    : public ZORExtension<ZOREMmiAggregationRulesMainFunctionalSet,
                          ZOREMmiAggregationRulesFunctionalSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMmiAggregationRules::MetaObject, {"MainFunctionalSet"}};

  HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                               ZORListValZORUnicodeString* messages) override {
    using InternalBodies = TrevalonFunctionalBodyInternalServices;
    allowed = 1;
    ZORBoolean isMainSet = FALSE;
    const ZORISpecObject_var candidate(father);
    if (!candidate ||
        Failed(InternalBodies::IsAMainFuncSet(father, isMainSet, ZORFmResultType_WithoutResult))) {
      return E_FAIL;
    }
    for (ZORISpecObject_var above = FatherOf(candidate); above && !isMainSet; above = FatherOf(above)) {
      isMainSet = Says(&InternalBodies::IsAMainFuncSet, above, ZORFmResultType_WithoutResult);
    }
    return Answer(!isMainSet, "MainFunSetUnderMainFuncSet", father, allowed, messages);
  }
};
ZOR_REGISTER_BOA(ZORIMmiAggregationRules, ZOREMmiAggregationRulesMainFunctionalSet)

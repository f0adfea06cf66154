// A root functional set may only be put under a main functional set with a result, whose content it holds.
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZOREMmiAggregationRulesFunctionalSetAdpt.h"
#include "ZORExtension.h"

class ZOREMmiAggregationRulesRootFunctionalSet
    : public ZORExtension<ZOREMmiAggregationRulesRootFunctionalSet,
                          ZOREMmiAggregationRulesFunctionalSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMmiAggregationRules::MetaObject, {"RootFunctionalSet"}};

  HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                               ZORListValZORUnicodeString* messages) override {
    allowed = 0;
    ZORBoolean isMainSet = FALSE;
    if (!father || Failed(TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(
                       father, isMainSet, ZORFmResultType_WithResult))) {
      return E_FAIL;
    }
    return Answer(isMainSet, "RootFunSetNotUnderMainFuncSet", father, allowed, messages);
  }
};
ZOR_REGISTER_BOA(ZORIMmiAggregationRules, ZOREMmiAggregationRulesRootFunctionalSet)

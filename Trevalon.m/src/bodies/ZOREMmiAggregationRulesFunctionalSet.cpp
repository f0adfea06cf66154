// A functional set may be put under another one or under a root set, but not under a main functional set.
#include "TrevalonFunctionalSetInternalServices.h"
#include "ZOREMmiAggregationRulesFunctionalSetAdpt.h"
#include "ZORExtension.h"

class ZOREMmiAggregationRulesFunctionalSet
    : public ZORExtension<ZOREMmiAggregationRulesFunctionalSet, ZOREMmiAggregationRulesFunctionalSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMmiAggregationRules::MetaObject, {"FunctionalSet"}};

  HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                               ZORListValZORUnicodeString* messages) override {
    allowed = 0;
    ZORBoolean isSet = FALSE;
    if (!father ||
        Failed(TrevalonFunctionalSetInternalServices::IsAFunctionalSet(father, isSet, ZORFmResultType_Any))) {
      return E_FAIL;
    }
    return Answer(isSet, "FunSetNotUnderFuncSet", father, allowed, messages);
  }
};
ZOR_REGISTER_BOA(ZORIMmiAggregationRules, ZOREMmiAggregationRulesFunctionalSet)

// A functional set may only be put under another functional set.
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

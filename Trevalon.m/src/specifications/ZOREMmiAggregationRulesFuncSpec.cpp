// Lets commands put a specification only under a functional set, or a functional body of the old form.
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonInternalServices.h"
#include "ZOREMmiAggregationRulesFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMmiAggregationRulesFuncSpec
    : public ZORExtension<ZOREMmiAggregationRulesFuncSpec, ZOREMmiAggregationRulesFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMmiAggregationRules::MetaObject, {"FunctionalSpecification"}};

  HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                               ZORListValZORUnicodeString* messages) override {
    allowed = 0;
    if (!father) return E_FAIL;
    // Main sets are refused first, as they also count as functional bodies. This holds even for main sets
    // without result, though they hold specifications themselves.
    ZORBoolean isMainSet = FALSE, isBody = FALSE, isSet = FALSE;
    HRESULT code =
        TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(father, isMainSet, ZORFmResultType_Any);
    if (Succeeded(code) && !isMainSet) {
      code = TrevalonInternalServices::IsAFunctional(father, ZORFmFunctionalType_FunctionalBody, isBody);
    }
    if (Succeeded(code) && !isMainSet && !isBody) {
      code = TrevalonFunctionalSetInternalServices::IsAFunctionalSet(father, isSet, ZORFmResultType_Any);
    }
    if (Failed(code)) return code;
    return Answer(isBody || isSet, "FuncSpecNotUnderFuncSet", father, allowed, messages);
  }
};
ZOR_REGISTER_BOA(ZORIMmiAggregationRules, ZOREMmiAggregationRulesFuncSpec)

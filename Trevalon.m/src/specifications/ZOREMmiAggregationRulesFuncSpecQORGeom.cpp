// Lets commands put a surfacic specification only under a functional set other than a root set.
#include "TrevalonFunctionalSetInternalServices.h"
#include "ZOREMmiAggregationRulesFuncSpecAdpt.h"
#include "ZORExtension.h"

// Asks the functional set service two questions about the proposed father, then passes the
// combined verdict to Answer, along with the message key. If either question fails, its error code
// is returned and Answer isn't called.
class ZOREMmiAggregationRulesFuncSpecQORGeom
    : public ZORExtension<ZOREMmiAggregationRulesFuncSpecQORGeom, ZOREMmiAggregationRulesFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMmiAggregationRules::MetaObject, {"FunctionalSpecificationQORGeom"}};

  HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                               ZORListValZORUnicodeString* messages) override {
    using InternalSets = TrevalonFunctionalSetInternalServices;
    allowed = 0;
    if (!father) return E_FAIL;
    ZORBoolean isSet = FALSE, isRootSet = FALSE;
    HRESULT code = InternalSets::IsAFunctionalSet(father, isSet, ZORFmResultType_Any);
    // The first question accepts any result type, so it can't keep root sets out. A father that
    // answers TRUE to both questions is refused.
    if (Succeeded(code)) code = InternalSets::IsAFunctionalSet(father, isRootSet, ZORFmResultType_RootSet);
    if (Failed(code)) return code;
    return Answer(isSet && !isRootSet, "FuncSpecNotUnderFuncSet", father, allowed, messages);
  }
};
ZOR_REGISTER_BOA(ZORIMmiAggregationRules, ZOREMmiAggregationRulesFuncSpecQORGeom)

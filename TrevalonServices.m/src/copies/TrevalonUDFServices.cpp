/*
 * Works out the role of a user-defined feature from what stands above it in the tree, and answers
 * yes-or-no questions about that role. GetUdfFuncSpecType finds the role, IsAnUdfFuncSpec compares
 * it with a wanted one, and the remaining queries build on these two. An element that is no
 * user-defined feature is judged by the specification it lies in. Answers come back through out
 * parameters, and S_FALSE is a success code that callers must tell apart from S_OK.
 */
#include "TrevalonUDFServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUdfFeature.h"
#include "ZORIUdfFeatureSet.h"

namespace {

HRESULT ReturnBadAggregation(ZORBaseUnknown* specification) {
  ZORListValZORBaseUnknown_var ancestors;
  if (Failed(TrevalonBasicServices::GetAggregators(specification, ancestors, nullptr))) return E_FAIL;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0116_CorruptedDataModel_BadAggregation,
                        specification, ancestors, "");
}

}  // namespace

HRESULT TrevalonUDFServices::GetUdfFuncSpecType(ZORBaseUnknown* element, ZORFmUdfFuncSpecType& role,
                                                ZORBaseUnknown** aggregator) {
  role = ZORFmUdfFuncSpecType_None;
  if (aggregator) *aggregator = nullptr;
  if (!element) return ArgumentError();
  // An element inside has the role of the feature that it lies in.
  if (!ZORIUdfFeature_var(element)) {
    ZORBoolean internal = FALSE;
    ZORIFunctionalSpecification_var owner;
    // The role is still None here, which accepts an owner of whatever role. IsAnUdfFuncSpec then
    // doesn't call back into this method, so the two don't recurse endlessly.
    if (Failed(IsAnInternalFuncElemOfUdfFuncSpec(element, internal, &owner.Receive(), role))) return E_FAIL;
    if (!internal) return S_FALSE;
    return owner ? GetUdfFuncSpecType(owner, role, aggregator) : E_FAIL;
  }
  if (!ZORIFunctionalSpecification_var(element)) return S_FALSE;

  const ZORISpecObject_var father = FatherOf(element);
  if (!father) {
    role = ZORFmUdfFuncSpecType_NotAggregated;
    return S_OK;
  }
  const auto answerWith = [&](ZORFmUdfFuncSpecType type, ZORBaseUnknown_var by) {
    role = type;
    return aggregator ? HandOut(by, aggregator) : S_OK;
  };
  // The order of the tests decides: a feature set goes before a functional body, and both go
  // before an enclosing feature. A feature that lies in a set and also in another feature
  // therefore gets InUdfFeatureSet.
  if (const auto templates = AncestorOf<ZORIUdfFeatureSet>(element); templates) {
    return answerWith(ZORFmUdfFuncSpecType_InUdfFeatureSet, templates);
  }
  ZORIFunctionalBody_var body;
  if (Succeeded(TrevalonFunctionalBodyServices::GetFunctionalBody(element, &body.Receive()))) {
    return body ? answerWith(ZORFmUdfFuncSpecType_InFunctionalBody, body) : E_FAIL;
  }
  // A nested feature takes over the role of the outer one, and its aggregator too.
  if (const auto outer = AncestorOf<ZORIUdfFeature>(element); outer)
    return GetUdfFuncSpecType(outer, role, aggregator);
  // Only the direct father counts here. If it is no solid body, no role fits and the data model is
  // reported as corrupted.
  if (!Says(&TrevalonBasicServices::IsASolidBody, father)) return ReturnBadAggregation(element);
  role = ZORFmUdfFuncSpecType_InSolidBody;
  return S_OK;
}

HRESULT TrevalonUDFServices::IsAnUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer,
                                             ZORFmUdfFuncSpecType role) {
  answer = FALSE;
  if (!element) return ArgumentError();
  // This S_FALSE means no, while the one at the end means yes, so callers have to read `answer`.
  if (!ZORIUdfFeature_var(element) || !ZORIFunctionalSpecification_var(element)) return S_FALSE;
  ZORFmUdfFuncSpecType ownRole = ZORFmUdfFuncSpecType_None;
  if (role != ZORFmUdfFuncSpecType_None && Failed(GetUdfFuncSpecType(element, ownRole))) return E_FAIL;

  // A user-defined feature in a solid body also counts as one in a functional body, and a feature without
  // father as one in a solid body. In both cases the answer is yes, with S_FALSE.
  const bool nearly =
      (role == ZORFmUdfFuncSpecType_InFunctionalBody && ownRole == ZORFmUdfFuncSpecType_InSolidBody) ||
      (role == ZORFmUdfFuncSpecType_InSolidBody && ownRole == ZORFmUdfFuncSpecType_NotAggregated);
  // With None as wanted role, `ownRole` was never looked up and is None too. The two are equal, so
  // the answer is TRUE for a user-defined specification of whatever role.
  answer = nearly || ownRole == role ? TRUE : FALSE;
  return nearly ? S_FALSE : S_OK;
}

HRESULT TrevalonUDFServices::IsAnInternalFuncElemOfUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer,
                                                               ZORIFunctionalSpecification** specification,
                                                               ZORFmUdfFuncSpecType role) {
  answer = FALSE;
  if (specification) *specification = nullptr;
  if (!element) return ArgumentError();
  auto owner = AncestorOf<ZORIFunctionalSpecification>(element);
  if (!owner) return S_OK;
  if (Failed(IsAnUdfFuncSpec(owner, answer, role))) return E_FAIL;
  // The owner is handed out only when the answer is yes, so a null specification also tells that
  // the element lies in no matching feature.
  return answer && specification ? HandOut(owner, specification) : S_OK;
}

HRESULT TrevalonUDFServices::IsAnUDFOrInternalOfUdf(ZORBaseUnknown* element, ZORBoolean& answer,
                                                    ZORFmUdfFuncSpecType role) {
  answer = FALSE;
  if (!element) return ArgumentError();
  if (Failed(IsAnUdfFuncSpec(element, answer, role))) return E_FAIL;
  // A near match ends as S_OK here; the S_FALSE of IsAnUdfFuncSpec isn't passed on.
  if (answer) return S_OK;
  return Failed(IsAnInternalFuncElemOfUdfFuncSpec(element, answer, nullptr, role)) ? E_FAIL : S_OK;
}

HRESULT TrevalonUDFServices::IsAnUDFTemplateOrInternalOfUdfTemplate(ZORBaseUnknown* element,
                                                                    ZORBoolean& answer) {
  answer = FALSE;
  if (!element) return ArgumentError();
  // Neither of these roles has a near match in IsAnUdfFuncSpec, so a yes is exact.
  for (const auto role : {ZORFmUdfFuncSpecType_InUdfFeatureSet, ZORFmUdfFuncSpecType_NotAggregated}) {
    if (Failed(IsAnUDFOrInternalOfUdf(element, answer, role))) return E_FAIL;
    if (answer) return S_OK;
  }
  // A Tessaplex template is no specification, so the roles above don't find what lies in it.
  const auto holder = AncestorOf<ZORIUdfFeature>(element);
  return holder ? TrevalonCCPServices::IsATessaplexUdfTemplate(holder, answer) : S_OK;
}

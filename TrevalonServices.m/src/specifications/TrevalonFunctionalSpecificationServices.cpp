// Finds the functional specification that owns an element, and lists the specifications that an element holds
// or is made from.
#include "TrevalonFunctionalSpecificationServices.h"

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "FeatureSet.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonParameterBasicServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmSearch.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIGenericBooleanOperationCFS.h"
#include "ZORIKeshRelation.h"
#include "ZORIMechanicalTool.h"
#include "ZORIMfBRep.h"
#include "ZORIPrtProfile.h"
#include "ZORISpecAttrAccess.h"
#include "ZORIUDFFunctionalSpecification.h"
#include "ZORIUdfFeatureSet.h"

namespace {

// --- The specification that owns an element ---

ZORIFunctionalSpecification_var OwnerOfSubResult(ZORIFunctionalSubResult& subResult) {
  ZORBaseUnknown_var owner;
  subResult.GetSubResultOwner(&owner.Receive());
  return owner;
}

// Sketches, selections, formulas and parameters belong to the specification that they lie in. For other
// elements, the feature that makes them is asked first.
bool IsOwnedByPlace(ZORBaseUnknown* element) {
  if (AnswersAny<ZORIPrtProfile, ZORIMfBRep>(element)) return true;
  if (ZORIKeshRelation_var(element) && ZORISpecObject_var(element)) return true;
  ZORBoolean isParameter = FALSE;
  ZORBoolean isLiteral = FALSE;
  return Succeeded(TrevalonParameterBasicServices::IsAParameter(element, isParameter, isLiteral)) &&
         isParameter;
}

ZORIFunctionalSpecification_var OwnerByPlace(ZORBaseUnknown* element) {
  ZORBaseUnknown_var aggregator;
  TrevalonServices::RetrieveFuncSpecOrFuncBodyAggregator(element, &aggregator.Receive(), TRUE);
  return aggregator;
}

// --- The specifications of an element ---

// Calls an operation that hands out a new list, and returns this list. It is empty when the call fails.
template <class Call>
OwnedList<Features> ListFrom(Call&& call) {
  OwnedList<Features> list;
  return Succeeded(call(list.Receive())) ? std::move(list) : OwnedList<Features>();
}

// Lists the specifications of the type below the father, also those in its sets.
OwnedList<Features> SpecificationsUnder(ZORBaseUnknown* father, const ZORFmFuncElemType& type) {
  return ListFrom([&](Features*& list) {
    return TrevalonServices::ListAllFunctionalChildren(father, list, ZORIFunctionalSpecification::ClassName(),
                                                       type);
  });
}

// The functional body around the element, for callers who want all specifications of that body. Null when the
// element is a body or part: such an element is searched itself.
ZORIFunctionalBody_var BodyAround(ZORBaseUnknown* element) {
  if (AnswersAny<ZORIFunctionalBody, ZORIFunctionalPart>(element)) return nullptr;
  return BodyOf(element);
}

HRESULT AppendInternalSpecifications(ZORBaseUnknown* specification, Features*& specifications) {
  OwnedList<Features> inside;
  if (Failed(TrevalonUDFServices::GetListOfUDFFunctionalElements(
          specification, inside.Receive(), ZORFmFunctionalType_FunctionalSpecification))) {
    return E_FAIL;
  }
  if (!inside.Size()) return S_FALSE;
  CallersList(specifications).Append(*inside);
  return S_OK;
}

// Whether the element comes from a single specification: a contribution, a result to connect, or the result
// that a contribution makes.
bool ComesFromOneSpecification(ZORBaseUnknown* element) {
  return ZORIContribution_var(element) || IsAResultToConnect(element) ||
         ZORIContribution_var(TrevalonBasicServices::GetMasterFeature(element, ZORMfMasterType_Owner));
}

// Finds the specification that owns the element and, for a result to connect, the elementary one in between.
// `passed` holds the contributions that the search has met: a damaged link can lead from a contribution to
// its own result, and so in a circle.
HRESULT FindOwningSpecification(ZORBaseUnknown* element, ZORIFunctionalSpecification** specification,
                                ZORIElementaryFunctionalSpecification** efs, FeatureSet& passed) {
  if (ZORIFunctionalSpecification_var itself(element); itself) return HandOut(itself, specification);

  ZORBoolean isFRTC = FALSE;
  if (Failed(
          TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(element, isFRTC, ZORFmResultType_Any))) {
    return E_FAIL;
  }
  // A contribution belongs to the specification whose shape it brings.
  if (!isFRTC && ZORIContribution_var(element)) {
    const ZORISpecObject_var contributed = ContributedFeature(element);
    return contributed && passed.Add(element)
               ? FindOwningSpecification(contributed, specification, efs, passed)
               : E_FAIL;
  }
  ZORIFunctionalSpecification_var found;
  if (isFRTC) {
    if (efs) *efs = AncestorOf<ZORIElementaryFunctionalSpecification>(element).Detach();
    found = AncestorOf<ZORIFunctionalSpecification>(element);
  } else if (AnswersAny<ZORIElementaryFunctionalSpecification, ZORIFmInputHandle>(element)) {
    found = FatherOf(element);
    return found ? HandOut(found, specification) : E_FAIL;
  } else if (const ZORIFunctionalSubResult_var subResult(element); subResult) {
    found = OwnerOfSubResult(*subResult);
    return found ? HandOut(found, specification) : E_FAIL;
  } else if (AnswersAny<ZORICFS, ZORICFE, ZORIGenericBooleanOperationCFS>(element)) {
    // These combine the shapes of several specifications, so no single one is handed out.
    return E_FAIL;
  } else if (!IsOwnedByPlace(element)) {
    // What a contribution makes belongs to the contribution's specification. What a boolean operation makes
    // belongs to no single specification, so none is found.
    const ZORISpecObject_var master = TrevalonBasicServices::GetMasterFeature(element, ZORMfMasterType_Owner);
    if (AnswersAny<ZORIContribution, ZORIGenericBooleanOperationCFS>(master)) {
      return FindOwningSpecification(master, specification, efs, passed);
    }
  }
  if (!found) found = OwnerByPlace(element);
  return found ? HandOut(found, specification) : E_FAIL;
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(
    ZORBaseUnknown* element, ZORIFunctionalSpecification** specification,
    ZORIElementaryFunctionalSpecification** efs) {
  if (!element || !specification) return ArgumentError();
  *specification = nullptr;
  FeatureSet passed;
  return FindOwningSpecification(element, specification, efs, passed);
}

HRESULT TrevalonFunctionalSpecificationServices::GetAllFunctionalSpecifications(
    ZORBaseUnknown* element, const ZORFmFuncElemType& type, ZORListValZORBaseUnknown_var*& specifications,
    unsigned int search) {
  if (!element) return ArgumentError();
  const auto searchIn = [&](ZORBaseUnknown& other) {
    return GetAllFunctionalSpecifications(&other, type, specifications, search);
  };
  const auto appendValid = [&](const Features& candidates) {
    return GetAllFunctionalSpecifications(candidates, type, specifications, search);
  };
  if (HasFlags(search, ZORFmSearch_AllFuncSpecInFuncBody)) {
    if (const ZORIFunctionalBody_var body = BodyAround(element); body) return searchIn(*body);
  }
  if (ZORIFunctionalSet_var(element)) return appendValid(*SpecificationsUnder(element, type));

  const bool withTemplates = HasFlags(search, ZORFmSearch_AllFuncSpecUDFTemplate);
  if (const ZORIFunctionalPart_var part(element); part) {
    const HRESULT result =
        ForEach(*ListFrom([&](Features*& list) { return part->ListFunctionalBodies(list); }), searchIn);
    if (withTemplates) {
      appendValid(*ListFrom(
          [&](Features*& list) { return TrevalonUDFServices::GetListOfFunctionalUDFs(element, list); }));
    }
    return result;
  }
  if (const ZORIUdfFeatureSet_var templates(element); templates) {
    if (!withTemplates) return S_FALSE;
    return ForEach(*ListFrom([&](Features*& list) { return templates->GetListOfUserFeatures(list); }),
                   [&](ZORBaseUnknown& member) {
                     return ZORIFunctionalSpecification_var(&member) ? searchIn(member) : S_OK;
                   });
  }
  // For a user-defined specification, only the specifications inside it are listed, and only on request.
  if (ZORIUDFFunctionalSpecification_var(element)) {
    return HasFlags(search, ZORFmSearch_AllInternalFuncSpecInUDF)
               ? AppendInternalSpecifications(element, specifications)
               : S_FALSE;
  }
  if (ZORIFunctionalBody_var(element)) return appendValid(*SpecificationsUnder(element, type));
  if (HasFlags(search, ZORFmSearch_FuncSpecPointedByContrib)) {
    return GetContributingSpecifications(element, type, specifications, search);
  }
  // For any other element, all specifications of its body are listed.
  const ZORIFunctionalBody_var body = BodyOf(element);
  return body ? searchIn(*body) : E_FAIL;
}

HRESULT TrevalonFunctionalSpecificationServices::GetContributingSpecifications(
    ZORBaseUnknown* element, const ZORFmFuncElemType& type, ZORListValZORBaseUnknown_var*& specifications,
    unsigned int search) {
  ZORIFunctionalSpecification_var specification(element);
  const bool hasOwner = !specification && ComesFromOneSpecification(element);
  if (hasOwner) GetFunctionalSpecification(element, &specification.Receive());
  if (specification) return AppendInListIfValidFuncElem(specification, type, specifications, search);
  if (Says(&TrevalonInternalServices::IsAFunctional, element, ZORFmFunctionalType_InCFSOrCFS)) {
    // The element comes from a single specification, but that specification wasn't found.
    if (hasOwner) return E_FAIL;
    ZORListValZORISpecObject_var contributions;
    if (Failed(TrevalonContributionServices::GetContributionList(element, contributions, nullptr, search)))
      return E_FAIL;
    return ForEach(contributions, [&](ZORISpecObject& contribution) {
      return GetAllFunctionalSpecifications(&contribution, type, specifications, search);
    });
  }
  if (Says(&TrevalonFunctionalResultInternalServices::IsAFunctionalResult, element, ZORFmResultType_Any)) {
    const ZORIFunctionalBody_var body = BodyOf(element);
    return body ? GetAllFunctionalSpecifications(body, type, specifications, search) : E_FAIL;
  }
  if (!Says(&TrevalonBasicServices::IsASolidBody, element)) return E_FAIL;
  // For a solid body, the specifications that lie in it are listed.
  return GetAllFunctionalSpecifications(*SpecificationsUnder(element, type), type, specifications, search);
}

HRESULT TrevalonFunctionalSpecificationServices::GetAllFunctionalSpecifications(
    const ZORListValZORBaseUnknown_var& candidates, const ZORFmFuncElemType& type,
    ZORListValZORBaseUnknown_var*& specifications, unsigned int) {
  if (!candidates.Size()) return S_FALSE;
  FeatureSet listed(specifications);
  bool all = true;
  for (const ZORBaseUnknown_var& candidate : candidates) {
    if (!candidate) continue;
    ZORBoolean valid = FALSE;
    if (Failed(TrevalonServices::IsAValidFuncElem(candidate, type, valid))) {
      all = false;
    } else if (valid && listed.Add(candidate)) {
      CallersList(specifications).Append(candidate);
    }
  }
  return all ? S_OK : S_FALSE;
}

HRESULT TrevalonFunctionalSpecificationServices::AppendInListIfValidFuncElem(
    ZORBaseUnknown* element, const ZORFmFuncElemType& type, ZORListValZORBaseUnknown_var*& specifications,
    unsigned int) {
  if (!element) return ArgumentError();
  ZORBoolean valid = FALSE;
  if (Failed(TrevalonServices::IsAValidFuncElem(element, type, valid))) return E_FAIL;
  if (!valid) return S_FALSE;
  Features& list = CallersList(specifications);
  if (!list.Locate(element)) list.Append(element);
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationServices::GetFuncSpecList(ZORBaseUnknown* element,
                                                                 ZORListValZORISpecObject_var& specifications,
                                                                 unsigned int search) {
  if (!element) return ArgumentError();
  ZORListValZORISpecObject_var contributions;
  const HRESULT listed =
      TrevalonContributionServices::GetContributionList(element, contributions, nullptr, search);
  if (Failed(listed)) return E_FAIL;
  return ForEach(contributions, [&](ZORISpecObject& contribution) {
    ZORIFunctionalSpecification_var owner;
    GetFunctionalSpecification(&contribution, &owner.Receive());
    if (owner) specifications.Append(owner);
    return owner ? S_OK : E_FAIL;
  });
}

HRESULT TrevalonFunctionalSpecificationServices::GetAggregatingFuncSpec(
    ZORBaseUnknown* element, ZORIFunctionalSpecification** specification) {
  if (!element || !specification) return ArgumentError();
  *specification = nullptr;
  if (ZORIMechanicalTool_var(element)) {
    ZORBoolean aggregated = FALSE;
    ZORIFunctionalSpecification_var holder;
    TrevalonServices::IsAnAggregatedBody(element, aggregated, &holder.Receive());
    return holder ? HandOut(holder, specification) : E_FAIL;
  }
  if (!ZORIFunctionalBody_var(element)) return E_FAIL;
  // A specification holds a functional body together with the tool that has the body's result.
  ZORISpecObject_var tool;
  ZORBoolean created = FALSE;
  TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
      element, &tool.Receive(), ZORFmCreationMode_Retrieve, created, "", nullptr);
  return ZORIMechanicalTool_var(tool) ? GetAggregatingFuncSpec(tool, specification) : E_FAIL;
}

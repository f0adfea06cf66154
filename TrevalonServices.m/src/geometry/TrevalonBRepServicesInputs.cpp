// Finds what a BRep depends on: input contexts, which are the shapes that elementary specifications work on,
// and features that an element may not use.
#include "ArgumentError.h"
#include "Attribute.h"
#include "ForEach.h"
#include "IsUnder.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "SupportOf.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonListServices.h"
#include "ZORIBRepAccess.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttribute.h"

namespace {

using Basic = TrevalonBasicServices;
using SpecObjects = ZORListValZORISpecObject_var;
using ElementarySpec = ZORIElementaryFunctionalSpecification_var;

// Returns the attribute for the input context of the specification. Null when it has none.
Attribute InputContextOf(const ElementarySpec& efs) {
  ZORISpecAttrKey_var key;
  if (efs) efs->GetInputContextAttrKey(&key.Receive());
  return {ZORISpecAttrAccess_var(efs), key};
}

// Reads the input contexts that the BRep may stand on. `father` is the functional element that owns the BRep.
// S_FALSE for a specification that is no dress-up, and for a dress-up without elementary specifications.
HRESULT ReadInputContexts(ZORIMfBRep* brep, ZORBaseUnknown* father, std::vector<Attribute>& contexts) {
  const auto addInputContextOf = [&](const ElementarySpec& efs) {
    const Attribute context = InputContextOf(efs);
    if (!context) return E_FAIL;
    contexts.push_back(context);
    return S_OK;
  };
  if (const ElementarySpec efs(father); efs) return addInputContextOf(efs);
  if (const ZORIFmInputHandle_var handle(father); handle) {
    ElementarySpec efs;
    handle->GetPointingEFSForBRep(brep, &efs.Receive());
    return addInputContextOf(efs);
  }
  if (!ZORIFunctionalSpecification_var(father)) return E_FAIL;
  const ZORIFunctionalDressupSpecification_var dressup(father);
  if (!dressup) return S_FALSE;
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  if (Failed(dressup->GetListOfElementaryFuncSpecs(elementary.Receive()))) return E_FAIL;
  if (!elementary.Size()) return S_FALSE;
  return ForEach(*elementary, [&](ZORBaseUnknown& efs) { return addInputContextOf(&efs); });
}

// Appends the elementary specifications to whose input context the BRep is linked. E_FAIL when one of the
// input contexts isn't used by anything.
HRESULT AppendLinkedSpecifications(ZORIMfBRep* brep, const std::vector<Attribute>& contexts,
                                   SpecObjects& linked) {
  if (contexts.empty()) return S_FALSE;
  bool all = true;
  for (const Attribute& context : contexts) {
    ZORListPtrZORSpecPointing records;
    PointingLinks links;
    const HRESULT listed = Basic::ListPointing(context.access, context.key, records);
    all &= Succeeded(links.TakeOver(records)) && Succeeded(listed) && !links.IsEmpty();
    for (const PointingLink& link : links) {
      if (link.access->IsEqual(brep)) linked.Append(context.access);
    }
  }
  return all ? S_OK : E_FAIL;
}

// Judges the features that a BRep depends on. `invalid` gets those that the element may not use, unless
// excluded. `kept` only gets features from the two groups that an edge lies between.
class InputJudge {
 public:
  InputJudge(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var* excluded, SpecObjects& kept,
             SpecObjects& invalid)
      : m_element(element), m_excluded(excluded), m_kept(kept), m_invalid(invalid) {}

  HRESULT JudgeSupport(const ZORISpecObject_var& support) {
    ZORBoolean inside = FALSE;
    if (Failed(Basic::IsAggregatedBy(support, m_element, inside))) return E_FAIL;
    if (!inside) Refuse(support);
    return S_OK;
  }

  // Judges the two groups of features that the edge lies between, each as a whole. E_FAIL when neither can be
  // judged.
  HRESULT JudgeOperands(ZORBaseUnknown* edge) {
    SpecObjects first, second;
    const bool firstSorted =
        Succeeded(TrevalonBRepServices::GetIntersectionEdgeFirstOperand(edge, first)) && SortOperands(first);
    return (Succeeded(TrevalonBRepServices::GetIntersectionEdgeSecondOperand(edge, second)) &&
            SortOperands(second)) ||
                   firstSorted
               ? S_OK
               : E_FAIL;
  }

  // Adds the feature to the invalid ones if it isn't allowed. False when this can't be told.
  bool JudgeInput(ZORBaseUnknown* feature) {
    if (IsUnder(feature, m_element)) return true;
    const ZORISpecObject_var master = Basic::GetMasterFeature(feature, ZORMfMasterType_Owner);
    // What contributions and boolean operations make is allowed.
    if (ZORIContribution_var(master)) return true;
    ZORBoolean isOperation = FALSE;
    if (!master || Failed(Basic::IsABooleanOperation(master, isOperation))) return false;
    if (!isOperation) Refuse(feature);
    return true;
  }

 private:
  void Refuse(const ZORISpecObject_var& feature) {
    if ((m_excluded && m_excluded->Locate(feature)) || m_invalid.Locate(feature)) return;
    m_invalid.Append(feature);
  }

  // Judges one of the edge's groups of features. They may be kept if all are elements of a
  // combining shape, or all lie in the element. Else all are invalid, except for the excluded ones.
  // False when this can't be told.
  bool SortOperands(const SpecObjects& operands) {
    ZORBoolean valid = FALSE;
    if (Failed(TrevalonCFEServices::AreCFEs(&operands, valid))) return false;
    if (!valid && Failed(Basic::AreAggregatedBy(&operands, m_element, valid))) return false;
    if (valid || !m_excluded || !m_excluded->Size()) {
      (valid ? m_kept : m_invalid).Append(operands);
      return true;
    }
    ZORBoolean allExcluded = FALSE;
    return Succeeded(TrevalonListServices::AreInList(m_excluded, &operands, allExcluded, &m_invalid));
  }

  ZORBaseUnknown* const m_element;
  const ZORListValZORBaseUnknown_var* const m_excluded;
  SpecObjects& m_kept;
  SpecObjects& m_invalid;
};

}  // namespace

HRESULT TrevalonBRepServices::IsABRepLinkedOnEFSInputContext(ZORBaseUnknown* brep, ZORBoolean& linked,
                                                             ZORBaseUnknown** support,
                                                             ZORBaseUnknown** father,
                                                             ZORFmFunctionalType& type,
                                                             SpecObjects& elementary) {
  linked = FALSE;
  if (support) *support = nullptr;
  if (father) *father = nullptr;
  if (!brep || !support || !father) return ArgumentError();
  const ZORIMfBRep_var selection(brep);
  if (!selection || Failed(GetBRepFunctionalFather(brep, father, type)) || !*father) return E_FAIL;
  ZORBaseUnknown_var foundSupport(SupportOf(selection));
  HandOut(foundSupport, support);

  std::vector<Attribute> contexts;
  SpecObjects links;
  if (Failed(ReadInputContexts(selection, *father, contexts)) ||
      Failed(AppendLinkedSpecifications(selection, contexts, links))) {
    return E_FAIL;
  }
  linked = links.Size() != 0;
  elementary.Append(links);
  return S_OK;
}

HRESULT TrevalonBRepServices::RetrieveEFSInputContext(ZORBaseUnknown* specification, ZORIMfBRep* brep,
                                                      ZORIBRepAccess* access, ZORBaseUnknown** context) {
  if (context) *context = nullptr;
  if (!specification || !brep || !access || !context) return ArgumentError();
  const ZORIFunctionalDressupSpecification_var dressup(specification);
  if (!dressup) return S_FALSE;
  ZORBaseUnknown_var selecting;
  brep->GetSelectingElement(selecting.Receive());
  const ElementarySpec source(selecting);
  if (!source) return S_FALSE;

  const ZORISpecObject_var support = SupportOf(brep);
  ZORISpecObject_var itsContext;
  source->GetInputContext(&itsContext.Receive());
  ZORUnicodeString operand;
  OwnedList<ZORListValZORBaseUnknown_var> candidates;
  // The selection must still stand on the input context of its own specification.
  if (!itsContext || !(itsContext == support) ||
      !access->IsSupportValid(support, brep->GetFeaturizationMode()) ||
      Failed(source->GetBucketName(operand)) ||
      Failed(dressup->GetListOfElementaryFuncSpecs(candidates.Receive()))) {
    return E_FAIL;
  }
  // The dress-up's first elementary specification for the same operand counts as the copy of `source`.
  for (const ElementarySpec candidate : *candidates) {
    ZORUnicodeString itsOperand;
    if (!candidate || Failed(candidate->GetBucketName(itsOperand)) || !(itsOperand == operand)) continue;
    const Attribute inputContext = InputContextOf(candidate);
    ZORISpecAttribute_var attribute;
    if (inputContext)
      TrevalonAttributesServices::GetAttribute(candidate, inputContext.key, &attribute.Receive());
    ZORBaseUnknown_var result(attribute);
    return result ? HandOut(result, context) : E_FAIL;
  }
  return E_FAIL;
}

HRESULT TrevalonBRepServices::GetInvalidBRepSpecsIN(ZORBaseUnknown* element, ZORBaseUnknown* brep,
                                                    ZORBoolean onlyUnsolved, SpecObjects& elementary,
                                                    SpecObjects& kept, SpecObjects& invalid,
                                                    ZORBaseUnknown** father, ZORFmFunctionalType& type,
                                                    const ZORListValZORBaseUnknown_var* excluded) {
  if (father) *father = nullptr;
  if (!element || !brep || !father) return ArgumentError();
  const ZORIMfBRep_var selection(brep);
  if (!selection) return E_FAIL;
  // With `onlyUnsolved`, a BRep whose cells are found is in order. Only the two groups of features that an
  // edge lies between are judged in any case.
  const bool examine = !onlyUnsolved || !selection->IsSolved({});
  ZORBoolean isLinked = FALSE;
  ZORBaseUnknown_var support;
  if (Failed(IsABRepLinkedOnEFSInputContext(brep, isLinked, &support.Receive(), father, type, elementary))) {
    return E_FAIL;
  }

  InputJudge inputs(element, excluded, kept, invalid);
  if (support && !isLinked && examine && Failed(inputs.JudgeSupport(support))) return E_FAIL;
  if (ZORIMfIntersectionEdge_var(brep)) {
    if (Failed(inputs.JudgeOperands(brep))) return E_FAIL;
  } else if (examine) {
    ZORListValZORBaseUnknown_var features;
    selection->GetSupportFeatures(features);
    bool all = true;
    for (const ZORBaseUnknown_var& feature : features) {
      // The shape that the elementary specifications work on is allowed.
      const bool isLinkedSupport = isLinked && feature == support;
      all &= isLinkedSupport || (feature && inputs.JudgeInput(feature));
    }
    if (!all) return E_FAIL;
  }
  return kept.Size() || invalid.Size() ? S_OK : S_FALSE;
}

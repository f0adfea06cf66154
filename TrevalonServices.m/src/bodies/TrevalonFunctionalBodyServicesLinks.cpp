// Finds the links by which functional elements point out of their functional body.
#include "ArgumentError.h"
#include "Attribute.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "SupportOf.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMfBRep.h"
#include "ZORIUdfFeature.h"
#include "ZORMbiAttributeStatus.h"

namespace {

using Keys = ZORListValZORISpecAttrKey_var;
using Names = ZORListValZORUnicodeString;

// The status of a link, as callers of GetExternalFuncBodyPointedSpecs read it.
enum LinkStatus : unsigned int {
  OtherBody = 2,
  DeclaredAttribute = 3,
  SupportInOtherBody = 4,
  MakerInOtherBody = 5,
};

// --- The body that links must stay in ---

// For an element without functional body, finds the set of templates that it lies in. Null when it lies in a
// user-defined feature that has no place yet; E_FAIL for any other element.
HRESULT FindTemplateSet(ZORBaseUnknown* element, ZORBaseUnknown_var& owner) {
  ZORFmUdfFuncSpecType role = ZORFmUdfFuncSpecType_None;
  if (Failed(TrevalonUDFServices::GetUdfFuncSpecType(element, role, &owner.Receive()))) return E_FAIL;
  if (role == ZORFmUdfFuncSpecType_InUdfFeatureSet) return owner ? S_OK : E_FAIL;
  owner = nullptr;
  return role == ZORFmUdfFuncSpecType_NotAggregated && !ZORIUdfFeature_var(element) ? S_OK : E_FAIL;
}

// Finds the functional body of the reference or, without reference, of the element. `owner` gets this body;
// for an element without body, the set of templates around it. E_FAIL when the element lies outside of the
// reference's body.
HRESULT FindReferenceBody(ZORBaseUnknown* element, ZORBaseUnknown* reference, ZORIFunctionalBody_var& body,
                          ZORBaseUnknown_var& owner) {
  body = BodyOf(reference ? reference : element);
  if (!body) return FindTemplateSet(element, owner);
  if (reference && BodyOf(element) != body) return E_FAIL;
  owner = body;
  return S_OK;
}

// --- What points out of the functional body ---

HRESULT ListDeclaredKeys(ZORBaseUnknown* element, Keys& keys) {
  const ZORIFunctionalSpecificationDescription_var description(element);
  return description ? description->GetExternalFuncBodyAttrKeys(keys) : S_OK;
}

Features FeaturesInAttributes(ZORBaseUnknown* element, const Keys& keys) {
  Features held;
  for (const ZORISpecAttrKey_var& key : keys) {
    if (const ZORISpecObject_var feature = Attribute(element, key).GetFeature(); feature)
      held.Append(feature);
  }
  return held;
}

// The element, its functional components if it is a user-defined feature, and the generators of all these.
Features ListAnalysed(ZORBaseUnknown* element) {
  Features analysed;
  analysed.Append(element);
  if (Says(&TrevalonUDFServices::IsAnUdfFuncSpec, element, ZORFmUdfFuncSpecType_None)) {
    OwnedList<Features> inside;
    TrevalonUDFServices::GetListOfUDFFunctionalElements(element, inside.Receive(),
                                                        ZORFmFunctionalType_AllFunctionalElement);
    analysed.Append(*inside);
  }
  Features generators;
  for (const ZORBaseUnknown_var& holder : analysed) {
    if (!holder) return analysed;  // the caller's loop answers E_FAIL for a missing element
    TrevalonFunctionalSpecificationServices::GetAllInternalGeneratorFeature(holder, generators);
  }
  analysed.Append(generators);
  return analysed;
}

// Finds the links of an element that lead out of its functional body, and adds them to the caller's lists.
class ExternalLinks {
 public:
  struct Question {
    ZORBaseUnknown* element;
    ZORIFunctionalBody_var body;
    ZORMbiPointedSpecType pointedType;
    ZORFmFuncElemType type;
    const char* interfaceName;
    unsigned int mode;
  };
  struct Answer {
    Features*& pointed;
    Names* names;
    ZORRawCollint* nameIndexes;
    Features** bodies;
    ZORRawCollint* statuses;
    Features* breps;
    ZORRawCollint* brepIndexes;
  };

  ExternalLinks(const Question& question, const Answer& answer) : m_question(question), m_answer(answer) {}

  HRESULT Read() {
    if (m_answer.statuses ||
        HasFlags(m_question.mode, ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink)) {
      Keys declared;
      ListDeclaredKeys(m_question.element, declared);
      m_declared = FeaturesInAttributes(m_question.element, declared);
    }
    return ForEach(ListAnalysed(m_question.element),
                   [&](ZORBaseUnknown& each) { return AnalyseLinksOf(&each); });
  }

 private:
  HRESULT AnalyseLinksOf(ZORBaseUnknown* element) {
    Keys declared;
    if (Failed(ListDeclaredKeys(element, declared))) return E_FAIL;
    unsigned int status = ZORMbiAttributeStatus_Specs;
    if (HasFlags(m_question.mode, ZORFmSpecLinkAnalyze_CheckNotUpToDate)) {
      status |= ZORMbiAttributeStatus_OnlyNotUpToDate;
    }
    // An element that can't tell what it points at counts as one without links.
    OwnedList<Features> pointed;
    Names names;
    ZORRawCollint indexes;
    if (Failed(TrevalonBasicServices::GetAllPointedSpecs(element, m_question.pointedType, pointed.Receive(),
                                                         m_question.interfaceName, status, &names,
                                                         &indexes))) {
      return S_OK;
    }
    bool allJudged = true;
    for (int i = 1; i <= pointed.Size(); ++i) {
      if (!pointed[i] || Failed(JudgeLink(element, pointed[i], names[indexes[i]], declared))) {
        allJudged = false;
      }
    }
    return allJudged ? S_OK : E_FAIL;
  }

  // Adds the link to the answer if it leads out of the functional body. A link in an attribute that may point
  // at other bodies is only added when the caller asks for statuses. It may then lead into any functional
  // body, even the element's own.
  HRESULT JudgeLink(ZORBaseUnknown* pointing, const ZORBaseUnknown_var& pointed, const ZORUnicodeString& name,
                    const Keys& declared) {
    ZORBoolean toSource = FALSE;
    if (Failed(TrevalonMMLServices::IsMMLInputLinkAttribute(pointing, name, toSource, ZORFmInputLinkMode{})))
      return E_FAIL;
    if (toSource) return S_OK;  // an import may point at its source
    const Attribute ownAttribute(m_question.element, name);
    if (ownAttribute && declared.Locate(ownAttribute.key)) {
      const ZORIFunctionalBody_var body = BodyOf(pointed);
      if (m_answer.statuses && body) AddLink(pointed, name, body, DeclaredAttribute);
      return S_OK;
    }

    ZORBoolean inside = FALSE;
    if (Failed(TrevalonBasicServices::IsAggregatedBy(pointed, m_question.element, inside))) return E_FAIL;
    if (!inside && Failed(JudgeFeature(pointed, name))) return E_FAIL;
    return HasFlags(m_question.mode, ZORFmSpecLinkAnalyze_CheckNecessaryFeatureForBRep)
               ? JudgeBReps(pointed, name)
               : S_OK;
  }

  HRESULT JudgeFeature(const ZORBaseUnknown_var& pointed, const ZORUnicodeString& name) {
    ZORIFunctionalBody_var body;
    bool outside = false;
    if (Failed(IsOutside(pointed, body, outside))) return E_FAIL;
    const bool isDeclared = outside && m_declared.Locate(pointed);
    // Links that may leave the body are only listed for callers who ask for statuses, and so can tell them
    // from the others.
    if (outside && (!isDeclared || m_answer.statuses)) {
      AddLink(pointed, name, body, isDeclared ? DeclaredAttribute : OtherBody);
    }
    return S_OK;
  }

  // Whether the feature is of the type asked for, and lies outside of the functional body.
  HRESULT IsOutside(ZORBaseUnknown* feature, ZORIFunctionalBody_var& body, bool& outside) const {
    ZORBoolean isOfType = FALSE;
    if (Failed(TrevalonServices::IsAValidFuncElem(feature, m_question.type, isOfType))) return E_FAIL;
    if (isOfType) body = BodyOf(feature);
    outside = isOfType && (!body || body != m_question.body);
    return S_OK;
  }

  // A BRep feature in the functional body may select a face or edge of another body. Such links are added,
  // too.
  HRESULT JudgeBReps(const ZORBaseUnknown_var& pointed, const ZORUnicodeString& name) {
    Features breps;
    if (ZORIMfBRep_var(pointed)) {
      breps.Append(pointed);
    } else if (Failed(TrevalonBRepServices::GetAllAggregatedBReps(pointed, breps, FALSE))) {
      return E_FAIL;
    }
    return ForEach(breps, [&](ZORBaseUnknown& each) {
      const ZORIMfBRep_var brep(&each);
      const auto judge = [&](ZORBaseUnknown& feature, LinkStatus status) {
        ZORIFunctionalBody_var body;
        bool outside = false;
        if (Failed(IsOutside(&feature, body, outside))) return E_FAIL;
        if (outside) AddLink(pointed, name, body, status, &each);
        return S_OK;
      };
      const ZORISpecObject_var support = SupportOf(brep);
      Features makers;
      brep->GetSupportFeatures(makers);
      const HRESULT supportJudged = support ? judge(*support, SupportInOtherBody) : S_OK;
      const HRESULT makersJudged =
          ForEach(makers, [&](ZORBaseUnknown& maker) { return judge(maker, MakerInOtherBody); });
      return Failed(supportJudged) ? supportJudged : makersJudged;
    });
  }

  void AddLink(ZORBaseUnknown* pointed, const ZORUnicodeString& name, ZORBaseUnknown* body, LinkStatus status,
               ZORBaseUnknown* brep = nullptr) {
    TrevalonServices::AddLinkStatusInList(pointed, body, name, m_names, brep, m_answer.pointed, status,
                                          m_answer.names, m_answer.nameIndexes, m_answer.bodies,
                                          m_answer.statuses, m_answer.breps, m_answer.brepIndexes);
  }

  const Question m_question;
  const Answer m_answer;
  Features m_declared;  // features in attributes that may point out of the functional body
  int m_names = 0;
};

}  // namespace

HRESULT TrevalonFunctionalBodyServices::GetExternalFuncBodyPointedSpecs(
    ZORBaseUnknown* element, ZORBaseUnknown* reference, const ZORMbiPointedSpecType& pointedType,
    const ZORFmFuncElemType& type, Features*& pointed, const char* interfaceName, const unsigned int& mode,
    Names* names, ZORRawCollint* nameIndexes, Features** bodies, ZORRawCollint* statuses,
    ZORBaseUnknown** referenceBody, Features* breps, ZORRawCollint* brepIndexes) {
  if (!element) return ArgumentError();
  ZORIFunctionalBody_var body;
  ZORBaseUnknown_var owner;
  if (Failed(FindReferenceBody(element, reference, body, owner))) return E_FAIL;
  if (referenceBody) HandOut(owner, referenceBody);
  return ExternalLinks({element, body, pointedType, type, interfaceName, mode},
                       {pointed, names, nameIndexes, bodies, statuses, breps, brepIndexes})
      .Read();
}

HRESULT TrevalonFunctionalBodyServices::IsExternalFuncBodyAttrKey(ZORBaseUnknown* specification,
                                                                  ZORISpecAttrKey* key, ZORBoolean& answer) {
  answer = FALSE;
  if (!specification || !key) return ArgumentError();
  Keys declared;
  if (Failed(ListDeclaredKeys(specification, declared))) return E_FAIL;
  const HRESULT compared = ForEach(declared, [&](ZORISpecAttrKey& declaredKey) {
    if (declaredKey.GetName() == key->GetName()) answer = TRUE;
    return S_OK;
  });
  return answer ? S_OK : compared;
}

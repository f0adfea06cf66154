// Finds the combining shape that governs an element.
//
// Each kind of element leads one step further: a specification to its contribution, a contribution to the
// element that holds it, and so on up to the combining shape, or to a functional body, which lists its
// combining shapes.
#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "CombiningShapes.h"
#include "FeatureSet.h"
#include "Flags.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "MissingClass.h"
#include "PlaceInPart.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmSearch.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORIBRepAccess.h"
#include "ZORICFE.h"
#include "ZORICFSDescription.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIGenericBooleanOperationCFS.h"

namespace {

// The first contribution of the specification. Those to its own internal elements don't count, as they would
// lead back to the specification.
ZORISpecObject_var FirstContribution(ZORBaseUnknown* specification, unsigned int searchMode) {
  ZORListValZORISpecObject_var contributions;
  if (Failed(TrevalonContributionServices::GetAllContributions(specification, contributions, searchMode)))
    return nullptr;
  for (const ZORISpecObject_var& contribution : contributions) {
    if (!Says(&TrevalonCFEServices::IsInInternalCFE, contribution, specification)) return contribution;
  }
  return nullptr;
}

// ---- The next element on the way to the combining shape; null when there is none

// The functional specification that a result to connect or an input handle belongs to.
template <class Owned>
ZORBaseUnknown_var OwnerToldBy(Owned& owned) {
  ZORIFunctionalSpecification_var specification;
  owned.GetFunctionalSpecification(&specification.Receive());
  return specification;
}

ZORBaseUnknown_var NextFrom(ZORIFunctionalSpecification& specification) {
  // The specification's own contributions are tried first, as those of its elementary specifications take
  // longer to find.
  ZORISpecObject_var contribution = FirstContribution(&specification, ZORFmSearch_OnlyBasic);
  if (!contribution) contribution = FirstContribution(&specification, ZORFmSearch_OnlyBasicOrDressup);
  if (contribution) return contribution;
  // What lies in a template has no combining shape. For an instance in a solid body, an application may have
  // set the functional body.
  if (Says(&TrevalonUDFServices::IsAnUDFTemplateOrInternalOfUdfTemplate, &specification)) return nullptr;
  if (!Says(&TrevalonUDFServices::IsAnUDFOrInternalOfUdf, &specification, ZORFmUdfFuncSpecType_InSolidBody)) {
    return MainSetOf(&specification, ZORFmResultType_Unchecked);
  }
  ZORBaseUnknown_var body;
  ZORBoolean unusedFlag = FALSE;
  TrevalonUDFServices::GetUDFFuncBodyInUDFDataCache(&specification, &body.Receive(), unusedFlag);
  return body;
}

ZORBaseUnknown_var NextFrom(ZORIElementaryFunctionalSpecification& efs) {
  if (ZORISpecObject_var contribution = FirstContribution(&efs, ZORFmSearch_Std); contribution) {
    return contribution;
  }
  ZORIFunctionalSpecification_var specification;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(&efs, &specification.Receive());
  return specification;
}

ZORBaseUnknown_var NextFrom(ZORIFunctionalResultToConnect& frtc) { return OwnerToldBy(frtc); }
ZORBaseUnknown_var NextFrom(ZORIFmInputHandle& handle) { return OwnerToldBy(handle); }
ZORBaseUnknown_var NextFrom(ZORIContribution& contribution) { return AncestorOf<ZORICFE>(&contribution); }

// An internal element lies in a specification, not in a combining shape.
ZORBaseUnknown_var NextFrom(ZORICFE& cfe) {
  if (ZORICFS_var cfs = AncestorOf<ZORICFS>(&cfe); cfs) return cfs;
  return AncestorOf<ZORIFunctionalSpecification>(&cfe);
}

ZORBaseUnknown_var NextFrom(ZORIGenericBooleanOperationCFS& operation) {
  return AncestorOf<ZORICFS>(&operation);
}
ZORBaseUnknown_var NextFrom(ZORIFunctionalSet& set) { return MainSetOf(&set, ZORFmResultType_Unchecked); }

ZORBaseUnknown_var NextFrom(ZORIFunctionalSubResult& result) {
  ZORICFS_var cfs;
  result.GetSubResultCFS(&cfs.Receive());
  return cfs;
}

ZORBaseUnknown_var NextFrom(ZORIBRepAccess& access) {
  ZORISpecObject_var feature;
  access.GetSelectingFeature(feature.Receive());
  return feature;
}

// Whether the element is of this kind. If so, `next` gets the next element on the way to its combining
// shape.
template <class Kind>
bool LeadsOn(ZORBaseUnknown* element, ZORBaseUnknown_var& next) {
  const ZORHandle<Kind> ofKind(element);
  if (ofKind) next = NextFrom(*ofKind);
  return static_cast<bool>(ofKind);
}

template <class... Kinds>
bool LeadsOnAsOneOf(ZORBaseUnknown* element, ZORBaseUnknown_var& next) {
  return (LeadsOn<Kinds>(element, next) || ...);
}

// Leads to the father if it is a combining shape or a contribution. A generator leads to the result that the
// class of its specification tells in GetFRTC. By default this class tells none: then the answer is null, and
// the search goes on from the specification.
ZORBaseUnknown_var ThroughFather(const ZORISpecObject_var& feature) {
  ZORISpecObject_var father = FatherOf(feature);
  if (!father || ZORICFS_var(father) || ZORIContribution_var(father)) return father;
  const ZORIFmFuncSpecWithInternal_var withGenerators(father);
  ZORISpecObject_var frtc;
  if (withGenerators) withGenerators->GetFRTC(feature, &frtc.Receive());
  return frtc;
}

ZORBaseUnknown_var AggregatorOf(const ZORISpecObject_var& feature) {
  ZORBaseUnknown_var aggregator;
  TrevalonServices::RetrieveFuncSpecOrFuncBodyAggregator(feature, &aggregator.Receive(), FALSE);
  return aggregator;
}

// The combining shape whose result lies in the feature. Null for anything but a body, and for hybrid bodies,
// which hold solids and surfaces together.
ZORBaseUnknown_var ShapeWithResultIn(const ZORISpecObject_var& feature) {
  ZORBoolean pointed = FALSE;
  ZORICFS_var cfs;
  if (Says(&TrevalonBasicServices::IsAMechanicalTool, feature)) {
    TrevalonInternalServices::IsAToolPointedByCFS(feature, pointed, &cfs.Receive());
  }
  return cfs;
}

// The nearest body that holds the feature, or the feature itself if it is a body.
ZORBaseUnknown_var MasterToolOf(const ZORISpecObject_var& feature) {
  ZORISpecObject_var tool;
  TrevalonBasicServices::GetMasterFatherTool(feature, &tool.Receive(), ZORMbiToolType_SolidBody);
  return tool;
}

class ShapeSearch {
 public:
  ShapeSearch(ZORListPtrZORBaseUnknown*& found, const IID& iid) : m_found(found), m_iid(iid) {}

  // The way can lead in a circle, so nothing is looked at twice.
  HRESULT SearchFrom(const ZORBaseUnknown_var& element) {
    if (!element || !m_visited.Add(element)) return E_FAIL;

    ZORBaseUnknown_var next;
    if (LeadsOnAsOneOf<ZORIFunctionalSpecification, ZORIElementaryFunctionalSpecification,
                       ZORIFunctionalResultToConnect, ZORIFmInputHandle, ZORIContribution, ZORICFE,
                       ZORIGenericBooleanOperationCFS>(element, next)) {
      return SearchFrom(next);
    }
    // A main set with result is both a functional body and a functional set. Looked at as a set, it would
    // lead to itself, so bodies come first.
    if (ZORIFunctionalBody_var(element)) return AppendShapesOfBody(element);
    if (LeadsOnAsOneOf<ZORIFunctionalSet, ZORIFunctionalSubResult>(element, next)) return SearchFrom(next);
    if (ZORICFS_var(element)) return AppendShape(element);
    if (LeadsOn<ZORIBRepAccess>(element, next)) return SearchFrom(next);
    if (Says(&TrevalonFunctionalResultInternalServices::IsAFunctionalResult, element, ZORFmResultType_Any)) {
      return SearchFrom(ShapeOfResult(element));
    }
    return SearchFromAnyOther(element);
  }

 private:
  HRESULT SearchFromAnyOther(const ZORISpecObject_var& feature) {
    if (!feature) return E_FAIL;
    for (const auto next : {&ThroughFather, &AggregatorOf, &ShapeWithResultIn, &MasterToolOf}) {
      if (Succeeded(SearchFrom(next(feature)))) return S_OK;
    }
    return E_FAIL;
  }

  HRESULT AppendShapesOfBody(const ZORISpecAttrAccess_var& access) {
    const ZORISpecAttrKey* const key = TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfCFS(access);
    if (!key || !access->GetListSize(key)) return E_FAIL;
    ForEachFeature(access, key, [this](ZORISpecObject& shape) { return AppendShape(&shape); });
    return S_OK;
  }

  HRESULT AppendShape(const ZORBaseUnknown_var& cfs) {
    if (Answers(cfs, m_iid)) CallersList(m_found).Append(ZORBaseUnknown_var(cfs).Detach());
    return S_OK;
  }

  static ZORBaseUnknown_var ShapeOfResult(const ZORISpecAttrAccess_var& access) {
    ZORISpecObject_var cfs;
    const ZORISpecAttrKey* const key = TrevalonKeysServices::GetKey_FuncResult_CFS(access);
    if (key) access->GetSpecObject(key, 0, cfs.Receive());
    return cfs;
  }

  ZORListPtrZORBaseUnknown*& m_found;
  const IID& m_iid;
  FeatureSet m_visited;
};

// --- Operands ---

// The element's description. A combining shape without description gets the description of its startup.
ZORICFSDescription_var DescriptionOf(ZORBaseUnknown* element) {
  if (ZORICFSDescription_var own(element); own || !ZORICFS_var(element)) return own;
  ZORISpecObject_var startup;
  ZORISpecObject_var(element)->GetStartUp(startup.Receive());
  return startup;
}

// A search option, and the kinds of elements that it asks for.
struct KindOfCFE {
  ZORFmSearch option;
  std::initializer_list<ZORFmResultType> kinds;
};
const KindOfCFE KindsOfCFE[] = {
    {ZORFmSearch_OnlyDressup, {ZORFmResultType_Dressup}},
    {ZORFmSearch_OnlyBasic, {ZORFmResultType_Leaf}},
    {ZORFmSearch_OnlyBasicOrDressup, {ZORFmResultType_Dressup, ZORFmResultType_Leaf}},
};

// Whether the search asks for elements of this kind. A search mode with none of the options in KindsOfCFE
// asks for all elements.
HRESULT IsWantedCFE(ZORISpecObject* cfe, unsigned int searchMode, ZORBoolean& wanted) {
  for (const KindOfCFE& choice : KindsOfCFE) {
    if (!HasFlags(searchMode, choice.option)) continue;
    HRESULT result = E_FAIL;
    for (const ZORFmResultType kind : choice.kinds) {
      result = TrevalonCFEInternalServices::IsACFE(cfe, wanted, kind);
      if (Succeeded(result) && wanted) return S_OK;
    }
    return result;
  }
  wanted = TRUE;
  return S_OK;
}

}  // namespace

HRESULT TrevalonCFSServices::GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list,
                                    const IID& iid) {
  if (!element || !list) return ArgumentError();
  return ShapeSearch(*list, iid).SearchFrom(element);
}

HRESULT TrevalonCFSServices::GetCFS(ZORBaseUnknown* element, ZORICFS** cfs, const ZORUnicodeString& type) {
  if (!element || !cfs) return ArgumentError();
  *cfs = nullptr;
  if (ZORICFS_var itself(element); itself) return HandOut(itself, cfs);

  ZORListValZORICFS_var shapes;
  if (Failed(ListCombiningShapes(element, shapes))) return E_FAIL;
  if (type.IsEmpty()) return shapes.Size() == 1 ? HandOut(shapes[1], cfs) : E_FAIL;

  int fitting = 0;
  for (ZORICFS_var& shape : shapes) {
    ZORBoolean compatible = FALSE;
    if (Failed(shape->IsCompatible("", type, compatible)) || !compatible) continue;
    // The first shape that fits is handed out. If others fit, too, the answer is a failure all the same.
    if (++fitting == 1) HandOut(shape, cfs);
  }
  return fitting == 1 ? S_OK : E_FAIL;
}

HRESULT TrevalonCFSServices::GetCFSs(ZORISpecObject* specification, ZORIFunctionalBody* body,
                                     ZORBaseUnknown* second, ZORICFS** cfs, ZORICFS** secondCFS) {
  if (!specification || !body || !cfs || !secondCFS) return ArgumentError();
  *cfs = *secondCFS = nullptr;
  if (Failed(GetCFS(specification, cfs, ""))) return E_FAIL;
  if (second) return GetCFS(second, secondCFS, "");

  // Without a second element, `secondCFS` is the body's combining shape that suits the specification.
  ZORUnicodeString catalog, type;
  int minVersion = -1, maxVersion = -1;
  if (GetDefaultCFSInfos(specification, catalog, type, minVersion, maxVersion, ZORFmCFSCheck_DefaultInfos) !=
      S_OK) {
    GetCFSType(*cfs, type);
  }
  return GetCFS(body, secondCFS, type);
}

HRESULT TrevalonCFSServices::GetCFSBehavior(ZORBaseUnknown* element, unsigned int& behavior) {
  behavior = 0;
  if (!element) return ArgumentError();
  const ZORICFS_var cfs = CombiningShapeOf(element);
  if (!cfs) return E_FAIL;
  behavior = cfs->GetCFSBehavior();
  return S_OK;
}

HRESULT TrevalonCFSServices::GetCFSResult(ZORBaseUnknown* element, ZORI3DGeometricalElement** result,
                                          const ZORUnicodeString& type) {
  if (!element || !result) return E_FAIL;
  *result = nullptr;
  return InHostFrame([&]() -> HRESULT {
    ZORICFS_var cfs;
    if (Failed(GetCFS(element, &cfs.Receive(), type))) return E_FAIL;
    return cfs->GetCFSResult(result);
  });
}

// The tools of a combining shape are the elements for its operands.
HRESULT TrevalonCFSServices::GetCFSTools(ZORBaseUnknown* element, ZORListValZORISpecObject_var& tools,
                                         unsigned int searchMode) {
  if (!element) return ArgumentError();
  const ZORICFSDescription_var description = DescriptionOf(element);
  if (!description) return ReturnMissingDescription(element);
  ZORListValZORUnicodeString operands;
  if (Failed(description->ListOperands(operands))) return E_FAIL;

  HRESULT result = S_OK;
  for (const ZORUnicodeString& operand : operands) {
    ZORISpecObject_var cfe;
    ZORBoolean wanted = FALSE;
    if (Failed(TrevalonCFEServices::GetCFEByName(description, operand, &cfe.Receive())) ||
        (cfe && Failed(IsWantedCFE(cfe, searchMode, wanted)))) {
      result = E_FAIL;
    }
    if (wanted) tools.Append(cfe);
  }
  return result;
}

// Every element counts as connected.
HRESULT TrevalonCFSServices::ConnectedToCFS(ZORBaseUnknown*, ZORBoolean& connected) {
  connected = TRUE;
  return S_OK;
}

HRESULT TrevalonCFSServices::IsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* cfs) {
  answer = FALSE;
  if (!element) return ArgumentError();
  if (!cfs) return TrevalonBasicServices::IsAggregatedBy(element, ZORICFS::ClassId(), answer);
  if (ZORICFS_var(cfs)) return TrevalonBasicServices::IsAggregatedBy(element, cfs, answer);

  ZORListValZORICFS_var shapes;
  if (Failed(ListCombiningShapes(cfs, shapes))) return E_FAIL;
  return ForEach(shapes, [&](ZORICFS& shape) -> HRESULT {
    if (answer) return S_OK;
    if (!element->IsEqual(&shape)) return TrevalonBasicServices::IsAggregatedBy(element, &shape, answer);
    answer = TRUE;
    return S_OK;
  });
}

HRESULT TrevalonCFSServices::IsACFSOrIsInCFS(ZORBaseUnknown* element, ZORBoolean& answer,
                                             ZORBaseUnknown* cfs) {
  answer = FALSE;
  if (!element) return ArgumentError();
  if (ZORICFS_var(element)) {
    answer = TRUE;
    return S_OK;
  }
  ZORBoolean in = FALSE;
  if (Failed(IsInCFS(element, in, cfs))) return E_FAIL;
  answer = in;
  return S_OK;
}

HRESULT TrevalonCFSServices::IsInOrImpactCFS(ZORBaseUnknown* reference, ZORBaseUnknown* element, ZORICFS* cfs,
                                             ZORBoolean& answer) {
  answer = FALSE;
  if (!reference || !element) return ArgumentError();
  const ZORICFS_var shape = cfs ? ZORICFS_var(cfs) : CombiningShapeOf(reference);
  if (!shape) return E_FAIL;
  if (element->IsEqual(reference)) {
    answer = TRUE;
    return S_OK;
  }
  // The answer is also yes for what lies in another combining shape.
  if (Failed(IsInCFS(element, answer, nullptr))) return E_FAIL;
  if (answer) return S_OK;

  if (!ZORIFunctionalSpecification_var(element) &&
      !Says(&TrevalonFRTCInternalServices::IsAFunctionalResultToConnect, element, ZORFmResultType_Any)) {
    return S_OK;
  }
  const ZORICFS_var ownShape = CombiningShapeOf(element);
  if (!ownShape) return E_FAIL;
  answer = ownShape == shape ? TRUE : FALSE;
  return S_OK;
}

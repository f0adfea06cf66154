// Tells whether an access or BRep feature selects a face, an edge or something else, and whether an element
// may use it.
#include "Answers.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "IsUnder.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonServices.h"
#include "ZORFmBRepType.h"
#include "ZORFmSelectionMode.h"
#include "ZORIBRepAccess.h"
#include "ZORIBorderFVertex.h"
#include "ZORIBorderREdge.h"
#include "ZORICFS.h"
#include "ZORICharacteristicAxis.h"
#include "ZORICharacteristicExtremity.h"
#include "ZORICharacteristicPlanarSubElement.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFVertex.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMfAxis.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBorderFvertex.h"
#include "ZORIMfBorderRedge.h"
#include "ZORIMfDomain.h"
#include "ZORIMfExtremity.h"
#include "ZORIMfFedge.h"
#include "ZORIMfFsur.h"
#include "ZORIMfFvertex.h"
#include "ZORIMfGeometryAccess.h"
#include "ZORIMfPlanarSubElement.h"
#include "ZORIMfRedge.h"
#include "ZORIMfRsur.h"
#include "ZORIMfVolume.h"
#include "ZORIMfWireFvertex.h"
#include "ZORIMfWireRedge.h"
#include "ZORIREdge.h"
#include "ZORIRSur.h"
#include "ZORISpecObject.h"
#include "ZORIWireFVertex.h"
#include "ZORIWireREdge.h"
#include "ZORMfFeaturization.h"

namespace {

constexpr unsigned int KindBits = ZORFmBRepType_BRepAccess | ZORFmBRepType_BRepFeature;
constexpr unsigned int DesignationBits = ZORFmBRepType_Relimited | ZORFmBRepType_Functional;
constexpr unsigned int PositionBits = ZORFmBRepType_Internal | ZORFmBRepType_Border | ZORFmBRepType_Wire;

struct KindOfCell {
  const IID& (*interface)();
  unsigned int bits;
};

// The first of these interfaces that an object has decides what it selects.
const KindOfCell BRepFeatureKinds[] = {
    {&ZORIMfFsur::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Face},
    {&ZORIMfRsur::ClassId, ZORFmBRepType_Relimited | ZORFmBRepType_Face},
    {&ZORIMfFedge::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Edge},
    {&ZORIMfRedge::ClassId, ZORFmBRepType_Relimited | ZORFmBRepType_Edge | ZORFmBRepType_Internal},
    {&ZORIMfBorderRedge::ClassId, ZORFmBRepType_Relimited | ZORFmBRepType_Edge | ZORFmBRepType_Border},
    {&ZORIMfWireRedge::ClassId, ZORFmBRepType_Relimited | ZORFmBRepType_Edge | ZORFmBRepType_Wire},
    {&ZORIMfFvertex::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Vertex},
    {&ZORIMfBorderFvertex::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Vertex | ZORFmBRepType_Border},
    {&ZORIMfWireFvertex::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Vertex | ZORFmBRepType_Wire},
    {&ZORIMfAxis::ClassId, ZORFmBRepType_Axis},
    {&ZORIMfExtremity::ClassId, ZORFmBRepType_Extremity},
    {&ZORIMfPlanarSubElement::ClassId, ZORFmBRepType_PlanarSubElement},
    {&ZORIMfDomain::ClassId, ZORFmBRepType_Domain},
    {&ZORIMfVolume::ClassId, ZORFmBRepType_Volume}};

const KindOfCell AccessKinds[] = {
    {&ZORIRSur::ClassId, ZORFmBRepType_Relimited | ZORFmBRepType_Face},
    {&ZORIREdge::ClassId, ZORFmBRepType_Relimited | ZORFmBRepType_Edge | ZORFmBRepType_Internal},
    {&ZORIBorderREdge::ClassId, ZORFmBRepType_Relimited | ZORFmBRepType_Edge | ZORFmBRepType_Border},
    {&ZORIWireREdge::ClassId, ZORFmBRepType_Edge | ZORFmBRepType_Wire},
    {&ZORIFVertex::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Vertex | ZORFmBRepType_Internal},
    {&ZORIBorderFVertex::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Vertex | ZORFmBRepType_Border},
    {&ZORIWireFVertex::ClassId, ZORFmBRepType_Functional | ZORFmBRepType_Vertex | ZORFmBRepType_Wire},
    {&ZORICharacteristicAxis::ClassId, ZORFmBRepType_Axis},
    {&ZORICharacteristicExtremity::ClassId, ZORFmBRepType_Extremity},
    {&ZORICharacteristicPlanarSubElement::ClassId, ZORFmBRepType_PlanarSubElement}};

template <std::size_t Size>
unsigned int BitsOf(ZORBaseUnknown* object, const KindOfCell (&kinds)[Size]) {
  for (const KindOfCell& kind : kinds) {
    if (Answers(object, kind.interface())) return kind.bits;
  }
  return 0;
}

// Whether `type` has the lowest of the requested bits that belong to `group`. Yes when none of them is
// requested.
bool HoldsFirst(unsigned int type, unsigned int requested, unsigned int group) {
  const unsigned int wanted = requested & group;
  return !wanted || (type & wanted & (~wanted + 1));
}

bool IsSet(unsigned long word, unsigned long flag) { return (word & flag) == flag; }

ZORISpecObject_var MasterOf(ZORBaseUnknown* feature) {
  return feature ? TrevalonBasicServices::GetMasterFeature(feature, ZORMfMasterType_Owner) : nullptr;
}

// Answers whether the reference element may use an access.
class Validation {
 public:
  Validation(ZORIBRepAccess& access, unsigned int mode, ZORBaseUnknown* reference)
      : m_access(access), m_mode(mode), m_reference(reference) {}

  // Whether the reference may use the selection once it is kept. As the mode demands, both must lie in one
  // functional body, the combining shape must accept the selection, and no update cycle may arise.
  HRESULT Validate(unsigned long featurization, ZORBoolean& valid) {
    ZORBoolean mayBeValid = FALSE;
    const HRESULT found = FindSupport(featurization, mayBeValid);
    if (Failed(found) || !mayBeValid) return found;
    ZORBoolean sameBody = TRUE, accepted = FALSE, noCycle = FALSE;
    if (m_support && IsSet(m_mode, ZORFmSelectionMode_InSameSFS)) {
      const HRESULT code =
          TrevalonFunctionalBodyServices::IsSameFunctionalBody(m_reference, m_support, sameBody);
      if (Failed(code)) return code;
    }
    if (sameBody) {
      const HRESULT code = AskCombiningShape(accepted);
      if (Failed(code)) return code;
    }
    if (Failed(LookForCycle(noCycle))) return E_FAIL;
    valid = sameBody && accepted && noCycle;
    return S_OK;
  }

 private:
  // Finds the feature on which the selection depends once it is kept, such as the maker of the picked result.
  // When several bits of `featurization` are set, the first one that is tested here counts. With
  // MfFeaturizeIntersection or MfFeaturizeInitial, the two faces of an edge are judged instead, and
  // `mayBeValid` gets the answer.
  HRESULT FindSupport(unsigned long featurization, ZORBoolean& mayBeValid) {
    mayBeValid = TRUE;
    if (IsSet(featurization, MfInitialFeatureSupport) || IsSet(featurization, MfFunctionalFeaturization)) {
      return StandOnInitialFeature();
    }
    if (IsSet(featurization, MfLastFeatureSupport)) {
      m_access.GetLastFeature(m_support.Receive());
      if (const ZORISpecObject_var master = MasterOf(m_support)) m_support = master;
      return S_OK;
    }
    const bool usesSelectingFeature =
        IsSet(featurization, MfSelectingFeatureSupport) || IsSet(featurization, MfRelimitedFeaturization);
    if (!usesSelectingFeature && IsSet(featurization, MfFeaturizeIntersection))
      return ValidateBothFaces(mayBeValid);
    if (!usesSelectingFeature && IsSet(featurization, MfFeaturizeInitial))
      return ValidateInitialCells(mayBeValid);
    m_access.GetSelectingFeature(m_selecting.Receive());
    m_support = MasterOf(m_selecting);
    return S_OK;
  }

  HRESULT StandOnInitialFeature() {
    m_access.GetInitialFeature(m_support.Receive());
    return S_OK;
  }

  HRESULT ValidateCell(const ZORBaseUnknown_var& cell, ZORBoolean& valid) const {
    const ZORIBRepAccess_var access(cell);
    if (!access || access->IsEqual(&m_access)) return E_FAIL;
    return TrevalonBRepServices::ValidateSelection(access, MfInitialFeatureSupport, nullptr, m_mode, valid,
                                                   m_reference);
  }

  // Accepts an edge when different features made its two faces, and both faces are valid.
  HRESULT ValidateBothFaces(ZORBoolean& mayBeValid) const {
    mayBeValid = FALSE;
    const ZORIREdge_var edge(&m_access);
    if (!edge) return E_FAIL;
    // Faces that the same feature has made don't count as an intersection.
    if (!FromHost([&] { return edge->IsAnIntersection(0); })) return S_OK;
    ZORIBRepAccess_var first, second;
    edge->GetFirstFace(first.Receive());
    edge->GetSecondFace(second.Receive());
    ZORBoolean firstValid = FALSE, secondValid = FALSE;
    if (Failed(ValidateCell(first, firstValid)) || Failed(ValidateCell(second, secondValid))) return E_FAIL;
    mayBeValid = firstValid && secondValid;
    return S_OK;
  }

  // Accepts an edge or vertex when each of its faces is valid. A single face stands on the feature that made
  // it.
  HRESULT ValidateInitialCells(ZORBoolean& mayBeValid) {
    ZORListValZORBaseUnknown_var cells;
    m_access.GetInitialCells(cells);
    if (cells.Size() == 0) return E_FAIL;
    if (cells.Size() == 1) return StandOnInitialFeature();
    for (const ZORBaseUnknown_var& cell : cells) {
      ZORBoolean valid = FALSE;
      if (Failed(ValidateCell(cell, valid))) return E_FAIL;
      mayBeValid = mayBeValid && valid;
    }
    return S_OK;
  }

  // With ZORFmSelectionMode_CheckByCFS, the combining shape must accept a selection on a result to connect.
  // Other selections are accepted, except for those whose feature isn't known.
  HRESULT AskCombiningShape(ZORBoolean& accepted) {
    accepted = !IsSet(m_mode, ZORFmSelectionMode_CheckByCFS);
    if (accepted) return S_OK;
    if (!m_selecting) m_access.GetSelectingFeature(m_selecting.Receive());
    ZORBoolean isFRTC = FALSE;
    if (!m_selecting || Failed(TrevalonFRTCServices::IsAFRTC(m_selecting, isFRTC))) return S_OK;
    accepted = !isFRTC;
    if (accepted) return S_OK;

    ZORUnicodeString operand;
    ZORICFS_var cfs;
    TrevalonServices::GetOperandName(m_selecting, operand);
    TrevalonCFSServices::GetCFS(m_selecting, &cfs.Receive(), "");
    if (operand.IsEmpty() || !cfs) return S_OK;
    ZORBoolean cfsAccepts = TRUE;
    const HRESULT code = cfs->CheckFRTCSelection(&m_access, m_selecting, operand, m_reference, cfsAccepts);
    // A combining shape that doesn't implement the question accepts all.
    accepted = code == E_NOTIMPL || cfsAccepts;
    return code == E_NOTIMPL ? S_OK : code;
  }

  // Whether the selection stands on the reference, a dress-up that made none of the selected faces. These are
  // also there in the shape that it starts from, so it may use them without an update cycle.
  bool IsCutByReference() const {
    if (!(m_support == m_reference) || !ZORIElementaryFunctionalSpecification_var(m_reference)) return false;
    ZORListValZORBaseUnknown_var faces;
    m_access.GetInitialCells(faces);
    return std::ranges::none_of(faces, [&](const ZORIBRepAccess_var face) {
      ZORISpecObject_var maker;
      if (face) face->GetInitialFeature_New(maker.Receive());
      return !maker || IsOrLiesIn(maker, m_reference);
    });
  }

  // Whether no update cycle speaks against the support. A functional body is always accepted.
  HRESULT LookForCycle(ZORBoolean& noCycle) const {
    noCycle = TRUE;
    if (!m_support || !m_reference || ZORIFunctionalBody_var(m_support) ||
        !IsSet(m_mode, ZORFmSelectionMode_WithCycleDetection) || IsCutByReference()) {
      return S_OK;
    }
    // The selection makes the reference's maker depend on the support, so the support mustn't need the maker.
    // Without a maker, or when the support is the maker, the support mustn't need the reference itself.
    const ZORISpecObject_var master = MasterOf(m_reference);
    const bool isForMaster = master && !(master == m_support);
    const ZORBaseUnknown_var user = isForMaster ? master.Get() : m_reference;
    ZORBoolean cycle = TRUE;
    const HRESULT code = TrevalonServices::DetectPotentialUpdateCycle(
        user, m_support, cycle, ZORIFunctionalServices::DetectUpdateCycle_WithCFE);
    noCycle = !cycle;
    return code;
  }

  ZORIBRepAccess& m_access;
  const unsigned int m_mode;
  ZORBaseUnknown* const m_reference;
  ZORISpecObject_var m_support;
  ZORISpecObject_var m_selecting;
};

}  // namespace

HRESULT TrevalonBRepServices::GetFmBrepType(ZORBaseUnknown* object, unsigned int& type, ZORBoolean detailed) {
  type = ZORFmBRepType_Unknown;
  if (!object) return ArgumentError();
  if (ZORIMfBRep_var(object)) {
    type = ZORFmBRepType_BRepFeature | (detailed ? BitsOf(object, BRepFeatureKinds) : 0);
  } else if (ZORIBRepAccess_var(object)) {
    type = ZORFmBRepType_BRepAccess | (detailed ? BitsOf(object, AccessKinds) : 0);
  }
  return S_OK;
}

HRESULT TrevalonBRepServices::IsABrep(ZORBaseUnknown* object, unsigned int requested, ZORBoolean& matches) {
  matches = FALSE;
  const bool detailed = requested & ~(ZORFmBRepType_Unknown | KindBits);
  unsigned int type = 0;
  const HRESULT code = GetFmBrepType(object, type, detailed);
  if (Failed(code)) return code;
  constexpr unsigned int cellBits = ~(ZORFmBRepType_Unknown | KindBits | DesignationBits | PositionBits);
  // The type must have the first wanted bit of each group.
  matches = type == requested ||
            ((requested & KindBits) && HoldsFirst(type, requested, KindBits) &&
             HoldsFirst(type, requested, DesignationBits) && HoldsFirst(type, requested, PositionBits) &&
             HoldsFirst(type, requested, cellBits));
  return code;
}

HRESULT TrevalonBRepServices::ValidateSelection(ZORIBRepAccess* access, unsigned long featurization,
                                                ZORBaseUnknown*, unsigned int mode, ZORBoolean& valid,
                                                ZORBaseUnknown* reference) {
  valid = FALSE;
  if (!access) return ArgumentError();
  return InHostFrame([&] { return Validation(*access, mode, reference).Validate(featurization, valid); });
}

HRESULT TrevalonBRepServices::GetCellsToOperate(ZORBaseUnknown* feature,
                                                ZORListValZORBaseUnknown_var& cells) {
  if (!feature) return ArgumentError();
  const ZORIMfGeometryAccess_var geometry(feature);
  return geometry ? InHostFrame([&] { return geometry->GetCells(cells) ? S_OK : S_FALSE; }) : E_FAIL;
}

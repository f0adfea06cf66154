// Finds out which BReps a change of an element affects, and which specifications made selected faces.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "HostFrame.h"
#include "IsUnder.h"
#include "NamingReferences.h"
#include "OwnedList.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "SpecificationsIn.h"
#include "SupportOf.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonNamingReferenceServices.h"
#include "TrevalonServices.h"
#include "ZORFace.h"
#include "ZORFmManageContribution.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalTool.h"
#include "ZORIMfBRep.h"
#include "ZORIMfResultBehaviour.h"

namespace {

using Basic = TrevalonBasicServices;

// Whether the BRep moves along with the element: it lies under one of the selected features or, when none are
// given, under the element.
bool MovesAlong(ZORBaseUnknown* brep, ZORBaseUnknown* element, const Features& selected) {
  for (ZORISpecObject_var father = FatherOf(brep); father; father = FatherOf(father)) {
    if (selected.Size() ? selected.Locate(father) != 0 : father == element) return true;
  }
  return false;
}

// Looks at what one BRep stands on, to tell whether a change of the element affects it.
class Footing {
 public:
  Footing(ZORIMfBRep* brep, ZORBaseUnknown* element, bool movesAlong)
      : m_brep(brep), m_element(element), m_movesAlong(movesAlong) {}

  // Whether the BRep depends on the element or on one of its results. The answer is only reliable for a BRep
  // that doesn't move along with the element. S_FALSE when the BRep depends on nothing.
  HRESULT LookAtCell(Features* cache, bool& impacted) {
    const ZORISpecObject_var support = SupportOf(m_brep);
    m_support = support;
    if (support) m_master = Basic::GetMasterFeature(support, ZORMfMasterType_Owner);
    Features features;
    m_brep->GetSupportFeatures(features);
    if (!features.Size()) return S_FALSE;
    impacted = features.Locate(m_element) != 0;
    if (impacted) return S_OK;

    ReadBodies(cache);
    // A BRep that moves along is affected in any case. What it stands on is kept for ListImpacting.
    if (m_movesAlong) {
      m_features = features;
      return S_OK;
    }
    for (const ZORBaseUnknown_var& body : m_bodies) {
      impacted |= features.Locate(body) && (IsUnder(body, m_element) || !LiesOnOtherBlock());
    }
    return S_OK;
  }

  // Whether one of the two groups that the edge lies between has the element, or something inside it. A
  // second group that can't be read counts as empty.
  HRESULT LookAtIntersection(bool& impacted) {
    const HRESULT first = LookAtOperands(&TrevalonBRepServices::GetIntersectionEdgeFirstOperand, impacted);
    if (Failed(first)) return E_FAIL;
    LookAtOperands(&TrevalonBRepServices::GetIntersectionEdgeSecondOperand, impacted);
    return S_OK;
  }

  // Lists features on which a BRep that moves along (see MovesAlong) stands. The selected features are left
  // out, as they move, too.
  Features ListImpacting(const Features& selected) {
    m_features.RemoveDuplicates();
    Features impacting;
    for (const ZORBaseUnknown_var& feature : m_features) {
      if (!feature || selected.Locate(feature)) continue;
      const ZORBaseUnknown_var impactingFeature = ImpactingFor(feature, selected);
      if (impactingFeature && !impacting.Locate(impactingFeature)) impacting.Append(impactingFeature);
    }
    return impacting;
  }

 private:
  template <class Read>
  HRESULT LookAtOperands(const Read& read, bool& impacted) {
    ZORListValZORISpecObject_var operands;
    if (Failed(read(m_brep, operands))) return E_FAIL;
    for (const ZORISpecObject_var& operand : operands) {
      impacted |= IsOrLiesIn(operand, m_element);  // the operand may be a piece of an import
      if (m_movesAlong) m_features.Append(operand);
    }
    return S_OK;
  }

  // Lists the features whose shapes or faces count as the element's own. Once the cache is filled, they are
  // taken from there.
  void ReadBodies(Features* cache) {
    if (cache && cache->Size()) {
      m_bodies = *cache;
      return;
    }
    ZORListValZORUnicodeString labels;
    if (Failed(TrevalonBRepServices::GetAllFeatureWithBodies(m_element, m_bodies, labels)))
      m_bodies.RemoveAll();
    // Faces that the element has taken from another body bear the names of their makers in that body.
    ZORIMechanicalTool_var body;
    TrevalonServices::GetAggregatedBody(m_element, &body.Receive(), TRUE);
    Features makers;
    if (body)
      TrevalonGNServices::GetAllGeneratorFeatures(Basic::GetResultOut(body, TRUE), makers,
                                                  MfFathersOrSons_InitialOnly);
    m_bodies.Append(makers);
    if (cache) *cache = m_bodies;
  }

  // Blocks of the same combining shape may take faces from the same body. Such faces have the same names on
  // each of these blocks. Tells whether the BRep lies on another block that uses the same body as the
  // element, and not on the element itself.
  bool LiesOnOtherBlock() const {
    ZORIMechanicalTool_var body;
    TrevalonServices::GetAggregatedBody(m_element, &body.Receive(), TRUE);
    Features blocks;
    if (!body || IsOnResultOf(m_element) ||
        Failed(Basic::GetPointingSpec(body, ZORIFunctionalSpecification::ClassId(), TRUE, blocks))) {
      return false;
    }
    const ZORICFS_var shape = CombiningShapeOf(m_element);
    return std::ranges::any_of(blocks, [&](const ZORBaseUnknown_var& block) {
      return CombiningShapeOf(block) == shape && IsOnResultOf(block);
    });
  }

  bool IsOnResultOf(ZORBaseUnknown* block) const {
    std::vector<ResultToConnect> results;
    if (Failed(ReadResultsToConnect(block, ZORFmManageContribution_All, results))) return false;
    return std::ranges::any_of(
        results, [&](const ResultToConnect& result) { return result.frtc && m_brep->IsSolved(result.frtc); });
  }

  // Returns what ListImpacting lists when the BRep stands on `feature`: the feature itself, or the
  // specification around it. Null when nothing is listed, as for a result in m_bodies.
  ZORBaseUnknown_var ImpactingFor(const ZORBaseUnknown_var& feature, const Features& selected) const {
    if (ZORIFunctionalSpecification_var(feature)) return feature;
    if (ZORIFunctionalResultToConnect_var(feature)) {
      return m_bodies.Locate(feature) ? ZORBaseUnknown_var() : feature;
    }
    if (Says(&TrevalonCFSServices::IsInCFS, feature, nullptr)) {
      const bool isOther = m_support && m_master && !(feature == m_support) && !(feature == m_master);
      return isOther ? feature : ZORBaseUnknown_var();
    }
    const ZORBaseUnknown_var specification = AncestorOf<ZORIFunctionalSpecification>(feature);
    return selected.Locate(specification) ? ZORBaseUnknown_var() : specification;
  }

  ZORIMfBRep* const m_brep;
  const ZORBaseUnknown_var m_element;
  const bool m_movesAlong;
  ZORBaseUnknown_var m_support, m_master;
  // What the BRep stands on. Only filled when it moves along.
  Features m_features;
  // Features after which the element's faces may be named: a BRep on one of them may stand on the element.
  Features m_bodies;
};

// Finds the results of some specifications by their supports: the features after which faces may be named.
// Each result has a record.
class ResultIndex {
 public:
  explicit ResultIndex(const Features& specifications) {
    for (int i = 1; i <= specifications.Size(); ++i) m_complete &= AddResultsOf(specifications[i], i);
  }

  struct Record {
    int specification;  // its position in the given list
    ResultToConnect result;
  };

  bool IsComplete() const { return m_complete; }
  // Whether a BRep may also stand on solids in bodies that specifications use, not only on results.
  bool HasBodies() const { return !m_bodies.empty(); }
  void AddSolidsInBodies(const Features& solids) {
    for (const ZORBaseUnknown_var& solid : solids) AddSupport(solid, InsideBody);
  }
  const Features& GetSupports() const { return m_supports; }

  // Finds the result behind the support at that position; null when there is none.
  const Record* Find(int support) const {
    if (support < 1 || support > m_supports.Size()) return nullptr;
    const int record = m_recordOf[static_cast<std::size_t>(support - 1)];
    if (record != InsideBody) return &m_records[static_cast<std::size_t>(record)];
    return m_supports[support] ? FindAround(m_supports[support]) : nullptr;
  }

 private:
  // Stands in m_recordOf for a support without a record of its own. Such a support is a solid, which may lie
  // in a body that a specification uses.
  static constexpr int InsideBody = -1;

  void AddSupport(const ZORBaseUnknown_var& support, int record) {
    m_supports.Append(support);
    m_recordOf.push_back(record);
  }
  int AddRecord(int specification, const ResultToConnect& result) {
    m_records.push_back({specification, result});
    AddSupport(result.frtc, static_cast<int>(m_records.size()) - 1);
    return m_recordOf.back();
  }

  // Adds the results of the specification, and features after which their faces may be named. False when the
  // results can't be read.
  bool AddResultsOf(ZORBaseUnknown* specification, int position) {
    std::vector<ResultToConnect> results;
    if (!specification || Failed(ReadResultsToConnect(specification, ZORFmManageContribution_All, results))) {
      return false;
    }
    std::erase_if(results, [](const ResultToConnect& result) { return !result.frtc; });
    // Faces may also bear the name of the feature inside the specification that makes the result.
    if (const ZORIFmFuncSpecWithInternal_var maker(specification); maker) {
      for (const ResultToConnect& result : results) AddWithGenerator(maker, position, result);
      return true;
    }
    if (const ZORIFmLocalModifier_var modifier(specification); modifier) {
      const Features innerResults = results.size() == 1 ? InnerResults(specification, *modifier) : Features();
      for (const ResultToConnect& result : results) {
        const int record = AddRecord(position, result);
        for (const ZORBaseUnknown_var& frtc : innerResults) AddSupport(frtc, record);
      }
      return true;
    }
    ZORIMechanicalTool_var body;
    TrevalonServices::GetAggregatedBody(specification, &body.Receive(), TRUE);
    if (body) m_bodies.push_back({body, position});
    for (const ResultToConnect& result : results) AddRecord(position, result);
    return true;
  }

  void AddWithGenerator(const ZORIFmFuncSpecWithInternal_var& maker, int position,
                        const ResultToConnect& result) {
    const int record = AddRecord(position, result);
    ZORISpecObject_var generator;
    maker->GetInternalGeneratorFeature(result.frtc, &generator.Receive());
    if (!generator) return;
    AddSupport(generator, record);
    AddSupport(Basic::GetResultOut(generator, TRUE), record);
  }

  // A modifier of several features may have a result for each of them inside.
  static Features InnerResults(ZORBaseUnknown* specification, ZORIFmLocalModifier& modifier) {
    OwnedList<Features> modified, children;
    modifier.GetModifiedFeatures(modified.Receive());
    Features innerResults;
    if (modified.Size() < 2) return innerResults;
    TrevalonServices::ListDirectFunctionalChildren(specification, children.Receive(),
                                                   ZORISpecObject::ClassName(), ZORFmFuncElemType_All);
    for (const ZORBaseUnknown_var& child : *children) {
      ZORBoolean isFRTC = FALSE;
      TrevalonFRTCServices::IsAFRTC(child, isFRTC);
      if (isFRTC) innerResults.Append(child);
    }
    return innerResults;
  }

  // The first result of the specification that uses the body around the solid.
  const Record* FindAround(const ZORBaseUnknown_var& solid) const {
    Features chain;
    TrevalonServices::GetAllChainAggregatedBody(solid, chain, nullptr, TRUE);
    for (const HeldBody& held : m_bodies) {
      if (!chain.Locate(held.body)) continue;
      const auto found = std::ranges::find(m_records, held.specification, &Record::specification);
      return found == m_records.end() ? nullptr : &*found;
    }
    return nullptr;
  }

  struct HeldBody {
    ZORBaseUnknown_var body;
    int specification;
  };

  bool m_complete = true;
  std::vector<Record> m_records;
  Features m_supports;
  std::vector<int> m_recordOf;  // for each support, the position of its record
  std::vector<HeldBody> m_bodies;
};

}  // namespace

HRESULT TrevalonBRepServices::ImpactedBRepByFRTC(ZORIMfBRep* brep, ZORBaseUnknown* element,
                                                 ZORBoolean& impacted, const Features& selected,
                                                 Features* featuresWithBodies, ZORRawCollint*,
                                                 Features* impacting) {
  impacted = FALSE;
  if (!brep || !element) return ArgumentError();
  const bool movesAlong = MovesAlong(brep, element, selected);
  Footing footing(brep, element, movesAlong);
  bool isImpacted = false;
  HRESULT code;
  if (ZORIMfIntersectionEdge_var(brep)) {
    code = footing.LookAtIntersection(isImpacted);
  } else {
    ZORBoolean isMark = FALSE;
    if (Failed(IsABRepColorOrAtributeToMove(brep, isMark, ""))) return E_FAIL;
    // A colour or another mark goes along with the result that it lies on.
    if (isMark) return S_FALSE;
    code = footing.LookAtCell(featuresWithBodies, isImpacted);
  }
  if (Failed(code)) return code;
  impacted = isImpacted || movesAlong;
  if (movesAlong && impacting) impacting->Append(footing.ListImpacting(selected));
  return code;
}

HRESULT TrevalonBRepServices::RetrieveListOfFRTCSupportInLabel(
    const Features& breps, const Features& specifications, ZORRawCollint& brepPositions,
    ZORRawCollint& specificationPositions, ZORListValZORUnicodeString& operands, Features& frtcs) {
  if (!breps.Size()) return E_FAIL;
  ResultIndex results(specifications);
  if (!results.IsComplete()) return E_FAIL;

  NamingReferences names;
  Features solids;
  // 3: only solids are listed, no surfaces.
  if (Failed(TrevalonNamingReferenceServices::GetBRepNamingReference(
          breps, names.list, results.HasBodies() ? &solids : nullptr, 3)) ||
      names.list.Size() != breps.Size()) {
    return E_FAIL;
  }
  results.AddSolidsInBodies(solids);
  // The names of the BReps tell which features made their faces. These are looked up among the supports.
  ZORRawCollint namePositions, supportPositions;
  if (Failed(TrevalonNamingReferenceServices::RetrieveListOfGeneratorSupportInNamingReference(
          names.list, results.GetSupports(), namePositions, supportPositions)) ||
      namePositions.Size() != supportPositions.Size()) {
    return E_FAIL;
  }
  bool all = true;
  for (int i = 1; i <= namePositions.Size(); ++i) {
    const ResultIndex::Record* const record = results.Find(supportPositions[i]);
    if (!record) {
      all = false;
      continue;
    }
    brepPositions.Append(namePositions[i]);
    specificationPositions.Append(record->specification);
    operands.Append(record->result.operand);
    frtcs.Append(record->result.frtc);
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonBRepServices::RetrieveListOfFRTCSupportInLabel(const Features& breps, ZORBaseUnknown* element,
                                                               ZORRawCollint& brepPositions,
                                                               Features& specifications,
                                                               ZORListValZORUnicodeString& operands,
                                                               Features& frtcs) {
  if (!element) return ArgumentError();
  OwnedList<Features> candidates;
  ListSpecificationsIn(element, candidates);
  if (!breps.Size() || !candidates.Size()) return E_FAIL;
  ZORRawCollint positions;
  const HRESULT code =
      RetrieveListOfFRTCSupportInLabel(breps, *candidates, brepPositions, positions, operands, frtcs);
  if (Failed(code)) return code;
  for (int i = 1; i <= positions.Size(); ++i) specifications.Append(candidates[positions[i]]);
  return code;
}

HRESULT TrevalonBRepServices::SearchCorrespondingGeneratedFaces(ZORIMfBRep* brep, ZORBaseUnknown* result,
                                                                ZORListPtrZORFace* faces) {
  if (!brep || !result || !faces) return ArgumentError();
  return InHostFrame([&] {
    Features accesses, cells;
    if (Failed(brep->GetBRepAccesses({}, accesses))) return E_FAIL;
    for (const ZORBaseUnknown_var& entry : accesses) {
      const ZORIBRepAccess_var access(entry);
      ZORListPtrZORIBRepAccess followed;
      if (access) access->GetFollowedBRepAccesses(ZORISpecObject_var(result), followed, 1);
      for (ZORIBRepAccess* onResult : followed) {
        const ZORIBRepAccess_var owned = ZORIBRepAccess_var::Adopt(onResult);
        if (owned) owned->GetCells(cells);
      }
    }
    for (const ZORBaseUnknown_var& cell : cells) {
      auto* const face = dynamic_cast<ZORFace*>(cell.Get());
      if (face && !faces->Locate(face)) faces->Append(face);
    }
    return S_OK;
  });
}

HRESULT TrevalonBRepServices::SearchWithAllNodes(ZORBaseUnknown* element, ZORBoolean& allNodes) {
  allNodes = FALSE;
  if (!element) return ArgumentError();
  ZORBoolean inShape = FALSE;
  if (Succeeded(TrevalonCFSServices::IsInCFS(element, inShape, nullptr))) {
    // The answer is yes whether the element lies in a combining shape or not, so `inShape` isn't read. The
    // element itself isn't asked: the result of a dress-up would say no, but the faces that the dress-up left
    // as they were have to be found, too.
    allNodes = TRUE;
    return S_OK;
  }
  const ZORIMfResultBehaviour_var behaviour(element);
  return behaviour ? behaviour->SearchWithAllNodes(allNodes) : E_FAIL;
}

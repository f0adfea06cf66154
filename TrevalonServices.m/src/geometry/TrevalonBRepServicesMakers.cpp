// Finds the functional specification that made a selected face or edge. When several have made an edge, the
// first one in the tree is the answer.
#include "Ancestors.h"
#include "FeatureSet.h"
#include "HostFrame.h"
#include "PlaceInPart.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonInternalServices.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIDescendants.h"
#include "ZORIFmBRepAccessCache.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORTrace.h"

namespace {

// Tells the place of the element in the tree: its position on each level below the body, outermost first.
// Empty for an element that doesn't lie in the body. Comparing two such places costs far less than listing
// the tree.
std::vector<int> PlaceIn(const ZORIFunctionalBody_var& body, const ZORISpecObject_var& element) {
  std::vector<int> place;
  for (ZORISpecObject_var child = element, father; child; child = father) {
    if (child == body) return {place.rbegin(), place.rend()};
    father = FatherOf(child);
    const ZORIDescendants_var siblings(father);
    place.push_back(siblings ? siblings->GetPosition(child) : 0);
  }
  return {};
}

ZORISpecObject_var FirstInTree(ZORBaseUnknown* element, const ZORListValZORISpecObject_var& candidates) {
  if (candidates.Size() == 1) return candidates[1];
  const ZORIFunctionalBody_var body = BodyOf(element);
  ZORISpecObject_var first;
  std::vector<int> firstPlace;
  for (const ZORISpecObject_var& candidate : candidates) {
    std::vector<int> place = PlaceIn(body, candidate);
    if (place.empty() || (first && firstPlace <= place)) continue;
    first = candidate;
    firstPlace = std::move(place);
  }
  return first;
}

struct Maker {
  ZORISpecObject_var feature;    // the maker, as the host tells it
  ZORISpecObject_var candidate;  // the feature that the search may return for this maker, or null
};

class MakerSearch {
 public:
  MakerSearch(ZORBaseUnknown* element, ZORIBRepAccess& access, bool newer)
      : m_element(element), m_access(access), m_newer(newer) {
    TrevalonFunctionalResultServices::GetFunctionalResult(element, &m_result.Receive(), "");
  }

  // Finds the maker. When lists are given, `features` gets makers of the selection's single faces. For each
  // entry, `indexes` gets the number of a face that this maker has made.
  ZORISpecObject_var Run(ZORListValZORISpecObject_var* features, ZORRawCollint* indexes) const {
    const Maker ownMaker = MakerOf(m_access);
    // The search ends when the host names no feature for the whole selection. Else the single faces are only
    // looked at if this feature can't be the answer, or if their makers are to be listed.
    if (!ownMaker.feature || (ownMaker.candidate && !features)) return ownMaker.candidate;

    ZORListValZORBaseUnknown_var cells, earlierCells;
    m_access.GetInitialCells(cells);
    ZORListValZORISpecObject_var candidates;
    FeatureSet metMakers;
    for (int i = 1; i <= cells.Size(); ++i) {
      const ZORIBRepAccess_var cell(cells[i]);
      const Maker maker = cell ? MakerOf(*cell) : Maker();
      // In the newer way (see MakerOf), a face is skipped when its maker was met before. In the classic way,
      // a face is skipped when one with the same name was met before.
      const bool isNew = m_newer ? maker.feature && metMakers.Add(maker.feature)
                                 : !TrevalonGNServices::AlreadySameLabelInList(cell, earlierCells, FALSE);
      earlierCells.Append(cells[i]);
      if (!isNew || !maker.candidate) continue;
      candidates.Append(maker.candidate);
      if (!features) continue;
      features->Append(maker.candidate);
      indexes->Append(i);
    }
    if (ownMaker.candidate) return ownMaker.candidate;
    if (!m_result) return nullptr;
    candidates.RemoveDuplicates();
    // Of several makers, the first one in the tree is the answer. For a single face without maker, the
    // combining shape may know one.
    if (candidates.Size()) return FirstInTree(m_result, candidates);
    return cells.Size() == 1 ? AskCombiningShape() : nullptr;
  }

 private:
  // Asks the host for the maker of a cell. In the newer way, the host gives the very feature that made the
  // cell, even one inside a specification. In the classic way, it gives what builds this feature, such as the
  // specification.
  Maker MakerOf(ZORIBRepAccess& access) const {
    Maker maker;
    if (!m_newer) {
      access.GetInitialFeature(maker.feature.Receive());
      // When the host knows no single maker, it gives the result on which the cell was selected.
      if (!(maker.feature == m_result)) maker.candidate = maker.feature;
      return maker;
    }
    access.GetInitialFeature_New(maker.feature.Receive());
    ZORIFunctionalSpecification_var specification;
    if (maker.feature) {
      TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(maker.feature,
                                                                          &specification.Receive());
    }
    maker.candidate = specification;
    return maker;
  }

  ZORISpecObject_var AskCombiningShape() const {
    ZORICFS_var cfs;
    TrevalonCFSServices::GetCFS(m_element, &cfs.Receive(), "");
    ZORIFunctionalSpecification_var decoded;
    if (cfs) cfs->DecodeFuncSpec(&m_access, &decoded.Receive());
    return decoded;
  }

  ZORBaseUnknown* const m_element;
  ZORIBRepAccess& m_access;
  const bool m_newer;
  ZORISpecObject_var m_result;
};

}  // namespace

ZORBoolean TrevalonBRepServices::NewAlgoInitialFeature(ZORBaseUnknown* element) {
  if (!element || !TrevalonDynamicFlagsServices::NewInitialFeatureMngtForDebug()) return FALSE;
  for (const ZORFmFunctionalType type :
       {ZORFmFunctionalType_MainFunctionalSetGeom3D, ZORFmFunctionalType_InMainFunctionalSetGeom3D}) {
    if (Says(&TrevalonInternalServices::IsAFunctional, element, type)) return TRUE;
  }
  ZORTrace(ZORTraceKind::Warning, " New InitialFeature algorithm not activable on Old FunctionalBody ");
  return FALSE;
}

HRESULT TrevalonBRepServices::SearchFirstFuncSpec(ZORBaseUnknown* element, ZORIBRepAccess* access,
                                                  ZORISpecObject** specification,
                                                  ZORListValZORISpecObject_var* features,
                                                  ZORRawCollint* indexes) {
  if (specification) *specification = nullptr;
  if (!element || !access || !specification) return E_FAIL;
  const bool wantsLists = features && indexes;
  if (wantsLists) {
    features->RemoveAll();
    indexes->RemoveAll();
  }
  ZORISpecObject_var foundSpecification;
  InHostFrame([&] {
    const bool newer = NewAlgoInitialFeature(element);
    // The cache keeps the specification, but no lists.
    const ZORIFmBRepAccessCache_var cache(newer ? access : nullptr);
    if (cache && !wantsLists) cache->GetCachedFuncSpec(&foundSpecification.Receive());
    if (foundSpecification) return S_OK;
    foundSpecification = MakerSearch(element, *access, newer).Run(wantsLists ? features : nullptr, indexes);
    if (cache && foundSpecification) cache->SetCachedFuncSpec(foundSpecification);
    return S_OK;
  });
  return foundSpecification ? HandOut(foundSpecification, specification) : E_FAIL;
}

// Which functional specification made a selected cell. An edge has several: the first one in the tree counts.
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

// Positions below the body, outermost first; empty for an element that doesn't lie in it. Comparing two such
// places costs far less than listing the tree.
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
  ZORISpecObject_var feature;    // as the host tells it
  ZORISpecObject_var candidate;  // for the answer
};

class Search {
 public:
  Search(ZORBaseUnknown* element, ZORIBRepAccess& access, bool newer)
      : m_element(element), m_access(access), m_newer(newer) {
    TrevalonFunctionalResultServices::GetFunctionalResult(element, &m_result.Receive(), "");
  }

  // Appends each maker and the number of its cell when lists are given; then all cells are looked at.
  ZORISpecObject_var Run(ZORListValZORISpecObject_var* features, ZORRawCollint* indexes) const {
    const Maker own = MakerOf(m_access);
    if (!own.feature || (own.candidate && !features)) return own.candidate;

    ZORListValZORBaseUnknown_var cells, earlier;
    m_access.GetInitialCells(cells);
    ZORListValZORISpecObject_var candidates;
    FeatureSet met;
    for (int i = 1; i <= cells.Size(); ++i) {
      const ZORIBRepAccess_var cell(cells[i]);
      const Maker maker = cell ? MakerOf(*cell) : Maker();
      const bool isNew = m_newer ? maker.feature && met.Add(maker.feature)
                                 : !TrevalonGNServices::AlreadySameLabelInList(cell, earlier, FALSE);
      earlier.Append(cells[i]);
      if (!isNew || !maker.candidate) continue;
      candidates.Append(maker.candidate);
      if (!features) continue;
      features->Append(maker.candidate);
      indexes->Append(i);
    }
    if (own.candidate) return own.candidate;
    if (!m_result) return nullptr;
    candidates.RemoveDuplicates();
    if (candidates.Size()) return FirstInTree(m_result, candidates);
    return cells.Size() == 1 ? AskCombiningShape() : nullptr;
  }

 private:
  // The newer question gives the result that the cell was made on, the classic one its specification.
  Maker MakerOf(ZORIBRepAccess& access) const {
    Maker maker;
    if (!m_newer) {
      access.GetInitialFeature(maker.feature.Receive());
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
  const bool lists = features && indexes;
  if (lists) {
    features->RemoveAll();
    indexes->RemoveAll();
  }
  ZORISpecObject_var found;
  InHostFrame([&] {
    const bool newer = NewAlgoInitialFeature(element);
    const ZORIFmBRepAccessCache_var cache(newer ? access : nullptr);
    if (cache && !lists) cache->GetCachedFuncSpec(&found.Receive());
    if (found) return S_OK;
    found = Search(element, *access, newer).Run(lists ? features : nullptr, indexes);
    if (cache && found) cache->SetCachedFuncSpec(found);
    return S_OK;
  });
  return found ? HandOut(found, specification) : E_FAIL;
}

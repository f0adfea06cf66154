// Pairs the results to connect of an import with those of its source that they were copied from.
#include <map>

#include "ArgumentError.h"
#include "Features.h"
#include "ResultsToConnect.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmIsImportBRep.h"
#include "ZORFmIsImportData.h"
#include "ZORFmManageContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

namespace {

// Finds the source element that an element of the import was copied from. The pieces of the import are listed
// only once.
class SourceElementFinder {
 public:
  SourceElementFinder(ZORBaseUnknown* import, ZORBaseUnknown* source) : m_import(import), m_source(source) {}

  // Finds the source element that `owner` was copied from; null when it isn't found. `owner` is the import,
  // or an element inside it that has results.
  ZORBaseUnknown_var Find(ZORBaseUnknown* owner) {
    if (owner->IsEqual(m_import)) return m_source;
    if (const auto piece = Pieces().find(owner->GetImpl()); piece != Pieces().end()) return piece->second;
    ZORBaseUnknown_var found;
    const unsigned int kinds = ZORFmInternalFuncElemType_ElementaryFuncSpec;
    TrevalonImportEFSServices::GetSourceFuncElem(owner, m_source, kinds, &found.Receive());
    return found;
  }

 private:
  using Map = std::map<const ZORBaseUnknown*, ZORBaseUnknown_var>;

  const Map& Pieces() {
    if (m_pieces) return *m_pieces;
    m_pieces.emplace();
    Features pieces, sources;
    TrevalonElementaryImportServices::GetListOfElementaryImportAndAssociatedSource(m_import, m_source, pieces,
                                                                                   sources);
    for (int i = 1; i <= pieces.Size() && i <= sources.Size(); ++i) {
      if (pieces[i]) m_pieces->emplace(pieces[i]->GetImpl(), sources[i]);
    }
    return *m_pieces;
  }

  ZORBaseUnknown* const m_import;
  ZORBaseUnknown* const m_source;
  std::optional<Map> m_pieces;
};

// Pairs the results through the link of the import. It is no failure when the source lacks a result.
HRESULT PairThroughLink(ZORBaseUnknown* import, Features& sources, Features& targets) {
  ZORISpecObject_var source;
  std::vector<ResultToConnect> results;
  if (Failed(TrevalonMMLServices::GetSourceMML(import, &source.Receive(), FALSE)) || !source ||
      Failed(ReadResultsToConnect(import, ZORFmManageContribution_All, results))) {
    return E_FAIL;
  }
  bool all = true;
  SourceElementFinder sourceOf(import, source);
  for (const auto& [frtc, operand, key, owner] : results) {
    if (!frtc || !key || !owner || operand.IsEmpty()) {
      all = false;
      continue;
    }
    const ZORBaseUnknown_var sourceOwner = sourceOf.Find(owner);
    // A whole body or set has no results to connect of its own.
    if (sourceOwner && owner->IsEqual(import) && !ZORIFunctionalSpecification_var(sourceOwner)) continue;
    ZORISpecObject_var sourceFRTC;
    if (sourceOwner)
      TrevalonFRTCServices::GetFunctionalResultToConnect(sourceOwner, operand, &sourceFRTC.Receive());
    sources.Append(sourceFRTC);
    targets.Append(frtc);
  }
  return all ? S_OK : E_FAIL;
}

// Pairs the results of one piece with those of its source that have the same operand.
bool PairPiece(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORFmIsImportBRep& pairs) {
  std::vector<ResultToConnect> ofSource, ofTarget;
  if (!source || !target || Failed(ReadResultsToConnect(source, ZORFmManageContribution_All, ofSource)) ||
      Failed(ReadResultsToConnect(target, ZORFmManageContribution_All, ofTarget)) || ofSource.empty() ||
      ofTarget.empty()) {
    return false;
  }
  bool all = true;
  for (const ResultToConnect& copy : ofTarget) {
    if (!copy.frtc || copy.operand.IsEmpty()) {
      all = false;
      continue;
    }
    const auto original = std::find_if(ofSource.begin(), ofSource.end(),
                                       [&](const auto& each) { return each.operand == copy.operand; });
    pairs.operandNames->Append(copy.operand);
    pairs.sourceElements->Append(source);
    pairs.targetElements->Append(target);
    pairs.sourceFRTCs->Append(original == ofSource.end() ? nullptr : original->frtc.Get());
    pairs.targetFRTCs->Append(copy.frtc.Get());
  }
  return all;
}

// Pairs the results of all pieces that are listed in `data` with those of their sources.
HRESULT FindPairs(const ZORFmIsImportData& data, ZORFmIsImportBRep& pairs) {
  pairs.operandNames.emplace();
  pairs.sourceElements.emplace();
  pairs.targetElements.emplace();
  pairs.sourceFRTCs.emplace();
  pairs.targetFRTCs.emplace();
  if (!data.elementaryImports || !data.elementarySources ||
      data.elementaryImports->Size() != data.elementarySources->Size()) {
    return E_FAIL;
  }
  bool all = true;
  for (int i = 1; i <= data.elementaryImports->Size(); ++i) {
    if (!PairPiece((*data.elementarySources)[i].Get(), (*data.elementaryImports)[i].Get(), pairs))
      all = false;
  }
  return all ? S_OK : E_FAIL;
}

// Pairs the results while the import is being made. The pairs are found once, and kept in its data.
HRESULT PairThroughData(ZORFmIsImportData& data, Features& sources, Features& targets) {
  if (!data.importBRep) {
    auto pairs = std::make_unique<ZORFmIsImportBRep>();
    if (Failed(FindPairs(data, *pairs))) return E_FAIL;
    data.importBRep = std::move(pairs);
  }
  for (const ZORBaseUnknown_WR& source : *data.importBRep->sourceFRTCs) sources.Append(source);
  for (const ZORBaseUnknown_WR& target : *data.importBRep->targetFRTCs) targets.Append(target);
  return S_OK;
}

}  // namespace

HRESULT TrevalonImportServices::RetrieveAllSourceAndTargetFRTCs(ZORBaseUnknown* import,
                                                                ZORSoftwareConfiguration*, Features& sources,
                                                                Features& targets) {
  if (!import) return ArgumentError();
  ZORFmIsImportData* data = nullptr;
  const HRESULT cached = GetImportDataInCache(import, data);
  if (Failed(cached) || (cached == S_OK && !data)) return E_FAIL;
  // While an import is being made, its data may list its pieces: if all of these and their sources have
  // results, the pairs are found there. Otherwise the link leads to the pairs.
  if (data && Succeeded(PairThroughData(*data, sources, targets))) return S_OK;
  return PairThroughLink(import, sources, targets);
}

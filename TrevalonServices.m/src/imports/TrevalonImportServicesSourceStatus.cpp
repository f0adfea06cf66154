// Whether what an import takes is active in its source, or modified there. Each element of the import keeps
// what it saw last.
#include <algorithm>
#include <functional>
#include <vector>

#include "ArgumentError.h"
#include "ByIdentifier.h"
#include "Features.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "OwnerOfResult.h"
#include "SourceState.h"
#include "TouchContributions.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUpdateServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmIsSourceStatus.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

namespace {

using ImportEFS = TrevalonImportEFSServices;

// An element of an import, and the one of the source that it stands for.
struct Pair {
  ZORBaseUnknown_var imported, source;
};

HRESULT PairThem(const Features& imported, ZORBaseUnknown* source, unsigned int kinds,
                 std::vector<Pair>& pairs) {
  if (!imported.Size()) return S_OK;
  OwnedList<Features> candidates;
  if (Failed(ImportEFS::GetListOfSourceFuncElement(source, candidates.Receive(), kinds))) return E_FAIL;
  if (!candidates.Size()) return S_OK;
  const ByIdentifier sources(*candidates);
  return ForEach(imported, [&](ZORBaseUnknown& element) {
    if (const ZORBaseUnknown_var itsSource = sources.FindSourceOf(&element); itsSource) {
      pairs.push_back({&element, itsSource});
    }
    return S_OK;
  });
}

// Elementary specifications that came along, then the pieces that the import is made of.
HRESULT ListPairs(ZORBaseUnknown* import, ZORBaseUnknown* source, std::vector<Pair>& pairs) {
  const ZORIFunctionalSpecification_var specification(import);
  if (!specification || !source) return S_FALSE;
  OwnedList<Features> elementary, inside;
  specification->GetListOfElementaryFuncSpecs(elementary.Receive());
  TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(import,
                                                                                       inside.Receive());
  const HRESULT first = PairThem(*elementary, source, ZORFmInternalFuncElemType_ElementaryFuncSpec, pairs);
  const HRESULT second = PairThem(
      *inside, source,
      ZORFmInternalFuncElemType_FuncSpec | ZORFmInternalFuncElemType_InternalFunctionalElement, pairs);
  return Failed(first) || Failed(second) ? E_FAIL : S_OK;
}

// A result to connect stands for the specification that makes it.
ZORBaseUnknown_var MakerOf(ZORBaseUnknown* element) {
  const ZORIFunctionalResultToConnect_var frtc(element);
  return frtc ? OwnerOfResult(*frtc) : ZORBaseUnknown_var(element);
}

HRESULT IsInStep(ZORBaseUnknown* element, ZORBaseUnknown* sourceElement, ZORBoolean& synchronized) {
  synchronized = FALSE;
  const ZORBaseUnknown_var source = MakerOf(sourceElement);
  ZORBoolean activity = FALSE, modified = FALSE, unused = FALSE;
  if (!source) return E_FAIL;
  const HRESULT first = ImportEFS::IsSynchronizedSourceEFSActivityStatus(element, source, activity, unused);
  const HRESULT second = ImportEFS::IsSynchronizedSourceEFSModifiedStatus(element, source, modified, unused);
  if (Failed(first) || Failed(second)) return E_FAIL;
  synchronized = activity && modified;
  return first == S_OK ? second : first;
}

// Stores what the source element is like now; a change puts out of date what the import gives to the shape.
HRESULT BringInStep(ZORBaseUnknown* element, ZORBaseUnknown* source, ZORFmIsSourceStatus& status) {
  ZORBoolean activityChanged = FALSE, modifiedChanged = FALSE;
  if (Failed(ImportEFS::SynchronizeSourceEFSActivityStatus(element, source, status.activated,
                                                           activityChanged)) ||
      Failed(
          ImportEFS::SynchronizeSourceEFSModifiedStatus(element, source, status.modified, modifiedChanged))) {
    return E_FAIL;
  }
  if (!activityChanged && !modifiedChanged) return S_OK;
  return Failed(TrevalonImportUpdateServices::TouchAllContributions(element)) ||
                 Failed(TouchContributionsOf(element))
             ? E_FAIL
             : S_OK;
}

}  // namespace

HRESULT TrevalonImportServices::SynchronizeSourceStatus(ZORBaseUnknown* import, ZORSoftwareConfiguration*,
                                                        ZORBaseUnknown* source, ZORFmIsSourceStatus& status) {
  status.Init();
  if (!import) return ArgumentError();
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (Failed(GetImportType(import, type))) return E_FAIL;
  if (!source) return S_OK;
  if (HasActivity(type) && Failed(BringInStep(import, source, status))) return E_FAIL;
  std::vector<Pair> pairs;
  if (Failed(ListPairs(import, source, pairs))) return E_FAIL;
  bool all = true;
  for (const Pair& pair : pairs) {
    ZORFmIsSourceStatus ofPair;
    if (Failed(BringInStep(pair.imported, pair.source, ofPair))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonImportServices::IsSynchronizedSourceStatus(ZORBaseUnknown* import, ZORSoftwareConfiguration*,
                                                           ZORBaseUnknown* source, ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!import) return ArgumentError();
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (Failed(GetImportType(import, type))) return E_FAIL;
  HRESULT code = S_OK;
  if (source && HasActivity(type)) {
    code = IsInStep(import, source, synchronized);
    if (Failed(code) || !synchronized) return code;
  }
  synchronized = TRUE;
  std::vector<Pair> pairs;
  if (source && Failed(ListPairs(import, source, pairs))) return E_FAIL;
  for (const Pair& pair : pairs) {
    if (Failed(IsInStep(pair.imported, pair.source, synchronized))) return E_FAIL;
    if (!synchronized) return code;
  }
  return code;
}

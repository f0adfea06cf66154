// Tells whether the elements that an import takes are active or modified in its source. Each element of the
// import remembers the last answer.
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

// An element of an import, and the element of the source that it was copied from.
struct Pair {
  ZORBaseUnknown_var imported, source;
};

HRESULT PairWithSources(const Features& imported, ZORBaseUnknown* source, unsigned int kinds,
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

// Lists the elementary specifications in the import, then the pieces that it is made of, each with its
// source. Those whose source isn't found are left out.
HRESULT ListPairs(ZORBaseUnknown* import, ZORBaseUnknown* source, std::vector<Pair>& pairs) {
  const ZORIFunctionalSpecification_var specification(import);
  if (!specification || !source) return S_FALSE;
  OwnedList<Features> elementary, inside;
  specification->GetListOfElementaryFuncSpecs(elementary.Receive());
  TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(import,
                                                                                       inside.Receive());
  const HRESULT pairedElementary =
      PairWithSources(*elementary, source, ZORFmInternalFuncElemType_ElementaryFuncSpec, pairs);
  const HRESULT pairedInside = PairWithSources(
      *inside, source,
      ZORFmInternalFuncElemType_FuncSpec | ZORFmInternalFuncElemType_InternalFunctionalElement, pairs);
  return Failed(pairedElementary) || Failed(pairedInside) ? E_FAIL : S_OK;
}

// Returns the specification that makes a result to connect; any other element is returned itself.
ZORBaseUnknown_var MakerOf(ZORBaseUnknown* element) {
  const ZORIFunctionalResultToConnect_var frtc(element);
  return frtc ? OwnerOfResult(*frtc) : ZORBaseUnknown_var(element);
}

// Compares what the element remembers with the state of its source. What it doesn't remember counts as in
// step, and gives S_FALSE.
HRESULT IsStatusInStep(ZORBaseUnknown* element, ZORBaseUnknown* sourceElement, ZORBoolean& synchronized) {
  synchronized = FALSE;
  const ZORBaseUnknown_var source = MakerOf(sourceElement);
  ZORBoolean activityInStep = FALSE, modifiedInStep = FALSE, unused = FALSE;
  if (!source) return E_FAIL;
  const HRESULT askedActivity =
      ImportEFS::IsSynchronizedSourceEFSActivityStatus(element, source, activityInStep, unused);
  const HRESULT askedModified =
      ImportEFS::IsSynchronizedSourceEFSModifiedStatus(element, source, modifiedInStep, unused);
  if (Failed(askedActivity) || Failed(askedModified)) return E_FAIL;
  synchronized = activityInStep && modifiedInStep;
  return askedActivity == S_OK ? askedModified : askedActivity;
}

// Stores in the element whether its source is active and modified. When that may have changed, the
// contributions of the element are marked, too.
HRESULT BringStatusInStep(ZORBaseUnknown* element, ZORBaseUnknown* source, ZORFmIsSourceStatus& status) {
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

// Stores in the elements of the import whether their sources are active and modified. The import itself
// stores the same of its own source, unless the source is a set.
HRESULT TrevalonImportServices::SynchronizeSourceStatus(ZORBaseUnknown* import, ZORSoftwareConfiguration*,
                                                        ZORBaseUnknown* source, ZORFmIsSourceStatus& status) {
  status.Init();
  if (!import) return ArgumentError();
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (Failed(GetImportType(import, type))) return E_FAIL;
  if (!source) return S_OK;
  if (HasActivity(type) && Failed(BringStatusInStep(import, source, status))) return E_FAIL;
  std::vector<Pair> pairs;
  if (Failed(ListPairs(import, source, pairs))) return E_FAIL;
  bool all = true;
  for (const Pair& pair : pairs) {
    ZORFmIsSourceStatus ofPair;
    if (Failed(BringStatusInStep(pair.imported, pair.source, ofPair))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// Whether what the import and its elements remember still holds: that their sources are active or not, and
// modified or not.
HRESULT TrevalonImportServices::IsSynchronizedSourceStatus(ZORBaseUnknown* import, ZORSoftwareConfiguration*,
                                                           ZORBaseUnknown* source, ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!import) return ArgumentError();
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (Failed(GetImportType(import, type))) return E_FAIL;
  HRESULT code = S_OK;
  if (source && HasActivity(type)) {
    code = IsStatusInStep(import, source, synchronized);
    if (Failed(code) || !synchronized) return code;
  }
  synchronized = TRUE;
  std::vector<Pair> pairs;
  if (source && Failed(ListPairs(import, source, pairs))) return E_FAIL;
  for (const Pair& pair : pairs) {
    if (Failed(IsStatusInStep(pair.imported, pair.source, synchronized))) return E_FAIL;
    if (!synchronized) return code;
  }
  return code;
}

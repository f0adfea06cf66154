// Finds the source element that an element of an import was copied from, and the other way round.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "ImportableKind.h"
#include "OwnedList.h"
#include "OwnerOfResult.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMfBRep.h"

namespace {

using Imports = TrevalonImportServices;

// What to look for in the source: an element, or its result for the operand.
struct Wanted {
  ZORUnicodeString operand;                       // empty when the element itself is wanted
  ZORIElementaryFunctionalSpecification_var efs;  // null when the source of the whole import is wanted
};

// Tells what to look for in the source to find the counterpart of an element of the import.
HRESULT DetermineWanted(ZORBaseUnknown* import, ZORBaseUnknown* element, Wanted& wanted) {
  if (const ZORIFunctionalResultToConnect_var frtc(element); frtc) {
    ZORIFunctionalSpecification_var specification;
    if (Failed(frtc->GetFunctionalSpecification(&specification.Receive(), &wanted.efs.Receive())) ||
        (!specification && !wanted.efs)) {
      return E_FAIL;
    }
    return Failed(frtc->GetBucketName(wanted.operand)) ? E_FAIL : S_OK;
  }
  wanted.efs = ZORIElementaryFunctionalSpecification_var(element);
  if (!wanted.efs) return ZORIFunctionalSpecification_var(element) ? S_OK : E_FAIL;
  ZORBoolean hasSeveral = FALSE;
  if (Failed(wanted.efs->IsAMultiOperandsEFS(hasSeveral))) return E_FAIL;
  // Here, an elementary specification with a single operand is traced back only in an import that is made of
  // pieces.
  return hasSeveral || Imports::WithElementaryImport(import) ? S_OK : E_FAIL;
}

// Returns the element itself or, when an operand is given, its result for this operand; null when it has
// none.
ZORBaseUnknown_var GetElementOrResult(const ZORBaseUnknown_var& element, const ZORUnicodeString& operand) {
  if (operand.IsEmpty() || !element) return element;
  ZORISpecObject_var frtc;
  TrevalonFRTCServices::GetFunctionalResultToConnect(element, operand, &frtc.Receive());
  return frtc;
}

// Finds the result that the combining shape of a body or set has for the operand. S_FALSE when there is none.
// Then `found` gets the element for the operand; if the combining shape has no such element, `found` stays as
// it was.
HRESULT FindElementOfShape(const ZORICFS_var& cfs, const ZORUnicodeString& operand,
                           ZORBaseUnknown_var& found) {
  ZORISpecObject_var cfe;
  const HRESULT code = TrevalonCFEServices::GetCFEByName(cfs, operand, &cfe.Receive());
  if (Failed(code) || !cfe) return code;
  found = TrevalonBasicServices::GetResultOut(cfe, TRUE);
  if (found) return S_OK;
  found = cfe;
  return S_FALSE;
}

// Finds the source element that an elementary specification of the import was copied from, or its result.
HRESULT FindElementaryCounterpart(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                  const ZORISpecObject_var& source, const Wanted& wanted,
                                  ZORBaseUnknown_var& found) {
  ZORIElementaryFunctionalSpecification_var copied;
  TrevalonImportEFSServices::GetSourceElementaryFuncSpec(import, configuration, wanted.efs, source,
                                                         &copied.Receive());
  ZORBaseUnknown_var element(copied);
  // The source of a piece may also be a specification, or an element inside one.
  if (!element) {
    const unsigned int kinds = ZORFmInternalFuncElemType_All;
    const HRESULT code =
        TrevalonImportEFSServices::GetSourceFuncElem(wanted.efs, source, kinds, &element.Receive());
    if (Failed(code)) return code;
  }
  found = GetElementOrResult(element, wanted.operand);
  return S_OK;
}

// Finds the result in the import that was copied from the source result for which `isWanted` answers yes.
template <class IsWanted>
ZORBaseUnknown_var FindCopiedResult(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    IsWanted&& isWanted) {
  ZORListValZORBaseUnknown_var sources, targets;
  if (Failed(Imports::RetrieveAllSourceAndTargetFRTCs(import, configuration, sources, targets)) ||
      sources.Size() != targets.Size()) {
    return nullptr;
  }
  for (int position = 1; position <= sources.Size(); ++position) {
    if (sources[position] && isWanted(sources[position])) return targets[position];
  }
  return nullptr;
}

ZORBaseUnknown_var FindResultOwner(const ZORBaseUnknown_var& result) {
  const ZORIFunctionalResultToConnect_var frtc(result);
  return frtc ? OwnerOfResult(*frtc) : nullptr;
}

bool IsImportOf(ZORBaseUnknown* import, ZORBaseUnknown* element) {
  ZORISpecObject_var source;
  TrevalonMMLServices::GetSourceMML(import, &source.Receive(), FALSE);
  return source && source == element;
}

// Lists the elementary specifications of a specification, or those that use an input handle.
HRESULT ListElementaryOf(ZORBaseUnknown* holder, const ZORUnicodeString& operand,
                         OwnedList<ZORListValZORBaseUnknown_var>& candidates) {
  if (const ZORIFmInputHandle_var handle(holder); handle) {
    candidates.Receive() = new ZORListValZORBaseUnknown_var;
    const HRESULT named = handle->GetListOfPointingEFS(operand, *candidates.Get());
    // When no elementary specification uses the handle for this operand, those of all operands are taken: a
    // dress-up may start from the shape of another operand.
    return candidates.Size() ? named : handle->GetListOfPointingEFS(*candidates.Get());
  }
  const ZORIFunctionalSpecification_var specification(holder);
  if (specification) specification->GetListOfElementaryFuncSpecs(candidates.Receive());
  return candidates.Get() ? S_OK : E_FAIL;
}

}  // namespace

// Finds the source of an import, and the combining shapes of both. `known` is the source, if the caller has
// it already. `mode` tells whether a closed document of the source is opened. S_FALSE when the source can't
// be reached.
HRESULT TrevalonImportServices::GetSourceAndTargetCFS(ZORBaseUnknown* import, ZORBaseUnknown* known,
                                                      unsigned char mode, ZORISpecObject** source,
                                                      ZORICFS** sourceCFS, ZORICFS** targetCFS) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  *source = nullptr;
  *sourceCFS = *targetCFS = nullptr;

  ZORISpecObject_var found(known);
  short level = 0;
  if (!known && Succeeded(GetSoftVersion(import, level))) {
    const ZORIMechanicalImportInternal_var old(level < 1 ? import : nullptr);
    if (old) found = old->ImportedFrom();
    if (level >= 1) TrevalonMMLServices::GetSourceMML(import, &found.Receive(), mode);
  }
  if (!found) return S_FALSE;

  ZORICFS_var ofTarget, ofSource;
  ZORUnicodeString type;
  if (Failed(TrevalonCFSServices::GetCFS(import, &ofTarget.Receive(), "")) || !ofTarget ||
      Failed(TrevalonCFSServices::GetCFSType(ofTarget, type))) {
    return E_FAIL;
  }
  // A source may have several combining shapes. Takes the one whose type fits the import's combining shape.
  const HRESULT code = TrevalonCFSServices::GetCFS(found, &ofSource.Receive(), type);
  if (Failed(code)) return code;
  *sourceCFS = ofSource.Detach();
  *targetCFS = ofTarget.Detach();
  return HandOut(found, source);
}

HRESULT TrevalonImportServices::RetrieveSourceElem(ZORBaseUnknown* import,
                                                   ZORSoftwareConfiguration* configuration,
                                                   ZORBaseUnknown* element, ZORBaseUnknown** source,
                                                   ZORBoolean& noCFS, ZORBaseUnknown** visible) {
  noCFS = FALSE;
  if (visible) *visible = nullptr;
  if (!import || !element || !source) return ArgumentError();
  *source = nullptr;
  ZORFmIsImportData* underConstruction = nullptr;
  const HRESULT cached = GetImportDataInCache(import, underConstruction);
  if (Failed(cached)) return E_FAIL;
  // An import with data in its cache is still being made. Its elements can't be traced back yet.
  if (cached == S_OK) return underConstruction ? E_NOTIMPL : E_FAIL;

  ZORISpecObject_var importSource;
  ZORICFS_var sourceCFS, targetCFS;
  if (Failed(GetSourceAndTargetCFS(import, nullptr, 0, &importSource.Receive(), &sourceCFS.Receive(),
                                   &targetCFS.Receive()))) {
    return E_FAIL;
  }
  if (!sourceCFS || !targetCFS) {
    noCFS = TRUE;
    return S_FALSE;
  }
  Wanted wanted;
  ZORFmImportType type{};
  if (Failed(DetermineWanted(import, element, wanted)) || Failed(GetImportType(import, type)) ||
      !IsOfType(importSource, type)) {
    return E_FAIL;
  }

  ZORBaseUnknown_var found;
  HRESULT code = S_OK;
  if (type == ZORFmImportType_FunctionalSpecification) {
    found = GetElementOrResult(importSource, wanted.operand);
  } else if (wanted.efs) {
    code = FindElementaryCounterpart(import, configuration, importSource, wanted, found);
  } else if (wanted.operand.IsEmpty()) {
    found = importSource;
  } else {
    code = FindElementOfShape(sourceCFS, wanted.operand, found);
  }
  if (Failed(code)) return code;
  if (!found) return S_FALSE;
  const HRESULT shown = visible ? TrevalonBasicServices::GetVisibleFeature(found, visible) : S_OK;
  *source = found.Detach();
  return Failed(shown) ? E_FAIL : code;
}

HRESULT TrevalonImportServices::RetrieveTargetElem(ZORBaseUnknown* import,
                                                   ZORSoftwareConfiguration* configuration,
                                                   ZORBaseUnknown* element, ZORBaseUnknown** target) {
  if (!import || !element || !target) return ArgumentError();
  *target = nullptr;
  // Input handles, faces and edges aren't looked for here.
  if (ZORIFmInputHandle_var(element) || ZORIMfBRep_var(element)) return E_NOTIMPL;

  ZORBaseUnknown_var found;
  if (ZORIFunctionalResultToConnect_var(element)) {
    found = FindCopiedResult(import, configuration, [&](const auto& source) { return source == element; });
  } else if (ZORIFunctionalSpecification_var(element) && IsImportOf(import, element)) {
    found = import;
  } else if (ZORIFunctionalSpecification_var(element) || ZORIElementaryFunctionalSpecification_var(element)) {
    found = FindResultOwner(FindCopiedResult(
        import, configuration, [&](const auto& source) { return FindResultOwner(source) == element; }));
  } else if (ZORICFS_var(element)) {
    // Of the two combining shapes, each is the counterpart of the other.
    ZORISpecObject_var source;
    ZORICFS_var sourceCFS, targetCFS;
    GetSourceAndTargetCFS(import, nullptr, 0, &source.Receive(), &sourceCFS.Receive(), &targetCFS.Receive());
    if (sourceCFS && sourceCFS == element) found = targetCFS;
    if (!found && targetCFS && targetCFS == element) found = sourceCFS;
  }
  return found ? HandOut(found, target) : E_FAIL;
}

HRESULT TrevalonImportServices::GetTargetInputContext(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                      ZORBaseUnknown* target, ZORBaseUnknown* context,
                                                      const ZORUnicodeString& operand,
                                                      ZORBaseUnknown** attribute, ZORISpecObject** feature) {
  if (!import || !source || !target || !context || !attribute) return ArgumentError();
  *attribute = nullptr;
  if (feature) *feature = nullptr;
  OwnedList<ZORListValZORBaseUnknown_var> candidates;
  if (!ZORIFmInputHandle_var(target) || Failed(ListElementaryOf(source, operand, candidates))) return E_FAIL;

  // Finds the elementary specification of the source that works on `context`, then its copy in the import:
  // what this copy works on is the counterpart of `context`.
  for (const ZORIElementaryFunctionalSpecification_var efs : candidates) {
    ZORISpecObject_var itsContext;
    if (efs) efs->GetInputContext(&itsContext.Receive());
    if (!itsContext || !(itsContext == context)) continue;
    ZORIElementaryFunctionalSpecification_var copy;
    if (Failed(
            TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(import, efs, &copy.Receive())) ||
        !copy || Failed(TrevalonImportEFSServices::GetEFSInputContextAttribute(copy, attribute))) {
      return E_FAIL;
    }
    if (feature) copy->GetInputContext(feature);
    return S_OK;
  }
  return E_FAIL;
}

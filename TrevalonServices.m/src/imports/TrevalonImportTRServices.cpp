/*
 * Passes the creation and synchronisation of an import's technological results on to the
 * application, through the ZORIFmImportTRMngt interface that an import may have. Both entry points
 * check their arguments, then answer S_OK without a call when the propagation is switched off or
 * the import lacks that interface. Otherwise they convert the source and both combining shapes
 * into a `Source`, and call the application through `CallApplication`, which turns a raised error
 * into a return code. Only creation goes through the pieces as well.
 */
#include "TrevalonImportTRServices.h"

#include "ApplicationTrace.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "ImportTransformations.h"
#include "ImportedPieces.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonElementaryImportServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORICFS.h"
#include "ZORIFmImportTRMngt.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"

namespace {

// The source, its combining shape and that of the import, each as the interface that the application expects.
struct Source {
  // False as soon as one of the three objects lacks the expected interface, as its conversion then
  // leaves a null pointer.
  explicit operator bool() const { return feature && cfs && targetCFS; }

  // Filled by position: `cfs` and `targetCFS` have the same type, so the compiler wouldn't notice
  // if they were swapped.
  ZORISpecObject_var feature;
  ZORICFS_var cfs;
  ZORICFS_var targetCFS;
};

// Calls the application. An error that it raises becomes the host's last error.
template <class Call>
HRESULT CallApplication(ZORBaseUnknown* import, const char* operation, Call&& call) {
  ZORError* raised = nullptr;
  const HRESULT code = InHostFrame(raised, call);
  // Without a raised error the code goes back unchanged, so that S_FALSE still reaches the caller
  // as a warning. A raised error replaces the code, whatever it was.
  if (!raised) return code;
  if (IsTraced("Import") || IsTraced("Error")) {
    TraceRaised(import, operation, *raised);
  }
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, raised);
}

HRESULT CreateTRDataOn(ZORBaseUnknown* import, const Source& source, ZORMathTransformation* transformation,
                       ZORBoolean activated) {
  const ZORIFmImportTRMngt_var management(import);
  // A piece that lacks the interface, or whose source isn't a ZORISpecObject, is passed over and
  // counts as a success.
  if (!management || !source.feature) return S_OK;
  return CallApplication(import, "CreateTRData", [&] {
    return management->CreateTRData(source.feature, source.cfs, source.targetCFS, transformation, activated);
  });
}

}  // namespace

// Lets the application make the technological results of the import and of its pieces.
HRESULT TrevalonImportTRServices::CreateImportTR(ZORBaseUnknown* import, ZORFmIsSelectionImportContext&,
                                                 ZORFmIsImportData& data,
                                                 ZORFmIsTransformationsData& transformations, ZORBoolean) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  // Tested before the conversion below, so that an import without such results doesn't fail
  // because of an unsuitable source.
  if (!TrevalonDynamicFlagsServices::ImportWithTRPropagation() || !ZORIFmImportTRMngt_var(import))
    return S_OK;
  const Source source{data.sourceElement, data.sourceCFS, data.targetCFS};
  if (!source) return E_FAIL;
  const ZORBoolean activated = data.sourceStatus.activated;
  ZORMathTransformation* const transformation = PointerTo(transformations.frtcTransformation);
  const HRESULT createdOwn = CreateTRDataOn(import, source, transformation, activated);
  if (Failed(createdOwn)) return E_FAIL;

  // Each piece of the import gets technological results from its own source.
  if (!TellsPieces(data)) return createdOwn;
  int count = 0;
  if (Failed(TrevalonElementaryImportServices::GetNbElementaryImport(data, count))) return E_FAIL;
  if (!count) return createdOwn;
  bool all = true;
  bool hasWarned = false;
  for (int i = 1; i <= count; ++i) {
    // The two lists run in parallel and count from 1: piece 1 belongs to source 1. The shapes,
    // transformation and activation are those of the whole import.
    const ZORBaseUnknown_var elementary = (*data.elementaryImports)[i];
    const ZORBaseUnknown_var itsSource = (*data.elementarySources)[i];
    const HRESULT code =
        elementary && itsSource
            ? CreateTRDataOn(elementary, {itsSource, source.cfs, source.targetCFS}, transformation, activated)
            : E_FAIL;
    // A failed or missing piece doesn't end the loop, so the later ones still get their results.
    // Codes S_OK, S_FALSE, E_FAIL give E_FAIL in the end; S_OK, S_FALSE give S_FALSE.
    all = all && Succeeded(code);
    hasWarned = hasWarned || code == S_FALSE;
  }
  if (!all) return E_FAIL;
  return hasWarned ? S_FALSE : S_OK;
}

// `flags` goes to the application as it is, and the application's code comes back unchanged unless
// an error was raised.
HRESULT TrevalonImportTRServices::SynchronizeImportTR(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                      ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
                                                      ZORFmIsTransformationsData& transformations,
                                                      unsigned char flags, const ZORFmIsSourceStatus&) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  const ZORIFmImportTRMngt_var management(import);
  if (!TrevalonDynamicFlagsServices::ImportWithTRPropagation() || !management) return S_OK;
  const Source from{source, sourceCFS, targetCFS};
  if (!from) return E_FAIL;
  return CallApplication(import, "SynchronizeTRData", [&] {
    return management->SynchronizeTRData(from.feature, from.cfs, from.targetCFS,
                                         PointerTo(transformations.frtcTransformation), flags);
  });
}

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

// The source as applications take it.
struct Source {
  explicit operator bool() const { return feature && cfs && targetCFS; }

  ZORISpecObject_var feature;
  ZORICFS_var cfs;
  ZORICFS_var targetCFS;
};

// An error that the application raises becomes the host's last one.
template <class Call>
HRESULT Ask(ZORBaseUnknown* import, const char* operation, Call&& call) {
  ZORError* raised = nullptr;
  const HRESULT code = InHostFrame(raised, call);
  if (!raised) return code;
  if (IsTraced("Import") || IsTraced("Error")) {
    TraceRaised(import, operation, *raised);
  }
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, raised);
}

HRESULT CreateOn(ZORBaseUnknown* import, const Source& source, ZORMathTransformation* transformation,
                 ZORBoolean activated) {
  const ZORIFmImportTRMngt_var management(import);
  if (!management || !source.feature) return S_OK;
  return Ask(import, "CreateTRData", [&] {
    return management->CreateTRData(source.feature, source.cfs, source.targetCFS, transformation, activated);
  });
}

}  // namespace

HRESULT TrevalonImportTRServices::CreateImportTR(ZORBaseUnknown* import, ZORFmIsSelectionImportContext&,
                                                 ZORFmIsImportData& data,
                                                 ZORFmIsTransformationsData& transformations, ZORBoolean) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  if (!TrevalonDynamicFlagsServices::ImportWithTRPropagation() || !ZORIFmImportTRMngt_var(import))
    return S_OK;
  const Source source{data.sourceElement, data.sourceCFS, data.targetCFS};
  if (!source) return E_FAIL;
  const ZORBoolean activated = data.sourceStatus.activated;
  ZORMathTransformation* const transformation = PointerTo(transformations.frtcTransformation);
  const HRESULT own = CreateOn(import, source, transformation, activated);
  if (Failed(own)) return E_FAIL;

  if (!TellsPieces(data)) return own;
  int count = 0;
  if (Failed(TrevalonElementaryImportServices::GetNbElementaryImport(data, count))) return E_FAIL;
  if (!count) return own;
  bool all = true;
  bool hasWarned = false;
  for (int i = 1; i <= count; ++i) {
    const ZORBaseUnknown_var elementary = (*data.elementaryImports)[i];
    const ZORBaseUnknown_var itsSource = (*data.elementarySources)[i];
    const HRESULT code =
        elementary && itsSource
            ? CreateOn(elementary, {itsSource, source.cfs, source.targetCFS}, transformation, activated)
            : E_FAIL;
    all = all && Succeeded(code);
    hasWarned = hasWarned || code == S_FALSE;
  }
  if (!all) return E_FAIL;
  return hasWarned ? S_FALSE : S_OK;
}

HRESULT TrevalonImportTRServices::SynchronizeImportTR(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                      ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
                                                      ZORFmIsTransformationsData& transformations,
                                                      unsigned char flags, const ZORFmIsSourceStatus&) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  const ZORIFmImportTRMngt_var management(import);
  if (!TrevalonDynamicFlagsServices::ImportWithTRPropagation() || !management) return S_OK;
  const Source from{source, sourceCFS, targetCFS};
  if (!from) return E_FAIL;
  return Ask(import, "SynchronizeTRData", [&] {
    return management->SynchronizeTRData(from.feature, from.cfs, from.targetCFS,
                                         PointerTo(transformations.frtcTransformation), flags);
  });
}

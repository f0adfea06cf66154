// The update of an import: brings the import in line with its source.
#include "CopiedLink.h"
#include "SourceState.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORAllShown.h"
#include "ZOREBuildFmAdpt.h"
#include "ZORExtension.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIMfSynchroFailureReportMng.h"
#include "ZORISpecObject.h"
#include "ZORMbiBuildType.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"

namespace {

// Reports an import whose source, in the same part, was deleted. The link has gone with the source, only the
// link's type is left; from then on the import keeps its last result. A pasted import that is still to get
// its link isn't reported.
void ReportLostSource(ZORBaseUnknown* import) {
  if (!TrevalonMMLServices::HasMMLTypeLinkAttribute(import, TRUE) || CopiedLink::IsExpected(import)) return;
  const ZORIMfSynchroFailureReportMng_var report(TrevalonDocumentServices::GetPart(import));
  ZORError* const error = TrevalonErrorServices::CreateErrSynchroMissingReference(import);
  if (report) report->AddFailure(ZORISpecObject_var(import), error->GetNLSMessage());
  error->Flush();
  TrevalonMMLServices::RazMMLTypeLink(import);
}

HRESULT BringInLineWithSource(ZORBaseUnknown* import) {
  ZORBoolean isImport = FALSE, linkedOutside = FALSE;
  if (Failed(TrevalonImportServices::IsImport(import, FALSE, isImport)) ||
      Failed(TrevalonImportServices::IsImport(import, TRUE, linkedOutside))) {
    return E_FAIL;
  }
  if (!isImport) {
    ReportLostSource(import);
    return S_OK;
  }
  if (!linkedOutside) return TrevalonImportServices::SynchronizeMonoPartImport(import);
  ZORISpecObject_var source;
  TrevalonMMLServices::GetSourceMML(import, &source.Receive(), FALSE);
  if (!source && IsSourceClosed(import)) return S_OK;
  const HRESULT followed = TrevalonImportServices::Synchronize(import, FALSE);
  // When the failure isn't kept as an update error, the update succeeds all the same, and the designer reads
  // in the report what went wrong.
  return Failed(followed) && !ZORMbiErrorServices::HasUpdateError(import, FALSE) ? S_OK : followed;
}

}  // namespace

class ZOREBuildImportFuncSpec : public ZORExtension<ZOREBuildImportFuncSpec, ZOREBuildFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var**) override {
    error = nullptr;
    if (!configuration) return E_INVALIDARG;
    // For those who import from a functional body, the body is built as if nothing in it were hidden. In such
    // a build, this import just gives what it took over last.
    if (ZORAllShown::IsBuilding()) return S_OK;
    HRESULT code = TrevalonImportServices::ManageAlgorithmConfigurationIfNecessary(this, configuration);
    try {
      if (Succeeded(code)) code = BringInLineWithSource(this);
    } catch (ZORError* raised) {
      // An update error already tells which feature has failed.
      if (ZORMbiErrorServices::CastToZORMfErrUpdate(raised)) throw;
      error = CreateUpdateError(raised, nullptr);
      raised->Flush();
      return E_FAIL;
    }
    ManageUpdateError(code, error, nullptr, nullptr);
    return code;
  }

  HRESULT CheckAlgorithmConfiguration(ZORError** error) override {
    if (error) *error = nullptr;
    const ZORIFmUpgradeMngt_var upgrade(this);
    return upgrade ? upgrade->CheckAlgorithmConfiguration(error) : S_OK;
  }
};

ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildImportFuncSpec)

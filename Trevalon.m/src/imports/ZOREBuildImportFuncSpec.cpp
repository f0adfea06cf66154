// The update of an import: nothing is computed anew, it is brought in line with its source, or moved.
#include "SourceState.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUpdateServices.h"
#include "ZOREBuildFmAdpt.h"
#include "ZORExtension.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORMbiBuildType.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"

namespace {

constexpr int NoImport = 2, Active = 0, OutOfStep = 0;

// A switched off link keeps the import as it is.
HRESULT MustFollow(ZORBaseUnknown* import, bool linkedOutside, bool& must) {
  if (!linkedOutside) {
    ZORBoolean inStep = FALSE, second = FALSE;
    const HRESULT asked = TrevalonImportServices::IsResultSynchronized(import, inStep, second);
    must = Succeeded(asked) && !inStep;
    return asked;
  }
  int broken = 0, activity = 2, state = 2;
  if (Failed(TrevalonImportInterfaceServices::BreakLinkStatus(import, broken)) ||
      Failed(TrevalonImportServices::ActivateStatus(import, activity)) ||
      Failed(TrevalonImportServices::SynchronizeStatus(import, state))) {
    return E_FAIL;
  }
  must = broken != NoImport && activity == Active && state == OutOfStep;
  return S_OK;
}

HRESULT Follow(ZORBaseUnknown* import, bool linkedOutside) {
  if (!linkedOutside) return TrevalonImportServices::SynchronizeMonoPartImport(import);
  const HRESULT followed = TrevalonImportServices::Synchronize(import, FALSE);
  // Without update error the last result stands, and the designer reads the failure in the report.
  return Failed(followed) && !ZORMbiErrorServices::HasUpdateError(import, FALSE) ? S_OK : followed;
}

HRESULT FollowOrMove(ZORBaseUnknown* import) {
  ZORBoolean isImport = FALSE, linkedOutside = FALSE, isMoved = FALSE;
  if (Failed(TrevalonImportServices::IsImport(import, FALSE, isImport)) ||
      Failed(TrevalonImportServices::IsImport(import, TRUE, linkedOutside))) {
    return E_FAIL;
  }
  if (linkedOutside && IsSourceClosed(import)) return S_OK;
  bool must = false;
  if (isImport && Failed(MustFollow(import, linkedOutside, must))) return E_FAIL;
  if (must) return Follow(import, linkedOutside);
  if (Failed(TrevalonImportMoveServices::IsMoved(import, isMoved))) return E_FAIL;
  return isMoved ? TrevalonImportMoveServices::Move(import) : S_OK;
}

}  // namespace

class ZOREBuildImportFuncSpec : public ZORExtension<ZOREBuildImportFuncSpec, ZOREBuildFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var**) override {
    error = nullptr;
    if (!configuration) return E_INVALIDARG;
    HRESULT code = TrevalonImportServices::ManageAlgorithmConfigurationIfNecessary(this, configuration);
    try {
      if (Succeeded(code)) code = FollowOrMove(this);
    } catch (ZORError* raised) {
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

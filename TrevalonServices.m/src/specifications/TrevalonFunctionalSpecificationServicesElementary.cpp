// Makes and removes elementary specifications with their results to connect.
#include "Answers.h"
#include "ArgumentError.h"
#include "MadeFeature.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"

class ZORIFmImportMngt;
class ZORIFunctionalDressupSpecification;

namespace {

struct EFSOwner {
  ZORBaseUnknown_var specification;
  bool isDressup = false;
  bool isImport = false;
};

// Finds the specification that is to hold a new elementary one. Usually this is the object itself. But for an
// elementary import that has no class for ZORIFmImportMngt, it is the import around the object.
EFSOwner OwnerBehind(ZORBaseUnknown* object) {
  if (Answers(object, ZORInterfaceId<ZORIFunctionalDressupSpecification>)) return {object, true, false};
  if (Answers(object, ZORInterfaceId<ZORIFmImportMngt>)) return {object, false, true};
  if (ZORIFunctionalSpecification_var(object)) return {object, false, false};
  ZORBoolean isElementaryImport = FALSE;
  ZORBaseUnknown_var import;
  TrevalonElementaryImportServices::IsAElementaryImport(object, isElementaryImport, &import.Receive());
  return {import, false, true};
}

HRESULT AddResultToConnect(const ZORISpecObject_var& efs) {
  ZORBaseUnknown_var frtc;
  TrevalonFRTCInternalServices::CreateFunctionalResultToConnect(
      efs, "TrevalonFeatures.feat", "DressupFunctionalSolidToConnect", "", TRUE, "", &frtc.Receive());
  return frtc ? TrevalonEFSInternalServices::SetElementaryFuncSpecFRTC(efs, ZORISpecObject_var(frtc))
              : E_FAIL;
}

HRESULT CopyOwnerStatus(const ZORISpecObject_var& efs, ZORBaseUnknown* owner) {
  ZORBoolean isActive = TRUE, isGhost = FALSE;
  if (Failed(TrevalonActivityServices::IsActive(owner, isActive, ZORMbiActivity_Default)) ||
      Failed(TrevalonActivityServices::SwapActivity(efs, isActive)) ||
      Failed(TrevalonBasicServices::IsGhost(owner, isGhost))) {
    return E_FAIL;
  }
  return TrevalonBasicServices::SwapGhostStatus(efs, isGhost);
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationServices::CreateElementaryFuncSpecAndFRTC(
    ZORBaseUnknown* owner, const ZORUnicodeString& operand, const ZORUnicodeString& catalog,
    const ZORUnicodeString& startup, const ZORUnicodeString& clientId,
    ZORIElementaryFunctionalSpecification** efs) {
  if (!owner || !efs) return ArgumentError();
  *efs = nullptr;
  const EFSOwner found = OwnerBehind(owner);
  if (!found.specification) return E_FAIL;

  // A dress-up depends on its elementary specifications. Those of an import keep an algorithm configuration.
  ZORBaseUnknown_var created;
  const HRESULT code = TrevalonEFSInternalServices::CreateElementaryFuncSpec(
      found.specification, operand, found.isDressup, found.isImport, catalog, startup, clientId,
      &created.Receive());
  MadeFeature made{ZORISpecObject_var(created)};
  if (Failed(code) || !made.Get() || Failed(AddResultToConnect(made.Get())) ||
      Failed(CopyOwnerStatus(made.Get(), found.specification))) {
    return E_FAIL;
  }
  ZORIElementaryFunctionalSpecification_var madeEFS(created);
  if (!madeEFS) return E_FAIL;
  made.Keep();
  return HandOut(madeEFS, efs);
}

HRESULT TrevalonFunctionalSpecificationServices::RemoveElementaryFuncSpecAndFRTC(
    ZORBaseUnknown* owner, ZORIElementaryFunctionalSpecification* efs) {
  if (!owner || !efs) return ArgumentError();
  return TrevalonEFSInternalServices::RemoveElementaryFuncSpec(owner, efs);
}

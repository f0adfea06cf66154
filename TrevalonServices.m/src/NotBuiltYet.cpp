// Operations that others already call, but that aren't built yet: they say so, and find nothing. Whoever
// builds one takes it out here.

#include "TrevalonActivityServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "TrevalonServices.h"
#include "ZOREBuildFunctionalSubResultAdpt.h"
#include "ZOREBuildQORGeomContributionAdpt.h"
#include "ZOREFmGhostStatusFuncSpecAdpt.h"
#include "ZOREFunctionalSpecificationAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"

ZORBoolean TrevalonImportInterfaceServices::IsImportIGFF(ZORBaseUnknown*) { return FALSE; }

HRESULT TrevalonImportServices::IsImport(ZORBaseUnknown*, const IID&, ZORBoolean, ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsInputLinkMode(ZORBaseUnknown*, const ZORFmInputLinkMode&,
                                                ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::FunctionalImportAuthorizedByAppli(ZORBaseUnknown*, ZORBoolean& authorized,
                                                                  ZORError** error) {
  authorized = FALSE;
  if (error) *error = nullptr;
  return E_NOTIMPL;
}

ZORBoolean TrevalonMMLServices::HasMML(ZORBaseUnknown*) { return FALSE; }

HRESULT TrevalonActivityServices::SwapActivity(ZORBaseUnknown*, ZORBoolean, unsigned int) {
  return E_NOTIMPL;
}

HRESULT TrevalonBaseUIServices::SendAppendNotification(ZORBaseUnknown*, ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonBaseUIServices::RedrawNode(ZORBaseUnknown*) { return E_NOTIMPL; }

HRESULT TrevalonCFEServices::IsInternalCFE(ZORBaseUnknown*, ZORBoolean& isInternal,
                                           ZORIFunctionalSpecification** specification) {
  isInternal = FALSE;
  if (specification) *specification = nullptr;
  return E_NOTIMPL;
}

HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecFRTC(ZORBaseUnknown*, ZORISpecObject** frtc) {
  *frtc = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecFRTCAttrKey(ZORBaseUnknown*,
                                                                      ZORISpecAttrKey** key) {
  *key = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(ZORBaseUnknown*,
                                                                      ZORUnicodeString& operand) {
  operand = "";
  return E_NOTIMPL;
}
HRESULT TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(ZORBaseUnknown*,
                                                                  ZORListValZORBaseUnknown_var*& list) {
  list = nullptr;
  return E_NOTIMPL;
}

HRESULT TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(
    ZORBaseUnknown*, ZORIFunctionalSpecification** specification,
    ZORIElementaryFunctionalSpecification** efs) {
  *specification = nullptr;
  if (efs) *efs = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonFunctionalSpecificationServices::GetEFSStatus(ZORBaseUnknown*, unsigned int& status) {
  status = 0;
  return E_NOTIMPL;
}

HRESULT TrevalonServices::GetOperandName(ZORBaseUnknown*, ZORUnicodeString& operand, ZORBaseUnknown**) {
  operand = "";
  return E_NOTIMPL;
}

HRESULT TrevalonBasicServices::GetCurrentFeature(ZORBaseUnknown*, ZORISpecObject** feature) {
  *feature = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonBasicServices::SetCurrentFeature(ZORBaseUnknown*, ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonBasicServices::InsertInProceduralView(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean,
                                                      ZORBoolean, ZORBoolean, ZORMbiPositionForInsertion) {
  return E_NOTIMPL;
}

HRESULT TrevalonCFSServices::IsInCFS(ZORBaseUnknown*, ZORBoolean& answer, ZORICFS*) {
  answer = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonCFSServices::GetCFSResult(ZORBaseUnknown*, ZORI3DGeometricalElement** result,
                                          const ZORUnicodeString&) {
  *result = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREBuildQORGeomContributionAdpt::InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration*,
                                                        ZORMfErrUpdate*& error,
                                                        ZORListValZORBaseUnknown_var**) {
  error = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREBuildFunctionalSubResultAdpt::InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration*,
                                                        ZORMfErrUpdate*& error,
                                                        ZORListValZORBaseUnknown_var**) {
  error = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREFmGhostStatusFmAdpt::SetGhostStatus0(ZORBaseUnknown*, ZORBoolean, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT ZOREFmGhostStatusFuncSpecAdpt::SetGhostStatus(ZORBoolean) { return E_NOTIMPL; }
HRESULT ZOREFmGhostStatusFuncSpecAdpt::ManageGhostModification0(ZORBaseUnknown*, ZORBoolean) {
  return E_NOTIMPL;
}

HRESULT TrevalonCFSServices::GetCFSVersion(ZORBaseUnknown*, int&, ZORICFS** cfs, const ZORUnicodeString&) {
  if (cfs) *cfs = nullptr;
  return E_NOTIMPL;
}

HRESULT TrevalonFunctionalBodyServices::GetFunctionalBody(ZORBaseUnknown*, ZORIFunctionalBody** body) {
  *body = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonFunctionalBodyServices::GetMainFunctionalSet(ZORBaseUnknown*, ZORISpecObject** mainSet,
                                                             const ZORFmResultType&) {
  *mainSet = nullptr;
  return E_NOTIMPL;
}

HRESULT TrevalonBuildServices::InitializeFastRunContext(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*, const ZORMbiBuildType&, const unsigned int&,
    const unsigned int&, ZORContextForFastRun*, const ZORListValZORBaseUnknown_var&,
    const ZORListValZORISpecAttrKey_var&, ZORUnicodeString& message, ZORIFmUpdateContext** oldContext) {
  message = "";
  if (oldContext) *oldContext = nullptr;
  return E_NOTIMPL;
}

HRESULT TrevalonContributionServices::HasContributionInInternalCFE(ZORBaseUnknown*, ZORBoolean& has) {
  has = FALSE;
  return E_NOTIMPL;
}

HRESULT TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(
    ZORBaseUnknown*, ZORListValZORBaseUnknown_var*& list) {
  list = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnectsToImport(
    ZORICFS*, ZORListValZORISpecObject_var&, ZORListValZORUnicodeString&, ZORListValZORISpecAttrKey_var&,
    ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllExposedAttrKeys(ZORListValZORISpecAttrKey_var&,
                                                                          ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllExternalFuncBodyAttrKeys(
    ZORListValZORISpecAttrKey_var&, ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ManageFunctionalSubResult(const ZORUnicodeString&,
                                                                              ZORIFunctionalSubResult*) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ManageSubResultLink(const ZORUnicodeString&,
                                                                        ZORIFunctionalSubResult*,
                                                                        ZORISpecAttrKey*) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::WithInternalCFE(ZORBoolean& with) const {
  with = FALSE;
  return E_NOTIMPL;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertScopeIdToOmxAny(const unsigned int&, ZOROmxAny&) {
  return E_NOTIMPL;
}
HRESULT TrevalonOmxAnyBasicServices::SetOmxAny(const ZORUnicodeString&, const ZOROmxAny&, ZOROmxAny&) {
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationAdpt::GetFunctionalBody(ZORIFunctionalBody** body) {
  if (body) *body = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::ManageAllContributions() { return E_NOTIMPL; }
HRESULT ZOREFunctionalSpecificationAdpt::AddFunctionalResultToConnect(ZORBaseUnknown*, ZORBoolean,
                                                                      const ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::AddFunctionalResultToConnect(const ZORUnicodeString&,
                                                                      const ZORUnicodeString&,
                                                                      ZORBaseUnknown** frtc, ZORBoolean,
                                                                      const ZORUnicodeString&) {
  if (frtc) *frtc = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::AddFunctionalResultToConnect(ResultType, ZORBaseUnknown** frtc,
                                                                      ZORBoolean, const ZORUnicodeString&) {
  if (frtc) *frtc = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::RemoveFunctionalResultToConnect(ZORBaseUnknown*,
                                                                         const ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::AddElement(ZORISpecObject*) { return E_NOTIMPL; }
HRESULT ZOREFunctionalSpecificationAdpt::RemoveElement(ZORISpecObject*, ZORISpecObject*,
                                                       ZORMbiPositionForInsertion) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::IsElementValidForAggregation(ZORISpecObject*,
                                                                      ZORBoolean& valid) const {
  valid = FALSE;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::CreateElementaryFuncSpec(
    const ZORUnicodeString&, const ZORUnicodeString&, const ZORUnicodeString&,
    ZORIElementaryFunctionalSpecification** efs) {
  if (efs) *efs = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::DeleteElementaryFuncSpec(ZORIElementaryFunctionalSpecification*) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) {
  efs = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::CreateInputHandle(const ZORUnicodeString&, const ZORUnicodeString&,
                                                           ZORIFmInputHandle** handle) {
  if (handle) *handle = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::DeleteInputHandle(ZORIFmInputHandle*) { return E_NOTIMPL; }
HRESULT ZOREFunctionalSpecificationAdpt::GetListOfInputHandles(ZORListValZORBaseUnknown_var*& handles) {
  handles = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GenerateAllFunctionalSubResult(unsigned int) { return E_NOTIMPL; }
HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(const ZORUnicodeString&, ZORBaseUnknown*,
                                                                     ZORMbiPositionForInsertion,
                                                                     const ZORUnicodeString&,
                                                                     const ZORUnicodeString&,
                                                                     ZORIFunctionalSubResult** result) {
  if (result) *result = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(const ZORUnicodeString&,
                                                                     const ZORUnicodeString&,
                                                                     const ZORUnicodeString&,
                                                                     ZORIFunctionalSubResult** result) {
  if (result) *result = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(const ZORUnicodeString&, ZORBaseUnknown*,
                                                                     ZORMbiPositionForInsertion,
                                                                     ZORIFunctionalSubResult** result) {
  if (result) *result = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(const ZORUnicodeString&,
                                                                     ZORIFunctionalSubResult** result) {
  if (result) *result = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GetListOfFunctionalSubResults(const ZORListValZORUnicodeString&,
                                                                       ZORListValZORBaseUnknown_var&) const {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::GetListOfInternalFunctionalElements(
    ZORListValZORBaseUnknown_var*& elements) {
  elements = nullptr;
  return E_NOTIMPL;
}
HRESULT ZOREFunctionalSpecificationAdpt::ForceLockInitEmptyCFS() { return E_NOTIMPL; }
HRESULT ZOREFunctionalSpecificationAdpt::ForceLockManageContributions() { return E_NOTIMPL; }
HRESULT ZOREFunctionalSpecificationAdpt::ForceLockChangeBehavior() { return E_NOTIMPL; }

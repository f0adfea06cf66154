#include "ZOREBuildElementaryFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonInternalServices.h"
#include "ZORBody.h"
#include "ZORFmFRTCStatus.h"
#include "ZORICFS.h"
#include "ZORICFSTemplate.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMfErrUpdate.h"
#include "ZORMfKeyNone.h"

namespace {

// Refuses a dress-up that has no solid to start from. The first dress-up starts from the boolean operation
// that the author of the combining shape has put into the element for dress-ups: the error tells that this
// operation is missing.
HRESULT RefuseWithoutContext(ZORBaseUnknown* efs) {
  ZORUnicodeString path, operand;
  const ZORICFSTemplate_var shape(CombiningShapeOf(efs));
  if (!shape || Failed(shape->GetTemplateFilePath(path))) return ArgumentError();
  TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(efs, operand);
  auto* const error = new ZORMbiInputError("NothingToDress", "Trevalon");
  error->SetNLSParameters(2, path, operand);
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
}

}  // namespace

unsigned int ZOREBuildElementaryFuncSpecAdpt::BuildBehavior() {
  return ZORMbiBuildBehavior_WithVGXTransaction | ZORMbiBuildBehavior_Interrupt;
}

// --- What belongs to the functional specification ---

HRESULT ZOREBuildElementaryFuncSpecAdpt::GetFunctionalSpecification(
    ZORIFunctionalSpecification** specification) const {
  if (!specification) return ArgumentError();
  return TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(GetImpl(), specification);
}

// The designer sees errors on the functional specification that owns this elementary one.
ZORMfErrUpdate* ZOREBuildElementaryFuncSpecAdpt::CreateUpdateError(ZORError* error,
                                                                   ZORListValZORBaseUnknown_var* features) {
  ZORIFunctionalSpecification_var owner;
  if (Failed(GetFunctionalSpecification(&owner.Receive())) || !owner) return nullptr;
  return ZORMbiErrorServices::CreateUpdateError(owner, error, ZORMbiErrorMngtType_New, features);
}

void ZOREBuildElementaryFuncSpecAdpt::RazUpdateError() {
  ZORIFunctionalSpecification_var owner;
  if (Succeeded(GetFunctionalSpecification(&owner.Receive())) && owner) {
    ZORMbiErrorServices::RazUpdateError(owner);
  }
}

HRESULT ZOREBuildElementaryFuncSpecAdpt::GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) {
  return feature ? TrevalonInternalServices::GetFeatureWithConfigAttribute(this, feature) : ArgumentError();
}

HRESULT ZOREBuildElementaryFuncSpecAdpt::CheckAlgorithmConfiguration(ZORError** error) {
  // Ends an upgrade of the algorithms, if one was started.
  using Configuration = TrevalonAlgoConfigInternalServices;
  if (error) *error = nullptr;
  ZORBaseUnknown_var carrier;
  ZORBoolean isUpgrading = FALSE;
  if (Failed(GetFeatureWithConfigAttribute(&carrier.Receive())) || !carrier ||
      Failed(Configuration::IsStartedUpgradeAlgorithmConfiguration(this, isUpgrading, carrier))) {
    return E_FAIL;
  }
  return isUpgrading ? Configuration::AfterUpgradeAlgorithmConfiguration(this, carrier) : S_OK;
}

// --- What the result is made from ---

// Lists what the result is made from. The input context, which is the solid to work on, comes last.
HRESULT ZOREBuildElementaryFuncSpecAdpt::GetFRTCContextForReport(ZORBaseUnknown* frtc,
                                                                 const ZORMbiBuildType& type,
                                                                 ZORListValZORBaseUnknown_var& inputs,
                                                                 ZORListValZORUnicodeString& keys,
                                                                 ZORRawCollint& flags) {
  if (!frtc) return ArgumentError();
  const HRESULT added = AddContextForReport(frtc, type, inputs, keys, flags);
  if (Failed(added)) return E_FAIL;
  unsigned int status = 0;
  TrevalonFunctionalSpecificationServices::GetEFSStatus(this, status);
  if (HasAny(status, ZORFmFRTCStatus_IsSourceDeactivated | ZORFmFRTCStatus_IsModified)) {
    // The edges to dress may be missing, as the shapes that have them may be off or replaced, too. With
    // S_FALSE the result stays as it is.
    return S_FALSE;
  }

  const ZORIElementaryFunctionalSpecification_var efs(this);
  ZORISpecObject_var context;
  if (!efs || Failed(efs->GetInputContext(&context.Receive())) || !context) return S_OK;
  ZORBody_var body;
  TrevalonGNServices::GetBody(context, body);
  if (!body) {
    // There is no solid to dress any more. The result must go, too: else the last dressed solid would stay.
    TrevalonGNServices::DeleteScope(frtc);
    return added == S_OK ? S_FALSE : added;
  }
  inputs.Append(context);
  keys.Append(MfKeyNone);
  flags.Append(1);
  return S_OK;
}

HRESULT ZOREBuildElementaryFuncSpecAdpt::AddContextForReport(ZORBaseUnknown* frtc,
                                                             const ZORMbiBuildType& type,
                                                             ZORListValZORBaseUnknown_var& inputs,
                                                             ZORListValZORUnicodeString& keys,
                                                             ZORRawCollint& flags) {
  if (!frtc) return ArgumentError();
  flags.RemoveAll();
  return AddBRepContextForReport(frtc, type, inputs, keys);
}

HRESULT ZOREBuildElementaryFuncSpecAdpt::AddBRepContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                                                 ZORListValZORBaseUnknown_var&,
                                                                 ZORListValZORUnicodeString&) {
  return frtc ? S_OK : ArgumentError();
}

HRESULT ZOREBuildElementaryFuncSpecAdpt::GetInputHandle(ZORIFmInputHandle** handle) const {
  return handle ? TrevalonEFSInternalServices::GetEFSInputHandle(GetImpl(), handle) : ArgumentError();
}

HRESULT ZOREBuildElementaryFuncSpecAdpt::GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const {
  return TrevalonEFSInternalServices::GetEFSListOfInputBreps(GetImpl(), breps);
}

HRESULT ZOREBuildElementaryFuncSpecAdpt::GetInputContextBody(const ZORListValZORBaseUnknown_var& inputs,
                                                             const ZORListValZORBaseUnknown_var& bodies,
                                                             ZORBody_var& body) const {
  body = nullptr;
  if (!inputs.Size()) return RefuseWithoutContext(GetImpl());
  if (inputs.Size() != bodies.Size()) return E_FAIL;
  // If there is an input context, GetFRTCContextForReport has appended it as the last input.
  body = bodies[bodies.Size()];
  const ZORBaseUnknown_var& context = inputs[inputs.Size()];
  return body && context && TrevalonGeometryServices::CheckValidBody(body, context, -1) ? S_OK : E_FAIL;
}

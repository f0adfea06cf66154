// Finds the functional body that will receive an element, or makes one.
#include <utility>

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "StepOutcome.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

namespace {

using Bodies = TrevalonFunctionalBodyServices;
using Errors = TrevalonErrorObjServices;

bool MayCreate(ZORFmCreationMode mode) {
  return mode == ZORFmCreationMode_RetrieveOrCreate || mode == ZORFmCreationMode_Create;
}

// What a caller tells about the functional body that it needs.
struct BodyRequest {
  ZORBaseUnknown* context;
  ZORBaseUnknown* source;
  unsigned int status;
  ZORFmCreationMode mode;
  ZORUnicodeString* catalog;
  ZORUnicodeString* type;
  ZORUnicodeString* clientId;
  ZORFMActionContext action;
};

// Makes a new functional body. Its combining shape is of the type that the caller names or, without one, of
// the type that suits the source.
HRESULT AddNewBody(const BodyRequest& request, ZORBaseUnknown* tool, ZORIFunctionalBody** body,
                   ZORBoolean& created) {
  const bool isNamed = request.type && !request.type->IsEmpty();
  ZORBaseUnknown* const source = isNamed ? nullptr : request.source;
  const HRESULT result = Bodies::CreateFunctionalBody(request.context, source, request.status, body,
                                                      request.catalog, request.type, request.clientId, tool);
  created = *body ? TRUE : FALSE;
  return result;
}

HRESULT TakeTargetOrNewBody(const BodyRequest& request, ZORIFunctionalBody* target, ZORIFunctionalBody** body,
                            ZORBoolean& created) {
  return Bodies::CreateOrRetrieveFunctionalBody0(request.context, target, request.source, request.status,
                                                 request.mode, body, created, request.catalog, request.type,
                                                 request.clientId, request.action, nullptr);
}

// Makes the body ready for the source, and hands it out.
HRESULT HandOutPreparedBody(ZORIFunctionalBody* target, ZORBaseUnknown* source, ZORIFunctionalBody** body) {
  const HRESULT prepared = TrevalonFunctionalBodyInternalServices::PrepareFunctionalBody(target, source);
  if (Failed(prepared)) return E_FAIL;
  *body = ZORIFunctionalBody_var(target).Detach();
  return prepared;
}

// --- The way from a destination ---

// Whether a new body for the source may put its result into the tool.
bool TakesNewBody(const BodyRequest& request, ZORBaseUnknown* tool) {
  if (!MayCreate(request.mode) || TrevalonFlags::FM_CCP_PASTE_NO_TOOL_IN_PATH()) return false;
  ZORFmResultType result = ZORFmResultType_None;
  if (request.source) TrevalonFunctionalResultServices::GetResultType(request.source, result, "");
  ZORUnicodeString type;
  if (request.type) {
    type = *request.type;
  } else if (!request.source || Failed(TrevalonCFSServices::GetCFSType(request.source, type))) {
    return false;
  }
  ZORIFunctionalPartManagement::ValidateTool verdict = ZORIFunctionalPartManagement::ValidateTool_None;
  return Succeeded(TrevalonInternalServices::ValidateTool(request.source, type, tool, result,
                                                          ZORFmDesignMode_None, verdict, nullptr)) &&
         verdict == ZORIFunctionalPartManagement::ValidateTool_Valid;
}

// Finds the body that the destination leads to, or makes one in a tool there if TakesNewBody allows it;
// `result` is the outcome. False when neither is possible: then the caller looks elsewhere.
bool GetBodyFromDestination(const BodyRequest& request, ZORBaseUnknown* destination,
                            ZORIFunctionalBody** body, ZORBoolean& created, HRESULT& result) {
  ZORIFunctionalBody_var target;
  result = Bodies::GetFunctionalBody(destination, &target.Receive());
  if (target) {
    result = TakeTargetOrNewBody(request, target, body, created);
    return true;
  }
  if (Succeeded(result)) return true;

  const ZORIBasicTool_var tool = ToolAt(destination);
  if (!tool) return false;
  result = Bodies::GetFunctionalBody(tool, &target.Receive());
  if (target) {
    result = TakeTargetOrNewBody(request, target, body, created);
    return true;
  }
  if (Succeeded(result)) return true;
  if (!TakesNewBody(request, tool)) return false;
  result = AddNewBody(request, tool, body, created);
  return true;
}

// Hands out the current body for the source; `result` is the outcome. False when there is no current body, or
// when ValidTargetFuncBody says that it can't receive the source. If that operation fails, the outcome is
// E_FAIL.
bool UseCurrentBody(const BodyRequest& request, ZORIFunctionalBody** body, HRESULT& result) {
  ZORIFunctionalBody_var current;
  Bodies::GetCurrentFunctionalBody(request.context, &current.Receive(), ZORFmDesignMode_None);
  if (!current) return false;
  ZORBoolean valid = FALSE;
  result = Bodies::ValidTargetFuncBody(current, request.source, request.status, valid,
                                       ZORFMActionContext_Dressup, nullptr);
  if (Failed(result)) {
    result = E_FAIL;
    return true;
  }
  if (!valid) return false;
  result = HandOutPreparedBody(current, request.source, body);
  return true;
}

// --- Whether a body can receive an element ---

HRESULT FitsToolOf(ZORBaseUnknown* target, ZORBaseUnknown* source, unsigned int status, ZORBoolean& fits) {
  using Tools = TrevalonFunctionalToolInternalServices;
  return HasFlags(status, ZORFmFuncBodyStatus_ForImport)
             ? Tools::IsACompatibleToolTypeForImport(source, target, fits)
             : Tools::IsACompatibleToolType(source, target, fits, FALSE);
}

// Whether the body also meets the conditions in `status`, after its combining shape was found to fit. Fails
// if a condition can't be tested, or if `status` forbids cycles of links and an import of the source would
// close one. Otherwise returns `compared`, the code of the comparison of the combining shapes.
HRESULT MeetsStatus(ZORIFunctionalBody* body, ZORBaseUnknown* source, unsigned int status,
                    ZORIFunctionalSet* targetSet, HRESULT compared, ZORBoolean& valid) {
  if (HasFlags(status, ZORFmFuncBodyStatus_OnlyEmpty_FuncBody) ||
      HasFlags(status, ZORFmFuncBodyStatus_OnlyWithGlobalFeature)) {
    return Failed(Bodies::IsEmptyFunctionalBody(body, status, valid)) ? E_FAIL : compared;
  }
  if (!HasFlags(status, ZORFmFuncBodyStatus_DetectMMLCycle)) {
    valid = TRUE;
    return compared;
  }
  if (targetSet && !BodyOf(targetSet)) return E_FAIL;
  const ZORBaseUnknown_var target = targetSet ? ZORBaseUnknown_var(targetSet) : ZORBaseUnknown_var(body);
  const HRESULT checked = TrevalonMMLServices::CheckNoMMLCycle(target, source);
  valid = Succeeded(checked);
  return valid ? compared : checked;
}

HRESULT RefuseOtherVersion(ZORBaseUnknown* source, ZORBaseUnknown* target) {
  const int sourceVersion = CFSVersionOf(source), targetVersion = CFSVersionOf(target);
  if (sourceVersion == -1 || targetVersion == -1) return E_FAIL;
  ZORUnicodeString sourceText, targetText;
  sourceText.BuildFromNum(sourceVersion);
  targetText.BuildFromNum(targetVersion);
  return ReturnNewError(&Errors::NewError_0013_IncompatibleCFSVersion, source, target,
                        " Imcompatible CFS version : ([sourceVersion = " + sourceText +
                            " ] == [targetVersion = " + targetText + " ] ) == FALSE.");
}

// --- New bodies ---

HRESULT InternalError(const char* text) { return ReturnNewError(&Errors::NewError_Internal, text); }

// Reports the error of one of the two steps of a creation. A failure comes before a warning, and the first
// step before the second. It is an internal error when the code of a step contradicts its error, or when no
// step explains a code other than S_OK.
HRESULT ReportSteps(const StepOutcome& creation, const StepOutcome& initialisation) {
  const struct {
    const StepOutcome& step;
    bool failure;
    const char* mismatch;
  } candidates[] = {{creation, true, "error1 code != localRc1"},
                    {initialisation, true, "error2 code != localRc2"},
                    {creation, false, "Warning1 code != localRc1"},
                    {initialisation, false, "Warning2 code != localRc2"}};
  for (const auto& [step, failure, mismatch] : candidates) {
    if (!step.GetError() || step.IsFailure() != failure) continue;
    return Failed(step.GetError()->GetReturnCode()) == failure ? step.PassUp() : InternalError(mismatch);
  }
  if (creation.GetCode() == S_OK && initialisation.GetCode() == S_OK) return S_OK;
  return InternalError("(localRc1 != S_OK && error1=NULL)||(localRc2 != S_OK && error2=NULL)");
}

}  // namespace

HRESULT TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody(
    ZORBaseUnknown* context, ZORBaseUnknown* destination, ZORBaseUnknown* source, unsigned int status,
    const ZORFmCreationMode& mode, ZORIFunctionalBody** body, ZORBoolean& created, ZORUnicodeString* catalog,
    ZORUnicodeString* type, ZORUnicodeString* clientId, ZORFMActionContext action) {
  created = FALSE;
  if (!context || !body) return ArgumentError();
  *body = nullptr;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const BodyRequest request{context, source, status, mode, catalog, type, clientId, action};

  HRESULT result = E_FAIL;
  if (destination && GetBodyFromDestination(request, destination, body, created, result)) return result;
  if (!HasFlags(status, ZORFmFuncBodyStatus_OnlyTarget) && mode != ZORFmCreationMode_Create &&
      UseCurrentBody(request, body, result)) {
    return result;
  }
  return MayCreate(mode) ? AddNewBody(request, nullptr, body, created) : S_OK;
}

HRESULT TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody0(
    ZORBaseUnknown* context, ZORIFunctionalBody* target, ZORBaseUnknown* source, unsigned int status,
    const ZORFmCreationMode& mode, ZORIFunctionalBody** body, ZORBoolean& created, ZORUnicodeString* catalog,
    ZORUnicodeString* type, ZORUnicodeString* clientId, ZORFMActionContext action,
    ZORIFunctionalSet* targetSet) {
  created = FALSE;
  if (!context || !target || !body) return ArgumentError();
  *body = nullptr;
  ZORBoolean valid = FALSE;
  if (Failed(ValidTargetFuncBody(target, source, status, valid, action, targetSet))) return E_FAIL;
  if (valid) return HandOutPreparedBody(target, source, body);

  // Without these bits, the caller wants the target or no body at all.
  if (!HasFlags(status, ZORFmFuncBodyStatus_WithSameVersionLevel) &&
      !HasFlags(status, ZORFmFuncBodyStatus_WithCompatibleVersionLevel)) {
    return E_FAIL;
  }
  // An incompatible version is an error. If the target doesn't fit for another reason, a new body is made
  // when the mode allows that.
  ZORBoolean compatible = FALSE;
  if (Succeeded(TrevalonCFSServices::IsCompatibleCFSVersion(source, target, compatible, status, action)) &&
      !compatible) {
    return RefuseOtherVersion(source, target);
  }
  if (!MayCreate(mode)) return S_OK;
  return AddNewBody({context, source, status, mode, catalog, type, clientId, action}, nullptr, body, created);
}

HRESULT TrevalonFunctionalBodyServices::ValidTargetFuncBody(ZORBaseUnknown* target, ZORBaseUnknown* source,
                                                            unsigned int status, ZORBoolean& valid,
                                                            ZORFMActionContext action,
                                                            ZORIFunctionalSet* targetSet) {
  valid = FALSE;
  if (!target) return ArgumentError();
  if (source) {
    ZORBoolean compatible = FALSE;
    if (Failed(FitsToolOf(target, source, status, compatible))) return E_FAIL;
    if (!compatible) return S_FALSE;
  }
  const ZORIFunctionalBody_var body = BodyOf(target);
  if (!body) return E_FAIL;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);

  ZORListValZORICFS_var shapes;
  if (Failed(ListCombiningShapes(body, shapes))) {
    const HRESULT initialised = TrevalonCFSServices::InitializeCFS(body, source, nullptr, nullptr, nullptr);
    if (Failed(initialised)) return E_FAIL;
    valid = TRUE;
    return initialised;
  }
  if (source && body == source) return S_OK;  // a body can't receive itself

  ZORBoolean connected = FALSE;
  if (source && Failed(TrevalonCFSServices::ConnectedToCFS(source, connected))) return E_FAIL;
  if (!connected) {  // without a source, nothing has to fit
    valid = TRUE;
    return S_OK;
  }
  ZORBoolean compatible = FALSE;
  const HRESULT compared =
      TrevalonCFSServices::IsCompatibleCFSVersion(source, body, compatible, status, action);
  if (Failed(compared)) return E_FAIL;
  return compatible ? MeetsStatus(body, source, status, targetSet, compared, valid) : compared;
}

HRESULT TrevalonFunctionalBodyServices::CreateFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* source,
                                                             unsigned int status, ZORIFunctionalBody** body,
                                                             ZORUnicodeString* catalog,
                                                             ZORUnicodeString* type,
                                                             ZORUnicodeString* clientId,
                                                             ZORBaseUnknown* destinationTool) {
  if (!context || !body) return ArgumentError();
  *body = nullptr;
  const ZORIFunctionalPart_var part(PartOf(context));
  if (!part) return E_FAIL;

  ZORIFunctionalBody_var made;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const StepOutcome creation(
      part->CreateFunctionalBody(destinationTool, &made.Receive(), source, catalog, type, clientId, status));
  if (!made) return creation.IsFailure() ? ReportSteps(creation, StepOutcome(S_OK)) : E_FAIL;

  ZORListValZORICFS_var shapes;
  const bool isComplete = Succeeded(ListCombiningShapes(made, shapes));
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const StepOutcome initialisation(
      isComplete ? S_OK : TrevalonCFSServices::InitializeCFS(made, source, catalog, type, clientId));
  if (creation.IsFailure() || initialisation.IsFailure()) {
    // The caller doesn't get the body, so it mustn't stay in the part.
    TrevalonBasicServices::DeleteFeature(made);
  } else {
    *body = made.Detach();
  }
  return ReportSteps(creation, initialisation);
}

HRESULT TrevalonFunctionalBodyServices::PrepareFunctionalBodyForAppend(
    ZORIFunctionalSpecification* specification, ZORICFS* cfs, ZORIFunctionalBody* body,
    const ZORIFmInit::FMAggregation& aggregation, unsigned int mode, ZORIFunctionalBody* otherBody) {
  if (!specification || !cfs || !body) return ArgumentError();
  // Nothing is to be prepared when the specification leaves its father, only changes its place there, or goes
  // into a combining shape.
  if (aggregation < ZORIFmInit::FMAggregation_Append ||
      aggregation > ZORIFmInit::FMAggregation_AppendOtherFuncBody) {
    return S_OK;
  }
  mode |= TrevalonPrepareFuncBody_AfterAggregation;
  if (aggregation != ZORIFmInit::FMAggregation_Append &&
      HasFlags(mode, TrevalonPrepareFuncBody_InterFunctionalBody)) {
    mode |= TrevalonPrepareFuncBody_MoveContext;
  }
  const HRESULT prepared = cfs->PrepareFunctionalBody(specification, mode, otherBody);
  if (Succeeded(prepared)) return prepared;
  return ReturnNewError(&Errors::NewError_0042_ImpossibleInitialisation, specification,
                        "<ZORICFS::PrepareFunctionalBody Implementation return E_FAIL for this feature> ");
}

// Update errors on functional elements: which error a feature gets, and who shares it.
#include <utility>

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORFMErrUpdateGlobalFuncSpec.h"
#include "ZORFMInputErrorGlobalFuncSpec.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMMNotifier.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORIUpdateError.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInternalError.h"
#include "ZORMfErrUpdateCycle.h"

namespace {

using Host = ZORMbiErrorServices;
using Geometry = TrevalonGeometryServices;

ZORMfErrUpdate* NewUpdateError(ZORMbiUpdateErrorType type) {
  switch (type) {
    case ZORMbiUpdateErrorType_Update:
      return new ZORMfErrUpdate;
    case ZORMbiUpdateErrorType_Cycle:
      return new ZORMfErrUpdateCycle;
    default:
      return nullptr;
  }
}

ZORUnicodeString ErrorInCFS(ZORBaseUnknown* feature, const ZORUnicodeString& diagnostic) {
  return TrevalonErrorObjServices::NewMsg_0021_ComputingErrorInCFS(feature, diagnostic, "");
}

// Returns the specification to blame for a shape: the given one or, while that is off or hidden, one that it
// modifies. Null when there is none.
ZORISpecObject_var MakerOfShape(const ZORISpecObject_var& specification) {
  unsigned int status = 0;
  ZORListValZORBaseUnknown_var modified;
  TrevalonFunctionalSpecificationServices::GetFuncSpecStatus(
      specification, status, ZORFmFuncSpecStatusSearchMode_Default, &modified);
  if (!HasAny(status, ZORFmFRTCStatus_IsDeactivated | ZORFmFRTCStatus_IsGhost)) return specification;
  for (const ZORBaseUnknown_var& each : modified) {
    if (const ZORISpecObject_var maker = MakerOfShape(each); maker) return maker;
  }
  return nullptr;
}

// Tells by an error on the functional body that its combining shape has failed.
void PutErrorOnBody(ZORBaseUnknown* body, const ZORUnicodeString& diagnostic) {
  if (ZORMfErrUpdate* const present = Host::GetUpdateError(body)) {
    return present->SetDiagnostic(ErrorInCFS(body, diagnostic));
  }
  const auto error = ZORHandle<ZORMfErrUpdate>::Adopt(new ZORMfErrUpdate);
  error->SetDiagnostic(ErrorInCFS(body, diagnostic));
  Host::SetUpdateError(body, error);
}

bool IsVisible(ZORBaseUnknown* feature) {
  ZORBoolean parametersShown = FALSE;
  return TrevalonBasicServices::IsVisibleFeature(feature, parametersShown);
}

// Hands out the new error.
template <class Error>
HRESULT HandOutError(Error* error, ZORMbiErrUpdate** updateError) {
  *updateError = error;
  return S_OK;
}

}  // namespace

ZORMfErrUpdate* TrevalonErrorServices::CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                                         const ZORMbiErrorMngtType& mode,
                                                         ZORListValZORBaseUnknown_var* features,
                                                         ZORListPtrZORMbiColor* colours, ZORBoolean flag) {
  if (!error) return nullptr;
  ZORMfErrUpdate* const asUpdateError = Host::CastToZORMfErrUpdate(error);
  // The feature may carry this very error already.
  if (asUpdateError && feature && Host::GetUpdateError(feature) == asUpdateError) {
    return Host::SetDupliUpdateError(feature, asUpdateError, mode);
  }
  ZORMfErrUpdate* setError = nullptr;
  Host::SetUpdateErrorOnElem(feature, error, mode, features, colours, flag, setError);
  return setError;
}

ZORMfErrUpdate* TrevalonErrorServices::CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                                            ZORMbiUpdateErrorType type,
                                                            ZORISpecObject** specification) {
  if (!error || Host::DeletedErrorPointer(error) || !specification) return nullptr;
  *specification = nullptr;
  ZORBaseUnknown_var global;
  if (Failed(GetAssociatedGlobalFuncSpec(error, &global.Receive()))) return nullptr;
  const ZORISpecObject_var associated = error->GetAssociatedFeature();
  if (!associated) return nullptr;
  const ZORUnicodeString diagnostic = error->GetDiagnostic();
  ZORListValZORISpecObject_var sick;
  error->GetAllSickFeatures(sick);
  if (type == ZORMbiUpdateErrorType_Cycle && !sick.Size()) AddFeaturesOfUpdateCycle(associated, sick);

  ZORISpecObject_var blamed;
  ZORBoolean raiseAnew = FALSE;
  if (Failed(CorrespondingFuncSpecRetrieved(feature, error, associated, global, sick, &blamed.Receive(),
                                            raiseAnew))) {
    return nullptr;
  }
  if (const ZORISpecObject_var maker = blamed ? MakerOfShape(blamed) : nullptr; maker) blamed = maker;
  if (blamed) *specification = ZORISpecObject_var(blamed).Detach();
  // The raised error stays. At most, the feature that the host blames is added to its sick features.
  if (!raiseAnew) {
    if (!(associated == feature)) AddSickFeature(error, associated, TRUE, nullptr);
    return nullptr;
  }
  ZORMfErrUpdate* const newError = NewUpdateError(type);
  if (!newError) return nullptr;
  if (!blamed) {  // the feature answers for its combining shape itself
    newError->SetDiagnostic(ErrorInCFS(feature, diagnostic));
  } else if (ZORIFunctionalBody_var(feature) && GetVisibleFeature(associated) == feature) {
    // Both get an error: the specification that is to blame, and its functional body.
    Geometry::DuplicateBodyOnError(blamed, feature);
    newError->SetAssociatedFeature(blamed);
    newError->SetDiagnostic(ErrorInCFS(blamed, diagnostic));
    AddSickFeature(newError, feature, TRUE, nullptr);
    PutErrorOnBody(feature, diagnostic);
  } else {
    // Gives the specification the bodies by which the 3D view shows where the update went wrong.
    Geometry::DuplicateBodyOnError(feature, blamed);
    newError->SetAssociatedFeature(blamed);
    newError->SetDiagnostic(diagnostic);
    if (IsVisible(associated)) newError->AddSickFeature(associated);
  }
  Host::ManageInfoError(error, newError);
  return newError;
}

HRESULT TrevalonErrorServices::CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInputError* error,
                                                            ZORMbiErrUpdate** updateError) {
  if (!feature || !error || !updateError) return ArgumentError();
  *updateError = nullptr;
  if (!error->IsAKindOf(ZORFMInputErrorGlobalFuncSpec::ClassName())) {
    return HandOutError(new ZORMbiErrUpdate, updateError);
  }
  auto* const onGlobal = new ZORFMErrUpdateGlobalFuncSpec;
  ZORBaseUnknown_var global;
  GetAssociatedGlobalFuncSpec(error, &global.Receive());
  if (global) onGlobal->SetAssociatedGlobalFeature(global);
  return HandOutError(onGlobal, updateError);
}

HRESULT TrevalonErrorServices::CreateApplicativeUpdateError(ZORBaseUnknown* feature,
                                                            ZORMbiInternalError* error,
                                                            ZORMbiErrUpdate** updateError) {
  if (!feature || !error || !updateError) return ArgumentError();
  *updateError = nullptr;
  return error->IsAKindOf(ZORMbiInternalError::ClassName()) ? HandOutError(new ZORMbiErrUpdate, updateError)
                                                            : S_FALSE;
}

HRESULT TrevalonErrorServices::GetAssociatedGlobalFuncSpec(ZORError* error, ZORBaseUnknown** global) {
  if (!error || Host::DeletedErrorPointer(error) || !global) return ArgumentError();
  *global = nullptr;
  if (error->IsAKindOf(ZORFMInputErrorGlobalFuncSpec::ClassName())) {
    return static_cast<ZORFMInputErrorGlobalFuncSpec*>(error)->GetAssociatedGlobalFeature(global);
  }
  if (error->IsAKindOf(ZORFMErrUpdateGlobalFuncSpec::ClassName())) {
    return static_cast<ZORFMErrUpdateGlobalFuncSpec*>(error)->GetAssociatedGlobalFeature(global);
  }
  return S_FALSE;
}

HRESULT TrevalonErrorServices::GetFuncElemsForDupliUdateError(ZORBaseUnknown* element,
                                                              ZORListValZORISpecObject_var& elements) {
  if (!element) return ArgumentError();
  ZORListValZORICFS_var shapes;
  ListCombiningShapes(element, shapes);
  for (const ZORICFS_var& cfs : shapes) {
    elements.Append(cfs);
    ZORISpecObject_var result;
    TrevalonFunctionalResultServices::GetFunctionalResult(cfs, &result.Receive(), "");
    if (!result) continue;
    elements.Append(result);
    ZORISpecObject_var body;
    TrevalonBasicServices::GetMasterFatherTool(result, &body.Receive(), ZORMbiToolType_SolidBody);
    if (body) elements.Append(body);
  }
  return S_OK;
}

void TrevalonErrorServices::SetDupliUpdateErrorOnFuncElem(ZORBaseUnknown* feature, ZORError* error) {
  if (!feature || !error || Host::DeletedErrorPointer(error)) return;
  if (ZORMfErrUpdate* const update = Host::CastToZORMfErrUpdate(error); update) {
    // From here on designers read the error, so it names only selections and features that they see.
    ManageSickFeatures(update->GetAssociatedFeature(), update);
  }
  ZORListValZORISpecObject_var elements;
  GetFuncElemsForDupliUdateError(feature, elements);
  // A combining shape that is up to date doesn't use the failed feature, for example because this feature is
  // deactivated. Then the error isn't shown on the shape, nor on its result and body, which follow the shape
  // in the list.
  bool isLate = false;
  for (const ZORISpecObject_var& element : elements) {
    if (ZORICFS_var(element)) isLate = !element->IsUpToDate(nullptr);
    if (isLate) Host::SetDupliUpdateErrorOnElem(element, error);
  }
}

// Removes the update error that the feature carries, and the attribute that holds it.
HRESULT TrevalonErrorServices::UnsetUpdateErrorXUM(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORIUpdateError_var carried(feature);
  ZORISpecAttrKey_var key;
  if (!carried || carried->TestExistingUpdateError() != 1 ||
      TrevalonAttributesServices::GetAttrKey(feature, ZORMbiAttribute_UpdateError, &key.Receive(), FALSE) !=
          S_OK ||
      !key) {
    return S_OK;
  }
  const ZORISpecAttrAccess_var access(feature);
  if (access && access->IsValued(key)) {
    ZORBaseUnknown_var storedError;
    access->GetExternalObject(key, 0, 2, storedError.Receive());  // 2: opens no document
    if (storedError && TrevalonFlags::FM_UNSETERROR_WITH_FLUSH()) {
      ZORError* error = static_cast<ZORError*>(storedError.Detach());
      Host::FlushError(__FILE__, __LINE__, E_FAIL, error);
    }
    access->UnsetValue(key);
  }
  const HRESULT removed = TrevalonAttributesServices::RemoveAttribute(feature, key);
  if (const ZORIMMNotifier_var tree(feature); tree) tree->SendNotification(0);
  return removed;
}

ZORISpecObject_var TrevalonErrorServices::GetVisibleFeature(ZORBaseUnknown* feature) {
  ZORBaseUnknown_var visible;
  if (feature) TrevalonBasicServices::GetVisibleFeature(feature, &visible.Receive());
  return visible;
}

/*
 * Creates, links, lists and deletes the input handles of a functional specification.
 * CreateInputHandle drives most of the others: it makes the feature, gives the specification's
 * list of handles the wanted quality, links the new handle into this list and runs the handle's
 * own initialisation. The key of the list comes from GetListOfInputHandlesAttributeKey, which asks
 * for a neutral list when it has to create one. The quality belongs to the whole list and not to a
 * single handle, so a swap also counts for the handles that are already there, and it must come
 * before the link.
 */
#include "TrevalonIHInternalServices.h"

#include "ArgumentError.h"
#include "HeldFeatures.h"
#include "HostFrame.h"
#include "KeptLastError.h"
#include "LateTypes.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonKeysServices.h"
#include "ZORIFmInit.h"
#include "ZORIFunctionalSpecificationDescription.h"

namespace {

// The one mapping from `asInput` to a quality. Swapping and checking both use it, so what
// SwapQualityListOfInputHandlesAttribute sets is what LinkInputHandleToFuncSpec then expects.
ZORAttrInOut QualityFor(ZORBoolean asInput) { return asInput ? sp_IN : sp_NEUTRAL; }

}  // namespace

HRESULT TrevalonIHInternalServices::IsAInputHandle(ZORBaseUnknown* object, ZORBoolean& answer) {
  // Set before the argument check, so that `answer` is FALSE even when the call fails.
  answer = FALSE;
  if (!object) return ArgumentError();
  answer = IsAKindOf(object, "FMInputHandle");
  return S_OK;
}

HRESULT TrevalonIHInternalServices::CreateInputHandle(ZORBaseUnknown* specification, ZORBoolean asInput,
                                                      const ZORUnicodeString& catalog,
                                                      const ZORUnicodeString& startup,
                                                      const ZORUnicodeString& clientId,
                                                      ZORBaseUnknown** handle) {
  if (!specification || !handle) return ArgumentError();
  *handle = nullptr;
  if (!ZORIFunctionalSpecificationDescription_var(specification)) return E_FAIL;
  // `made` answers for the new feature until Keep() is called. Each failure below returns before
  // that call, which is how a half-made handle gets cleared away.
  MadeFeature made(NewFeature(specification, catalog, startup, clientId));
  // The order counts. The first test proves that catalog and startup gave an input handle before
  // the list is touched, and the link refuses a list that doesn't have the wanted quality yet.
  if (!made.Get() || !Says(&IsAInputHandle, made.Get()) ||
      Failed(SwapQualityListOfInputHandlesAttribute(specification, asInput)) ||
      Failed(LinkInputHandleToFuncSpec(made.Get(), specification, asInput))) {
    return E_FAIL;
  }
  // A handle without ZORIFmInit has nothing to initialise and is handed out as it is.
  if (const ZORIFmInit_var initialisation(made.Get()); initialisation) {
    // An older last error mustn't be taken for the reason why this step fails.
    KeptLastError earlierError;
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    if (Failed(InApplicationFrame([&] { return initialisation->InitAfterInstanciate(); }))) {
      earlierError.Drop();
      return ReturnReasonOr([&] {
        return ReturnNewError(
            &TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, initialisation,
            "<ZORIFmInit::InitAfterInstanciate Implementation return E_FAIL for this feature> ");
      });
    }
  }
  ZORBaseUnknown_var newHandle(made.Get());
  // Reached only when creation, link and initialisation have all gone well. A step that can fail
  // and should undo the handle belongs above this line.
  made.Keep();
  return HandOut(newHandle, handle);
}

HRESULT TrevalonIHInternalServices::RemoveInputHandle(ZORBaseUnknown*, ZORBaseUnknown* handle) {
  if (!handle) return ArgumentError();
  TrevalonBasicServices::DeleteFeature(handle);
  return S_OK;
}

HRESULT TrevalonIHInternalServices::GetListOfInputHandles(ZORBaseUnknown* specification,
                                                          ZORListValZORBaseUnknown_var*& list) {
  if (!specification) return ArgumentError();
  return HandOutHeld(specification, &GetListOfInputHandlesAttributeKey, list);
}

HRESULT TrevalonIHInternalServices::SwapQualityListOfInputHandlesAttribute(ZORBaseUnknown* specification,
                                                                           ZORBoolean asInput) {
  if (!specification) return ArgumentError();
  if (!ZORIFunctionalSpecificationDescription_var(specification)) return E_FAIL;
  ZORISpecAttrKey_var key;
  // TRUE asks for the list to be created if the specification has none yet, so the quality can be
  // set before the first handle exists.
  if (Failed(GetListOfInputHandlesAttributeKey(specification, &key.Receive(), TRUE)) || !key) return E_FAIL;
  return TrevalonAttributesServices::SwapQualityAttribute(specification, key, QualityFor(asInput),
                                                          ZORFmSwapQualityAttributeMode_Default);
}

HRESULT TrevalonIHInternalServices::GetListOfInputHandlesAttributeKey(ZORBaseUnknown* feature,
                                                                      ZORISpecAttrKey** key,
                                                                      ZORBoolean create) {
  if (!feature || !key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  return TrevalonAttributesServices::CreateOrRetrieveAttribute(
      feature, TrevalonKeysServices::GetKey_FuncSpec_ListOfInputHandles(access), "_ListOfInputHandles",
      tk_list, tk_component, sp_NEUTRAL, key, create);
}

HRESULT TrevalonIHInternalServices::LinkInputHandleToFuncSpec(ZORBaseUnknown* handle,
                                                              ZORBaseUnknown* specification,
                                                              ZORBoolean asInput) {
  if (!handle || !specification) return ArgumentError();
  const ZORISpecAttrAccess_var access(specification);
  const ZORISpecObject_var feature(handle);
  ZORISpecAttrKey_var key;
  // Everything is tested before SetSpecObject, so a refusal leaves the handle out of the list. The
  // quality is only compared here, never changed.
  if (!ZORIFunctionalSpecificationDescription_var(specification) || !access || !feature ||
      Failed(GetListOfInputHandlesAttributeKey(specification, &key.Receive(), TRUE)) || !key ||
      !Says(&TrevalonAttributesServices::IsValidQualityAttribute, specification, key, QualityFor(asInput))) {
    return E_FAIL;
  }
  return access->SetSpecObject(key, feature);
}

// What follows when a parameter of an instance changes, or one of its inputs.
#include <algorithm>

#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "OutError.h"
#include "OwnedList.h"
#include "SynchronizeUDF.h"
#include "TrevalonErrorServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmIsUdfData.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmInit.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

// Gives false both for an element without modifier management and for one whose management reports
// a failure.
bool TellModifiersMayHaveChanged(const ZORBaseUnknown_var& modified) {
  const ZORIFmLocalModifierMngt_var management(modified);
  return management && Succeeded(management->StatusLocallyModifiedMayChange());
}

}  // namespace

HRESULT TrevalonUDFServices::ManageUdfFuncSpecForParamChange(ZORBaseUnknown* specification,
                                                             ZORBaseUnknown* changed, ZORError** error) {
  Empty(error);
  if (!specification || !changed) return ArgumentError();
  // The code is kept instead of returned at once, so that the specification is touched even when
  // handling the change has failed.
  const HRESULT managed = ManageChangedFeature(specification, changed, error);
  // Lets undo record the change.
  const HRESULT touched = TrevalonInternalServices::TouchForUndoRedoTransaction(specification, TRUE);
  // A failed touch outranks the outcome of the change. Otherwise the code of ManageChangedFeature
  // goes out as it is.
  return Failed(touched) ? E_FAIL : managed;
}

// Lets the changed feature and its modifiers adapt themselves to the change, and brings the results of the
// instance up to date.
HRESULT TrevalonUDFServices::ManageChangedFeature(ZORBaseUnknown* specification, ZORBaseUnknown* changed,
                                                  ZORError** error) {
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0;
  if (Failed(ZORMfAlgoConfigServices::GetConfiguration(specification, configuration.Receive(), toStore)) ||
      !configuration)
    return E_FAIL;
  const ZORIFmLocalModifierMngt_var management(changed);
  ZORBoolean isModified = FALSE;
  if (!management || Failed(management->IsLocallyModified(isModified))) return E_FAIL;

  // One data object goes by reference through the whole run, first for the changed feature and
  // then for its modifiers.
  ZORFmIsUdfData data;
  // Binds what stays the same during the run. What varies is the element to adapt, the feature
  // that it modifies, the list of modifiers and those already handled.
  const auto manage = [&](ZORBaseUnknown* element, ZORBaseUnknown* modified, Features* modifiers,
                          Features* handled, ZORError** raised) {
    return ManageUdfFuncSpecForParamChange0(specification, configuration, data, element, modified, modifiers,
                                            handled, raised);
  };
  // The changed feature comes first, for its modifiers are made from its shape.
  if (!isModified) return manage(changed, nullptr, nullptr, nullptr, error);

  OwnedList<Features> modifiers;
  // A feature that says it is modified must have at least one modifier; an empty list is treated
  // as a failure.
  if (Failed(management->GetAllLocalModifiers(modifiers.Receive())) || !modifiers.Size()) return E_FAIL;
  // The modifiers are passed already here, which makes ManageUdfFuncSpecForParamChange0 choose the
  // build mode for the changed feature too.
  if (Failed(manage(changed, nullptr, modifiers.Get(), nullptr, error))) return E_FAIL;
  Features handled;
  return ForEach(*modifiers, [&](ZORBaseUnknown& modifier) {
    // The modifier raises into a pointer of its own, which then goes to ManageReturnedBasicError
    // together with the caller's error. It is passed on before the code is returned, so also after
    // a failure.
    ZORError* raised = nullptr;
    const HRESULT code =
        manage(&modifier, changed, modifiers.Get(), handled.Size() ? &handled : nullptr, &raised);
    if (Succeeded(code)) handled.Append(&modifier);
    TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, raised, error);
    return code;
  });
}

// Lets the element adapt itself to the change, then brings the results of the instance up to date.
HRESULT TrevalonUDFServices::ManageUdfFuncSpecForParamChange0(ZORBaseUnknown* specification,
                                                              ZORSoftwareConfiguration* configuration,
                                                              ZORFmIsUdfData& data, ZORBaseUnknown* element,
                                                              ZORBaseUnknown* modified, Features* modifiers,
                                                              Features* handled, ZORError** error) {
  const ZORIFmInit_var init(element);
  // An element without ZORIFmInit has nothing to adapt. S_FALSE keeps this from counting as a
  // failure below.
  const HRESULT initialised =
      init ? init->InitAfterUDFParameterChange(specification, modified, modifiers, handled) : S_FALSE;
  // The presence of a modifier list selects the mode: build for a locally modified feature and its
  // modifiers, update for an unmodified feature.
  const unsigned int mode =
      modifiers ? ZORFmManageContribution_WithBuild : ZORFmManageContribution_WithUpdate;
  const HRESULT synchronized = SynchronizeUDF(specification, configuration, data, mode, error);
  // Synchronisation has run even after a failed initialisation. Its own failure is reported first;
  // the failure of the initialisation shows only when the synchronisation succeeded.
  return Failed(initialised) && Succeeded(synchronized) ? initialised : synchronized;
}

// The modifiers among `features` may have changed. Tells this to the features that they modify.
HRESULT TrevalonUDFServices::ManageStatusLocallyModifiedOnModifiedFeatures(ZORBaseUnknown* udf,
                                                                           const Features& features) {
  if (!udf) return ArgumentError();
  if (!features.Size()) return S_FALSE;
  return ForEach(features, [](ZORBaseUnknown& feature) {
    const ZORIFmLocalModifier_var modifier(&feature);
    OwnedList<Features> modified;
    // The list may hold features that are no modifiers. These are passed over, and so is a
    // modifier that can't list what it modifies.
    if (!modifier || Failed(modifier->GetAllModifiedFeatures(modified.Receive()))) return S_OK;
    bool all = true;
    for (const ZORBaseUnknown_var& each : modified) {
      // A failure is noted but doesn't end the loop, so the remaining modified features are still
      // told. Null entries are skipped.
      if (each && !TellModifiersMayHaveChanged(each)) all = false;
    }
    return all ? S_OK : E_FAIL;
  });
}

HRESULT TrevalonUDFServices::IsFuncElemValidForUdfReplace(ZORBaseUnknown* udf, const ZORUnicodeString&,
                                                          ZORBaseUnknown* proposed, ZORBaseUnknown* present,
                                                          ZORBaseUnknown*, ZORUnicodeString& message,
                                                          ZORBoolean& valid) {
  message = "";
  valid = FALSE;
  if (!udf || !proposed) return ArgumentError();
  // The only proposal refused is the element that is already in place. Without a present element,
  // the proposal is valid.
  valid = !present || !proposed->IsEqual(present) ? TRUE : FALSE;
  return S_OK;
}

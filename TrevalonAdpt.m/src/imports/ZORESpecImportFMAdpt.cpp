/*
 * Checks and makes imports by specification, and tells the designer in a message why one was
 * refused or gave a warning. Checking and importing share GetSelectionImportContext, which derives
 * the link option from the import setting, and then pass the context to TrevalonImportServices.
 * Errors travel through the last error, from which TellLastError takes the text. The positioning
 * matrix is worked out separately, by the import factory of the target's container.
 */
#include "ZORESpecImportFMAdpt.h"

#include "ArgumentError.h"
#include "Says.h"
#include "TrevalonImportServices.h"
#include "TrevalonSettingsServices.h"
#include "ZORError.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORIContainer.h"
#include "ZORIMfInternalImportFactory.h"
#include "ZORISpecObject.h"
#include "ZORLastError.h"
#include "ZORMathTransformation.h"
#include "ZORPathElement.h"

namespace {

// Hands the last error to the designer as message, and takes it away, so that nobody tells it twice.
void TellLastError(HRESULT code, ZORUnicodeString& message) {
  // Without a last error for this code, `message` keeps its former text.
  if (const auto error = ZORLastError::Take(code)) message = error->GetNLSMessage();
}

}  // namespace

HRESULT ZORESpecImportFMAdpt::IsImportPossible(ZORPathElement* source, ZORPathElement* target, const char*,
                                               ZORImportSettingBehavior setting, ZORUnicodeString& message) {
  ZORFmIsSelectionImportContext selection;
  const HRESULT selected = GetSelectionImportContext(source, target, setting, selection);
  if (Failed(selected)) return selected;
  // An error left by earlier work must go before the question is asked, or TellLastError could
  // give it as the reason for this refusal.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  if (Says(&TrevalonImportServices::IsPossibleFunctionalImport, selection)) return S_OK;
  TellLastError(E_FAIL, message);
  return E_FAIL;
}

// The matrix is computed into a local variable and copied only on success, so `transformation` is
// unchanged after a failure.
HRESULT ZORESpecImportFMAdpt::GetPositioningMatrix(ZORPathElement* source, ZORPathElement* target,
                                                   ZORMathTransformation& transformation) {
  if (!source || !target) return ArgumentError();
  const ZORISpecObject_var feature(target->SearchObject(ZORISpecObject::ClassName()));
  ZORIContainer_var container;
  if (feature) feature->GetFeatContainer(container.Receive());
  const ZORIMfInternalImportFactory_var factory(container);
  ZORMathTransformation computed;
  // A target without a feature, or a feature without a container, is not reported on its own. It
  // shows up here as a missing factory and ends in E_FAIL.
  if (!factory || Failed(factory->ComputePositioningTransfo(source, target, computed))) return E_FAIL;
  transformation = computed;
  return S_OK;
}

// No temporary result is offered: the answer is null for whatever paths are given.
ZORBaseUnknown_var ZORESpecImportFMAdpt::CreateTemporaryImportResult(ZORPathElement*, ZORPathElement*) {
  return nullptr;
}

ZORBaseUnknown_var ZORESpecImportFMAdpt::ImportObject(ZORPathElement* source, ZORPathElement* target,
                                                      const char*, ZORImportSettingBehavior setting,
                                                      ZORUnicodeString& message, int* status) {
  constexpr int made = 1, madeWithBody = 2;
  // Set before anything can fail, so that each early return reports 0. Later it becomes 1 for an
  // import alone and 2 for an import with a body; `status` itself may be null.
  if (status) *status = 0;
  ZORFmIsSelectionImportContext selection;
  if (Failed(GetSelectionImportContext(source, target, setting, selection))) return nullptr;
  ZORISpecObject_var body, import;
  const HRESULT imported =
      TrevalonImportServices::CreateFunctionalImport(selection, &body.Receive(), &import.Receive());
  // With S_FALSE the import was made, but there is a warning.
  if (imported != S_OK) TellLastError(imported, message);
  // S_FALSE passes this test: its warning is already in `message`, and the import is still
  // returned. A real failure leaves with null and status 0.
  if (Failed(imported)) return nullptr;
  if (status && import) *status = body ? madeWithBody : made;
  return import;
}

HRESULT ZORESpecImportFMAdpt::GetSelectionImportContext(ZORPathElement* source, ZORPathElement* target,
                                                        ZORImportSettingBehavior setting,
                                                        ZORFmIsSelectionImportContext& selection) {
  if (!source || !target) return ArgumentError();
  selection.source = source;
  selection.target = target;
  selection.requester = this;
  // Set without condition here, whereas ZOREMmiImportForAppliFMAdpt sets the same flag only when
  // an environment variable asks for it.
  selection.importBehavior |= ZORFmImportBehavior_AuthorizeUnpublishedElementsBySetting;
  ZORBoolean bySetting = FALSE;
  if (setting == ZORImportSettingBehavior_UserSetting) {
    // If the user's setting can't be read, the context keeps its default for `keepLink` and the
    // import goes on.
    if (Succeeded(TrevalonSettingsServices::GetKeepLinkSettingValue(bySetting)))
      selection.keepLink = bySetting;
  } else if (setting == ZORImportSettingBehavior_NoLink || setting == ZORImportSettingBehavior_KeepLink) {
    // NoLink gives false and KeepLink gives true. Other settings don't come here and leave the
    // default.
    selection.keepLink = setting == ZORImportSettingBehavior_KeepLink;
  }
  return S_OK;
}

/*
 * Answers whether an element can be imported into a target, and makes the import, by handing a
 * filled selection context to TrevalonImportServices. The question and the import both pass
 * through GetSelectionImportContext first, which turns the caller's integers and position into
 * behavior flags, and both stop if it refuses the arguments. The context points to the caller's
 * option value and name, so these must stay alive until the service has returned.
 */
#include "ZOREMmiImportForAppliFMAdpt.h"

#include "ArgumentError.h"
#include "Says.h"
#include "TrevalonImportServices.h"
#include "ZOREnvironment.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORISpecObject.h"
#include "ZORPathElement.h"

namespace {

// Whether the designer's settings decide if unpublished elements may be imported. They do when this
// environment variable is defined.
bool DoSettingsDecide() {
  // The variable is looked up once, at the first call. Changing the environment later in the same
  // process has no effect.
  static const bool isDefined = ZORGetEnvValue("FM_IMPORT_AUTHORIZE_UNPUBLISED_ELEMENTS_BY_SETTING") == 0;
  return isDefined;
}

// Translates a position into the matching import flag. Other positions, such as
// ZORMmiPositioning_None, give 0, which adds nothing when it is or-ed into the behavior.
unsigned int BehaviorOf(ZORMmiPositioning position) {
  switch (position) {
    case ZORMmiPositioning_After:
      return ZORFmImportBehavior_Position_After;
    case ZORMmiPositioning_Before:
      return ZORFmImportBehavior_Position_Before;
    case ZORMmiPositioning_Inside:
      return ZORFmImportBehavior_Position_Inside;
    default:
      return 0;
  }
}

}  // namespace

HRESULT ZOREMmiImportForAppliFMAdpt::IsImportPossible(ZORPathElement* source, ZORPathElement* target, int) {
  // This has to be a named variable: a literal 0 in the call below would become a temporary that
  // ends with that call, and `optionValue` would point to nothing by the time the service reads
  // the context.
  const int value = 0;
  const ZORUnicodeString name;
  ZORFmIsSelectionImportContext selection;
  // The question is asked for an import without link.
  const HRESULT selected = GetSelectionImportContext(source, target, ZORMmiPositioning_None, 0, 0, 0, 0,
                                                     value, 0, name, selection);
  if (Failed(selected)) return selected;
  return Says(&TrevalonImportServices::IsPossibleFunctionalImport, selection) ? S_OK : E_FAIL;
}

// When the arguments are refused, `import` and `created` keep what the caller had in them. After
// that point both are reset first, so a failed import leaves null and 0.
HRESULT ZOREMmiImportForAppliFMAdpt::ImportObject(ZORPathElement* source, ZORPathElement* target,
                                                  ZORMmiPositioning position, int strict, int keepLink,
                                                  int keepBridge, int unique, int value, int changeContext,
                                                  const ZORUnicodeString& name, ZORBaseUnknown_var& import,
                                                  int& created) {
  ZORFmIsSelectionImportContext selection;
  const HRESULT selected = GetSelectionImportContext(source, target, position, strict, keepLink, keepBridge,
                                                     unique, value, changeContext, name, selection);
  if (Failed(selected)) return selected;
  import = nullptr;
  created = 0;
  ZORISpecObject_var body, made;
  const HRESULT imported =
      TrevalonImportServices::CreateFunctionalImport(selection, &body.Receive(), &made.Receive());
  // Whatever failure code the service gives, the caller gets E_FAIL. Success codes are passed on
  // unchanged at the end.
  if (Failed(imported)) return E_FAIL;
  import = made;
  created = 1;
  return imported;
}

// Looks only at the two path elements. The position, the integers and the name have no influence
// on the answer.
HRESULT ZOREMmiImportForAppliFMAdpt::CheckTargetAndPosition(ZORPathElement* source, ZORPathElement* target,
                                                            ZORMmiPositioning, int, int,
                                                            const ZORUnicodeString&) {
  return source && target ? S_OK : ArgumentError();
}

HRESULT ZOREMmiImportForAppliFMAdpt::GetSelectionImportContext(ZORPathElement* source, ZORPathElement* target,
                                                               ZORMmiPositioning position, int strict,
                                                               int keepLink, int keepBridge, int unique,
                                                               const int& value, int changeContext,
                                                               const ZORUnicodeString& name,
                                                               ZORFmIsSelectionImportContext& selection) {
  if (!source || !target) return ArgumentError();
  selection.source = source;
  selection.target = target;
  selection.requester = dynamic_cast<ZORBaseUnknown*>(this);
  // A `keepLink` other than 0 and 1 leaves the default.
  if (keepLink == 0 || keepLink == 1) selection.keepLink = static_cast<ZORBoolean>(keepLink);
  // Flags are or-ed in, so those already set in the context remain. For example, position After
  // with `strict` 1, `unique` 1 and `changeContext` 0 adds Position_After, Strictness, Unicity and
  // ChangeContextNotAuthorized.
  selection.importBehavior |= BehaviorOf(position);
  // The integer options count only when they have exactly the value tested here. A `changeContext`
  // of 2, for instance, sets neither of its two flags and leaves the choice to what the context
  // already holds.
  const struct {
    bool isAsked;
    ZORFmImportBehavior behavior;
  } options[] = {{strict == 1, ZORFmImportBehavior_Strictness},
                 {keepBridge == 1, ZORFmImportBehavior_KeepBridge},
                 {unique == 1, ZORFmImportBehavior_Unicity},
                 {changeContext == 0, ZORFmImportBehavior_ChangeContextNotAuthorized},
                 {changeContext == 1, ZORFmImportBehavior_ChangeContextAuthorized},
                 {DoSettingsDecide(), ZORFmImportBehavior_AuthorizeUnpublishedElementsBySetting}};
  for (const auto& [isAsked, behavior] : options) {
    if (isAsked) selection.importBehavior |= behavior;
  }
  selection.importBehavior2 |= ZORFmImportBehavior2_AuthorizedImportColorsBySetting;
  selection.optionValue = &value;
  selection.optionName = &name;
  return S_OK;
}

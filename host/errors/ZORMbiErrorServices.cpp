/*
 * Keeps the last failure and the last warning for the whole process, and puts update errors on
 * features and takes them off again. An operation leaves its error through ReturnError; its caller
 * borrows it with GetLastError, can have CreateUpdateError make an update error of it, and gives
 * it back with ReleaseError. Storing on a feature ends in SetUpdateError, which notes the first
 * feature as the error's origin and lists other features that get the error as its sharers.
 * RazUpdateError and ForgetFailureOf follow that list, so that a failure disappears from the
 * sharers, too.
 */
#include "ZORMbiErrorServices.h"

#include <cstdlib>
#include <memory>
#include <unordered_map>

#include "BodiesOnError.h"
#include "FeatureNames.h"
#include "ZORAllShown.h"
#include "ZORFeature.h"
#include "ZORIMbiErrorMngt.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORIUpdateError.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMbiInputError.h"
#include "ZORMbiInternalError.h"
#include "ZORMfErrUpdateCycle.h"
#include "ZORTopOpInError.h"
#include "ZORTrace.h"

namespace {

using KeptError = ZORHandle<ZORError>;

// `latest` points into the struct itself, at the place written last. A LastErrors must therefore
// not be copied: the pointer in the copy would still lead to the first object.
struct LastErrors {
  KeptError failure;
  KeptError warning;
  KeptError* latest = &failure;

  KeptError& PlaceFor(HRESULT code) { return Failed(code) ? failure : warning; }
  ZORError* Find(HRESULT code) const {
    // S_OK finds nothing, even while a warning is kept. For other codes it only counts whether
    // they are failures: E_FAIL and E_INVALIDARG lead to the same error.
    if (code == S_OK) return nullptr;
    return Failed(code) ? failure.Get() : warning.Get();
  }
};

// Never destroyed: at the end of the process the library of an error's class may be gone already.
LastErrors& TheLastErrors() {
  static auto* const errors = new LastErrors;
  return *errors;
}

ZORBoolean TellWhetherThereIs(const ZORError* error, ZORUnicodeString* text) {
  // Without an error the caller's string keeps what it held before.
  if (error && text) *text = error->GetNLSMessage();
  return error ? TRUE : FALSE;
}

// The attribute that keeps a feature's update error; null when the feature has no such attribute.
ZORISpecAttrKey_var UpdateErrorKey(const ZORISpecAttrAccess_var& attributes) {
  ZORISpecAttrKey_var key;
  if (attributes) attributes->GetAttrKey(ZORMbiAttribute_UpdateError, key.Receive());
  return key;
}

HRESULT AddUpdateErrorAttribute(const ZORISpecObject_var& feature) {
  if (!feature) return E_FAIL;
  ZORISpecAttribute_var attribute;
  return feature->AddAttribute(ZORMbiAttribute_UpdateError, tk_external, sp_NEUTRAL, attribute.Receive());
}

// Makes the update error that the feature wants for this build error, else a plain one.
ZORMfErrUpdate* NewUpdateErrorFor(ZORBaseUnknown* feature, ZORError* error) {
  // Stays null if the feature has no ZORIMbiErrorMngt, if that one supplies nothing, or if the
  // build error is of neither class below. The plain error then steps in, so the result is never
  // null.
  ZORMbiErrUpdate* updateError = nullptr;
  if (const ZORIMbiErrorMngt_var management{feature}) {
    if (auto* const inputError = dynamic_cast<ZORMbiInputError*>(error)) {
      management->CreateApplicativeUpdateError(feature, inputError, &updateError);
    } else if (auto* const internalError = dynamic_cast<ZORMbiInternalError*>(error)) {
      management->CreateApplicativeUpdateError(feature, internalError, &updateError);
    }
  }
  if (!updateError) updateError = new ZORMbiErrUpdate;
  // Needed for both kinds of update error. A text that the feature's class has already set stays,
  // because the message of the build error only fills a gap.
  ZORMbiErrorServices::ManageInfoError(error, updateError);
  return updateError;
}

// For each feature that failed: the others that show, or once showed, its failure.
auto& Sharers() {
  // The keys are bare addresses that keep no feature alive. ForgetFailureOf must run before a
  // feature goes, or a later feature at the same address could take over its list.
  static auto& sharers = *new std::unordered_map<const ZORFeature*, std::vector<ZORBaseUnknown_WR>>;
  return sharers;
}

void HideFaultyFaces(ZORBaseUnknown* feature) {
  const ZORIUpdateError_var carrier(HasBodiesOnError(feature) ? feature : nullptr);
  if (carrier) carrier->UnreferenceErrorRep();
}

// Takes off the errors by which others show the last failure of the feature.
void ClearSharersOf(ZORBaseUnknown* failed) {
  // Takes the whole entry out of the map before the walk, so the loop works on a list of its own,
  // and the next failure of this feature starts with a new one.
  const auto sharers = Sharers().extract(ZORFeature::Behind(failed));
  if (!sharers) return;
  for (const ZORBaseUnknown_WR& sharer : sharers.mapped()) {
    const ZORBaseUnknown_var carrier(sharer);
    const ZORMfErrUpdate* const error = ZORMbiErrorServices::GetUpdateError(carrier);
    // The list also names features that have since lost this error or got another. If B was listed
    // under A but now carries an error with origin B, that error must stay.
    if (!error || !(error->GetOrigin() == failed)) continue;
    HideFaultyFaces(carrier);
    ZORMbiErrorServices::Unmark(carrier);
  }
}

}  // namespace

HRESULT ZORMbiErrorServices::ReturnError(const char*, int, ZORError* error) {
  if (!error || DeletedErrorPointer(error)) return E_FAIL;
  const HRESULT code = error->GetReturnCode();
  LastErrors& lastErrors = TheLastErrors();
  // Overwrites only the place for this kind of code: a new warning leaves an earlier failure
  // readable through its own code.
  lastErrors.latest = &lastErrors.PlaceFor(code);
  // The caller still has to release an error that GetLastError gave him.
  *lastErrors.latest = IsFromLastError(error) ? KeptError(error) : KeptError::Adopt(error);
  return code;
}

HRESULT ZORMbiErrorServices::ReturnError_Manage(const char*, int, HRESULT code, ZORBaseUnknown*,
                                                ZORError* error) {
  LastErrors& lastErrors = TheLastErrors();
  // The first failure wins. A caller further up can pass a more general error here without
  // covering the one left deeper down, and with a code that is no failure nothing is stored.
  if (Failed(code) && !lastErrors.failure && error && !DeletedErrorPointer(error)) {
    lastErrors.failure = error;
    lastErrors.latest = &lastErrors.failure;
  }
  return code;
}

ZORError* ZORMbiErrorServices::GetLastError(const char*, int, HRESULT code) {
  ZORError* const error = TheLastErrors().Find(code);
  if (!error) return nullptr;
  error->AddRef();
  // Counts the references lent out, which ReturnError uses to tell a lent error from a new one.
  // After two calls the count is 2; one ReleaseError makes it 1, and IsFromLastError is still true
  // until the second.
  ++error->m_lent;
  return error;
}

ZORError* ZORMbiErrorServices::GetLastError(const char* file, int line) {
  const LastErrors& lastErrors = TheLastErrors();
  const bool isFailure = lastErrors.latest == &lastErrors.failure;
  // The two codes only choose the place. The error found may bear another failure code than
  // E_FAIL.
  return GetLastError(file, line, isFailure ? E_FAIL : S_FALSE);
}

ZORBoolean ZORMbiErrorServices::ExistLastError(const char*, int, HRESULT code, ZORUnicodeString* text) {
  return TellWhetherThereIs(TheLastErrors().Find(code), text);
}

ZORBoolean ZORMbiErrorServices::ExistLastError(const char*, int) {
  return TellWhetherThereIs(*TheLastErrors().latest, nullptr);
}

ZORBoolean ZORMbiErrorServices::IsFromLastError(const ZORError* error) {
  return error && !DeletedErrorPointer(error) && error->m_lent > 0 ? TRUE : FALSE;
}

void ZORMbiErrorServices::ReleaseError(const char* file, int line, ZORError*& error) {
  FlushError(file, line, E_FAIL, error);
}

void ZORMbiErrorServices::CleanLastError(const char*, int) {
  LastErrors& lastErrors = TheLastErrors();
  // `latest` still points to its place, now empty, so a query without a code finds nothing. Errors
  // already lent live on through the references of their borrowers.
  lastErrors.failure = nullptr;
  lastErrors.warning = nullptr;
}

void ZORMbiErrorServices::DumpLastError(const char* file, int line, ZORBoolean) {
  const ZORError* const error = *TheLastErrors().latest;
  if (!error) return;
  ZORUnicodeString fileText;
  ZORUnicodeString lineText;
  // An empty file name means that the error has no source place. The trace then shows the place of
  // this call instead.
  const bool isKnown = *error->GetSourceFileName();
  GetFileInfo(isKnown ? error->GetSourceFileName() : file, isKnown ? error->GetSourceLineNumber() : line,
              fileText, lineText);
  ZORTrace(error->GetReturnCode() == S_FALSE ? ZORTraceKind::Warning : ZORTraceKind::Error,
           fileText + " @" + lineText + ": " + error->GetNLSMessage());
}

void ZORMbiErrorServices::FlushError(const char*, int, HRESULT, ZORError*& error) {
  // Nulls the caller's pointer first, even if the error is already gone, so a second call with the
  // same pointer does nothing.
  ZORError* const discarded = std::exchange(error, nullptr);
  if (!discarded || DeletedErrorPointer(discarded)) return;
  // If callers still hold references from GetLastError to this error, the discarded one counts as one of
  // these.
  if (discarded->m_lent > 0) --discarded->m_lent;
  discarded->Release();
}

ZORBoolean ZORMbiErrorServices::DeletedErrorPointer(const ZORError* error) {
  return error && !ZORError::IsLiving(error) ? TRUE : FALSE;
}

ZORMfErrUpdate* ZORMbiErrorServices::CastToZORMfErrUpdate(ZORError* error) {
  return dynamic_cast<ZORMfErrUpdate*>(error);
}

void ZORMbiErrorServices::ManageInfoError(const ZORError* from, ZORError* to) {
  if (!from || !to || from == to) return;
  // Applies to errors of all classes; what follows concerns only a target that is an update error.
  to->CopyInformation(*from);
  ZORMfErrUpdate* const update = CastToZORMfErrUpdate(to);
  if (!update) return;
  if (const auto* const fromUpdate = dynamic_cast<const ZORMfErrUpdate*>(from)) {
    update->Merge(*fromUpdate);
  } else if (!update->HasText()) {
    update->SetDiagnostic(from->GetNLSMessage());
  }
}

void ZORMbiErrorServices::CleanDataInError(ZORError* error) {
  if (auto* const failedOperator = dynamic_cast<ZORTopOpInError*>(error)) failedOperator->CleanData();
}

ZORMfErrUpdate* ZORMbiErrorServices::CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                                       ZORMbiErrorMngtType mode,
                                                       ZORListValZORBaseUnknown_var* features,
                                                       ZORListPtrZORMbiColor* colours, ZORBoolean flag) {
  ZORMfErrUpdate* updateError = nullptr;
  SetUpdateErrorOnElem(feature, error, mode, features, colours, flag, updateError);
  return updateError;
}

HRESULT ZORMbiErrorServices::SetUpdateErrorOnElem(ZORBaseUnknown* feature, ZORError* error,
                                                  const ZORMbiErrorMngtType& mode,
                                                  ZORListValZORBaseUnknown_var* features,
                                                  ZORListPtrZORMbiColor*, ZORBoolean, ZORMfErrUpdate*& out) {
  out = nullptr;
  if (!feature || !error) return E_INVALIDARG;
  ZORMfErrUpdate* const givenUpdateError = CastToZORMfErrUpdate(error);
  // SetDupliUpdateError makes the copy and stores it as well, so this branch ends here.
  if (givenUpdateError && mode == ZORMbiErrorMngtType_Duplicate) {
    out = SetDupliUpdateError(feature, givenUpdateError, mode);
    return out ? S_OK : E_FAIL;
  }
  if (givenUpdateError) {
    // This reference is for `out`. The caller still owns the one on `error` and has to release
    // both.
    givenUpdateError->AddRef();
    out = givenUpdateError;
  } else {
    out = NewUpdateErrorFor(feature, error);
    if (ZORAllShown::IsBuilding()) return S_OK;  // a build that includes hidden elements changes no errors
    // Bodies of an earlier failure go even if the new error brings none; otherwise the feature
    // would keep showing where the old operation failed.
    UnsetBodiesOnError(feature);
    if (auto* const failedOperator = dynamic_cast<ZORTopOpInError*>(error)) {
      SetBodiesOnError(feature, *failedOperator);
    }
  }
  // An update error that already concerns a feature keeps it when it is put on another one, so the
  // message still leads to the place of the failure.
  if (!out->GetAssociatedFeature()) out->SetAssociatedFeature(feature);
  if (features) {
    for (const ZORBaseUnknown_var& blamed : *features) out->AddSickFeature(blamed);
  }
  return SetUpdateError(feature, out);
}

ZORMfErrUpdate* ZORMbiErrorServices::ManageUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                                       ZORMbiUpdateErrorType type) {
  const ZORIMbiErrorMngt_var management(feature);
  ZORMfErrUpdate* const caughtError = CastToZORMfErrUpdate(error);
  if (!management || !caughtError) return nullptr;
  ZORISpecObject_var specification;
  ZORMfErrUpdate* betterError = nullptr;
  management->CreateNewUpdateError(feature, caughtError, type, &specification.Receive(), &betterError);
  if (!betterError) return nullptr;
  // Must come before the specification gets the error. An error without an origin takes this
  // feature as origin here, so the specification is listed as its sharer and is cleared with it.
  SetUpdateError(feature, betterError);
  if (specification && !HasUpdateError(specification)) SetUpdateError(specification, betterError);
  return betterError;
}

ZORMfErrUpdateCycle* ZORMbiErrorServices::CreateUpdateCycleError(ZORBaseUnknown* feature,
                                                                 const ZORListValZORISpecObject_var& cycle) {
  auto* const error = new ZORMfErrUpdateCycle;
  error->SetAssociatedFeature(feature);
  for (const ZORISpecObject_var& member : cycle) error->AddSickFeature(member);
  // An empty cycle has no names to show, so the error then gets no parameter.
  if (cycle.Size() > 0) error->SetNLSParameters(1, NamesInMessage(cycle));
  return error;
}

ZORMfErrUpdate* ZORMbiErrorServices::SetDupliUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                                         const ZORMbiErrorMngtType&) {
  if (!feature || !error || DeletedErrorPointer(error)) return nullptr;
  // The extra reference makes this case look like the others: the caller releases whatever comes
  // back, copy or not.
  if (GetUpdateError(feature) == error) {
    error->AddRef();
    return error;
  }
  auto* const copy = static_cast<ZORMfErrUpdate*>(error->CloneSelf());
  // On success the caller gets the reference from cloning. On failure nobody else would release
  // the copy, hence the Release below.
  if (Succeeded(SetUpdateError(feature, copy))) return copy;
  copy->Release();
  return nullptr;
}

void ZORMbiErrorServices::SetDupliUpdateErrorOnElem(ZORBaseUnknown* element, ZORError* error) {
  if (!error || DeletedErrorPointer(error)) return;
  if (ZORMfErrUpdate* const set = CreateUpdateError(element, error, ZORMbiErrorMngtType_Duplicate))
    set->Release();
}

HRESULT ZORMbiErrorServices::SetUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error) {
  if (ZORAllShown::IsBuilding()) return S_OK;  // a build that includes hidden elements changes no errors
  const ZORISpecAttrAccess_var attributes(feature);
  if (!attributes) return E_FAIL;
  ZORISpecAttrKey_var key = UpdateErrorKey(attributes);
  // Removing an error that isn't there counts as success, so callers needn't check first.
  if (!error) return key && attributes->IsValued(key) ? attributes->UnsetValue(key) : S_OK;
  if (!key) {
    if (Failed(AddUpdateErrorAttribute(feature))) return E_FAIL;
    // The key found above was null because the attribute didn't exist yet, so it has to be looked
    // up again.
    key = UpdateErrorKey(attributes);
  }
  // Only the first feature becomes the origin. An error set on A gets origin A; if it is then set
  // on B, it keeps A, and B joins A's list. RazUpdateError on A thus clears B, too. The count
  // check lists B once, however often it gets the error.
  if (!error->GetOrigin()) error->SetOrigin(feature);
  if (const ZORISpecObject_var origin = error->GetOrigin(); !(origin == feature)) {
    auto& sharers = Sharers()[ZORFeature::Behind(origin)];
    if (!std::ranges::count(sharers, ZORBaseUnknown_WR(feature))) sharers.emplace_back(feature);
  }
  return attributes->SetExternalObject(key, error);
}

// The local handle gives up its reference on return. A caller that needs the error after the
// attribute is changed or unset must take a reference before that.
ZORMfErrUpdate* ZORMbiErrorServices::GetUpdateError(ZORBaseUnknown* feature) {
  const ZORISpecAttrAccess_var attributes(feature);
  const ZORISpecAttrKey_var key = UpdateErrorKey(attributes);
  if (!key || !attributes->IsValued(key)) return nullptr;
  ZORBaseUnknown_var kept;
  // Load option 2 opens no other document.
  attributes->GetExternalObject(key, 0, 2, kept.Receive());
  return dynamic_cast<ZORMfErrUpdate*>(kept.Get());  // the feature keeps it alive
}

ZORBoolean ZORMbiErrorServices::HasUpdateError(ZORBaseUnknown* feature, ZORBoolean flag) {
  if (GetUpdateError(feature)) return TRUE;
  const ZORISpecObject_var father(feature);
  if (!flag || !father) return FALSE;
  ZORListValZORISpecObject_var children;
  // Searches depth first and stops at the first error found, so a large tree is walked completely
  // only if it has none.
  father->ListComponents(children);
  for (const ZORISpecObject_var& child : children) {
    if (HasUpdateError(child, TRUE)) return TRUE;
  }
  return FALSE;
}

void ZORMbiErrorServices::Unmark(ZORBaseUnknown* feature) {
  if (HasBodiesOnError(feature)) UnsetBodiesOnError(feature);
  SetUpdateError(feature, nullptr);
}

// The feature removes its error itself, as its class may also remove the errors of other features.
void ZORMbiErrorServices::RazUpdateError(ZORBaseUnknown* feature) {
  if (ZORAllShown::IsBuilding()) return;  // a build that includes hidden elements changes no errors
  // Must precede the early return: the feature's own error may be gone already while others still
  // show the failure.
  ClearSharersOf(feature);
  if (!GetUpdateError(feature) && !HasBodiesOnError(feature)) return;
  if (const ZORIUpdateError_var carrier{feature}) carrier->UnsetUpdateError();
  // Covers features without ZORIUpdateError and those whose own removal leaves the attribute set.
  // If it is already unset, this does nothing.
  SetUpdateError(feature, nullptr);
}

void ZORMbiErrorServices::ForgetFailureOf(ZORBaseUnknown* feature) {
  // Only the display and the sharers are dealt with; the update error on the feature itself stays
  // in its attribute.
  HideFaultyFaces(feature);
  ClearSharersOf(feature);
}

HRESULT ZORMbiErrorServices::GetSickFeaturesWithTopoError(ZORBaseUnknown* feature,
                                                          ZORListValZORISpecObject_var& sick) {
  if (!feature) return E_INVALIDARG;
  sick.RemoveAll();
  if (const ZORMfErrUpdate* const error = GetUpdateError(feature)) {
    error->GetSickFeatures(sick);
    // The blamed features may already include this one, hence the Locate. If F's error blames A
    // and F and concerns B, the list grows to A, F, B, and ends as A, B once F is removed.
    const ZORISpecObject_var failed = error->GetAssociatedFeature();
    if (failed && !sick.Locate(failed)) sick.Append(failed);
  }
  sick.RemoveValue(feature);
  return S_OK;
}

// Only the presence of the variable counts, not its value: ZORMbiErrorDebug=0 switches debugging
// on as well.
ZORBoolean ZORMbiErrorServices::DebugErrorActif() { return std::getenv("ZORMbiErrorDebug") ? TRUE : FALSE; }

void ZORMbiErrorServices::ShowDebugMsgInfo(const ZORUnicodeString& text) {
  if (!text.IsEmpty() && DebugErrorActif()) ZORTrace(ZORTraceKind::Information, text);
}

void ZORMbiErrorServices::GetFileInfo(const char* file, int line, ZORUnicodeString& fileText,
                                      ZORUnicodeString& lineText) {
  const std::string path = file ? file : "";
  // For "host/errors/a.cpp" the last slash is at 11, so the text starts at 12: "a.cpp". Without a
  // slash rfind gives npos, and npos + 1 wraps round to 0, which keeps the whole name.
  fileText = path.substr(path.rfind('/') + 1);
  lineText.BuildFromNum(line);
}

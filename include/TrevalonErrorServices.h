// What the library does with errors: makes them, names features in their messages, shows them to the
// designer, and decides at the end of an operation where an error goes. `file` and `line` always tell the
// caller's place.
//
// An operation may hand its error out (`errorOut`), leave it as the host's last error, or discard it;
// ManageReturnedError and ReturnError_Manage keep to that.
#pragma once

#include "ZORErrorType.h"
#include "ZORFmErrorElementType.h"
#include "ZORFmUpdateErrorType.h"
#include "ZORListPtr.h"
#include "ZORLists.h"
#include "ZORMbiErrorMngtType.h"
#include "ZORMbiUpdateErrorType.h"

class ZORError;
class ZORInputError;
class ZORInternalError;
class ZORMbiColor;
using ZORListPtrZORMbiColor = ZORListPtr<ZORMbiColor>;
class ZORMbiErrUpdate;
class ZORMbiInputError;
class ZORMbiInternalError;
class ZORMfErrUpdate;
class ZORMfErrUpdateCycle;

class TrevalonErrorServices {
 public:
  // New errors, owned by the caller. The forms without catalog take a message of the library's own; those
  // without type and code make an error that stands for E_FAIL.
  static ZORInputError* CreateFmInputError(const char* catalog, const char* msgId, ZORErrorType type,
                                           HRESULT code, const char* file, int line);
  static ZORInputError* CreateFmInputError(const char* msgId, ZORErrorType type, HRESULT code,
                                           const char* file, int line);
  static ZORInputError* CreateFmInputError(const char* msgId, const char* file, int line);
  static ZORInternalError* CreateFmInternalError(const char* catalog, const char* msgId, ZORErrorType type,
                                                 HRESULT code, const char* file, int line);
  static ZORInternalError* CreateFmInternalError(const char* msgId, ZORErrorType type, HRESULT code,
                                                 const char* file, int line);
  static ZORInternalError* CreateFmInternalError(const char* msgId, const char* file, int line);

  // Text of a message. A missing one raises the internal error.
  static ZORUnicodeString BuildFmMessage(const ZORString& catalog, const ZORString& key,
                                         ZORUnicodeString* parameters, int count);
  static ZORUnicodeString BuildFmMessage(const ZORString& key, ZORUnicodeString* parameters, int count);

  // How a message names an object: `kind` is the name of its type, `name` that under which the designer sees
  // it. With `ownName` a feature isn't replaced by the one that is shown for it; `isReplaced` tells 1 when it
  // was.
  static void GetValidName(ZORBaseUnknown* object, ZORUnicodeString& kind, ZORUnicodeString& name,
                           int* isReplaced, ZORBoolean ownName);
  static ZORUnicodeString GetBasicName(ZORBaseUnknown* object);

  // The different names in a list, with commas, in lines of 1 to 5. `onePerLine` of 1 and more: one a line.
  static HRESULT CreateStringFromFtrList(const ZORListValZORBaseUnknown_WR& list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(const ZORListValZORBaseUnknown_var& list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(const ZORListValZORISpecObject_var& list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  // A null list is an empty one.
  static HRESULT CreateStringFromFtrList(ZORListValZORBaseUnknown_WR* list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(ZORListValZORBaseUnknown_var* list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(ZORListValZORISpecObject_var* list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);

  static void ShowDebugMsgInfo(const ZORUnicodeString& text);

  // Panels for the designer. They answer E_FAIL when there is nothing to show or no way to show it.
  static HRESULT ManageErrorPanel(const char* file, int line, ZORError* error);
  static HRESULT ManageErrorPanel(const char* file, int line, const ZORUnicodeString& text,
                                  const ZORErrorType& type);
  // Shows the last error for that code.
  static HRESULT ManageErrorPanel(const char* file, int line, const HRESULT& code);
  static HRESULT ManageBasicErrorPanel(const char* file, int line, const ZORUnicodeString& text);
  static HRESULT ManageLastErrorPanel(const char* file, int line);

  // Hands the error out where the caller asked for it, else discards it. `error` is null afterwards.
  static void ManageReturnedBasicError(const char* file, int line, ZORError*& error, ZORError** errorOut);
  // The same at the end of an operation; with `toLastError` an error that nobody asked for becomes the last
  // one. Answers the code to return. An error beside a success stays where it is: E_FAIL.
  static HRESULT ManageReturnedError(const char* file, int line, HRESULT code, ZORError*& error,
                                     ZORError** errorOut, ZORBoolean toLastError);
  // Code to return after an operation, with the last error that goes with it: the one there is, else `error`,
  // which is taken over and null afterwards, else an internal one. A success, and a feature that carries an
  // update error, leave no last error.
  static HRESULT ReturnError_Manage(const char* file, int line, const HRESULT& code, ZORBaseUnknown* feature,
                                    ZORError*& error);
  static HRESULT ReturnError_Manage(const char* file, int line, const HRESULT& code);

  // --- Update errors: what a feature fails with that the designer never sees is shown on the functional
  // element that answers for it ---

  static HRESULT GetFmUpdateErrorType(ZORError* error, ZORFmUpdateErrorType& type);
  // Puts the error on the feature, and returns the update error made of it.
  static ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                           const ZORMbiErrorMngtType& mode,
                                           ZORListValZORBaseUnknown_var* features,
                                           ZORListPtrZORMbiColor* colours, ZORBoolean flag);
  // A clearer error in place of one that was raised while the feature was updated, and the specification that
  // answers for it; null when the raised one serves. The caller owns the new one and sets it on the feature.
  static ZORMfErrUpdate* CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                              ZORMbiUpdateErrorType type, ZORISpecObject** specification);
  // The update error to make of a build error. S_FALSE for an error of another class.
  static HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInputError* error,
                                              ZORMbiErrUpdate** updateError);
  static HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInternalError* error,
                                              ZORMbiErrUpdate** updateError);
  // The functional elements that share the errors of this one, appended: its combining shapes, their results,
  // and the bodies that hold these.
  static HRESULT GetFuncElemsForDupliUdateError(ZORBaseUnknown* element,
                                                ZORListValZORISpecObject_var& elements);
  static void SetDupliUpdateErrorOnFuncElem(ZORBaseUnknown* feature, ZORError* error);
  static HRESULT UnsetUpdateErrorXUM(ZORBaseUnknown* feature);
  // The feature that the tree shows in its place; null when there is none.
  static ZORISpecObject_var GetVisibleFeature(ZORBaseUnknown* feature);

  // --- Update cycles, and the sick features that explain an update error ---

  // Appends the features of the cycle that the designer sees, then the feature itself.
  static HRESULT AddFeaturesOfUpdateCycle(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& cycle);
  // Puts the cycle error on the feature, or its specification, and on what shares its errors. Both errors are
  // the caller's; they get the feature that they are about.
  static HRESULT SetUpdateCycleErrorOnFeature(ZORBaseUnknown* feature, const ZORUnicodeString& text,
                                              ZORMfErrUpdateCycle*& first, ZORMfErrUpdateCycle*& second);
  // Replaces what the list held. S_FALSE and no features for an error that is no update error.
  static HRESULT GetListOfSickFeatures(ZORError* error, ZORListValZORISpecObject_var& features);
  // Appends the descendants that failed with bodies to show.
  static HRESULT GetSickFeaturesWithTopoError(ZORBaseUnknown* feature,
                                              ZORListValZORBaseUnknown_var& features);
  // Appends the selections inside the element that find no cells any more; for each, whether its support lies
  // inside, too; and the features outside that they depend on.
  static HRESULT RetrieveUnresolveBReps(ZORError* error, ZORBaseUnknown* element,
                                        ZORListValZORBaseUnknown_var& breps,
                                        ZORListValZORBaseUnknown_var& features, ZORRawCollint& inside);

  // --- Copy and paste ---

  // The error of a step, made of the last error for that code, or of a given one; null when there is nothing
  // to tell. The caller owns it. A warning is one that doesn't end the step.
  static ZORError* CreateCCPError(HRESULT code, ZORBoolean& isWarning);
  static ZORError* CreateCCPError(HRESULT code, ZORError* error, ZORBoolean& isWarning);
  static ZORError* CreateCCPError(ZORError* error, ZORBoolean& isWarning);
  static ZORError* CreateCCPWarning(const char* file, int line, const ZORUnicodeString& message,
                                    ZORErrorType type);
  // Ends a step: the designer reads warnings that matter, and an error is handed out.
  static void ManageCCPError(ZORBaseUnknown* element, HRESULT code, ZORError* error, ZORError** errorOut);
  static void ManageCCPError(ZORBaseUnknown* element, HRESULT code, ZORError** errorOut);

  // --- An import that doesn't follow its source. The caller owns the errors ---

  static ZORError* CreateErrSynchroInconsistent(ZORBaseUnknown* feature);
  static ZORError* CreateErrSynchroMissingReference(ZORBaseUnknown* feature);
  static ZORError* CreateErrSynchroNonUpdatableReference(ZORBaseUnknown* feature, ZORBaseUnknown* reference);
  // How the designer knows the source, as in "Part!Body", and the import. Without reference the source is
  // asked of the import.
  static HRESULT GetInfosForErrSynchro(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                       ZORUnicodeString& source, ZORUnicodeString& target);
  // Notes the failure in the report of the part.
  static void SetSynchroFailureReport(ZORBaseUnknown* feature, ZORError* error);

  // An error as one text, to be kept beside the element that raised it, and back.
  static HRESULT CreateFMErrorInfosString(ZORError* error, ZORUnicodeString& infos);
  static HRESULT ReadFMErrorInfosString(const ZORUnicodeString& infos, ZORFmUpdateErrorType& updateType,
                                        ZORUnicodeString& className, ZORUnicodeString& msgId,
                                        ZORErrorType& type, ZORUnicodeString& message);

 private:
  // The search for the specification that answers for an error. `raiseAnew`: an error of its own is to be
  // made for it. `global`: the global specification that the error names, or null.
  static HRESULT CorrespondingFuncSpecRetrieved(ZORBaseUnknown* updated, ZORError* error,
                                                ZORBaseUnknown* associated, ZORBaseUnknown* global,
                                                const ZORListValZORISpecObject_var& sick,
                                                ZORISpecObject** specification, ZORBoolean& raiseAnew);
  // Inside an import: the specification that uses one of the combining-shape elements `cfes`.
  static HRESULT CorrespondingFuncSpecRetrievedForImport(ZORBaseUnknown* updated, ZORError* error,
                                                         ZORBaseUnknown* import, ZORBaseUnknown* global,
                                                         const ZORListValZORISpecObject_var& cfes,
                                                         ZORISpecObject** specification,
                                                         ZORBoolean& raiseAnew);
  // Searches the specifications that contribute to an element or boolean operation of a combining shape.
  static HRESULT CorrespondingFuncSpecRetrievedWithBucketOrBoolean(ZORBaseUnknown* element,
                                                                   const ZORListValZORISpecObject_var& sick,
                                                                   ZORISpecObject** specification,
                                                                   ZORBoolean& raiseAnew);
  // The same for an operation of which the sick features, if there are any, tell more.
  static HRESULT FindBehindOperation(const ZORISpecObject_var& operation, const ZORISpecObject_var& master,
                                     const ZORListValZORISpecObject_var& sick, ZORISpecObject** specification,
                                     ZORBoolean& raiseAnew);
  static HRESULT GetAssociatedGlobalFuncSpec(ZORError* error, ZORBaseUnknown** global);
  static HRESULT GetTypeElem(ZORBaseUnknown* element, ZORFmErrorElementType& type);

  // With `onlyVisible`, the sick features of the other error come in place of a feature that the tree hides.
  static void AddSickFeature(ZORMfErrUpdate* error, ZORBaseUnknown* feature, ZORBoolean onlyVisible,
                             ZORMfErrUpdate* other);
  // Adds the feature, and leaves out those that the tree shows through another one.
  static void ManageSickFeatures(ZORBaseUnknown* feature, ZORMfErrUpdate* error);
  static ZORBoolean IsFeatureToKeepInErrorList(const ZORISpecObject_var& feature);
};

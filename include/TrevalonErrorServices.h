// What the library does with errors: makes them, names features in their messages, shows them to the
// designer, and decides at the end of an operation where an error goes. `file` and `line` tell the caller's
// place.
//
// An operation may hand its error out (`errorOut`), leave it as the host's last error, or discard it: see
// ManageReturnedError and ReturnError_Manage.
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
  // without type and code make an error with the code E_FAIL.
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

  // Makes the text of a message. When the catalog lacks this message, an internal error is raised.
  static ZORUnicodeString BuildFmMessage(const ZORString& catalog, const ZORString& key,
                                         ZORUnicodeString* parameters, int count);
  static ZORUnicodeString BuildFmMessage(const ZORString& key, ZORUnicodeString* parameters, int count);

  // How a message names an object: `kind` gets the name of its type, `name` the name that the designer sees.
  // A feature that the tree hides gets type and name of the feature that is shown in its place, and
  // `isReplaced` gets 1. Selections always keep their own name; with `ownName`, all features do.
  static void GetValidName(ZORBaseUnknown* object, ZORUnicodeString& kind, ZORUnicodeString& name,
                           int* isReplaced, ZORBoolean ownName);
  static ZORUnicodeString GetBasicName(ZORBaseUnknown* object);

  // Lists the names of the elements, each once and with commas between them. A line has 1 to 5 names, or a
  // single one when `onePerLine` is 1 or more.
  static HRESULT CreateStringFromFtrList(const ZORListValZORBaseUnknown_WR& list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(const ZORListValZORBaseUnknown_var& list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(const ZORListValZORISpecObject_var& list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  // The next three functions take a pointer to the list. Null counts as an empty list.
  static HRESULT CreateStringFromFtrList(ZORListValZORBaseUnknown_WR* list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(ZORListValZORBaseUnknown_var* list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);
  static HRESULT CreateStringFromFtrList(ZORListValZORISpecObject_var* list, ZORUnicodeString& text,
                                         int onePerLine, ZORBoolean ownName);

  static void ShowDebugMsgInfo(const ZORUnicodeString& text);

  // Panels for the designer. They answer E_FAIL when there is no error to show or no way to show it.
  static HRESULT ManageErrorPanel(const char* file, int line, ZORError* error);
  static HRESULT ManageErrorPanel(const char* file, int line, const ZORUnicodeString& text,
                                  const ZORErrorType& type);
  // After a failure or S_FALSE, shows the last error for that code or, when there is none, an internal error.
  static HRESULT ManageErrorPanel(const char* file, int line, const HRESULT& code);
  static HRESULT ManageBasicErrorPanel(const char* file, int line, const ZORUnicodeString& text);
  static HRESULT ManageLastErrorPanel(const char* file, int line);

  // Hands the error to `errorOut`, or discards it when `errorOut` is null. `error` is null afterwards.
  static void ManageReturnedBasicError(const char* file, int line, ZORError*& error, ZORError** errorOut);
  // Ends an operation, and returns the code that it should answer. `errorOut` gets the error. When `errorOut`
  // is null, the error is discarded or, with `toLastError`, becomes the last error, whose code is the answer.
  // An error that comes with S_OK or S_FALSE stays in `error`, and the answer is E_FAIL.
  static HRESULT ManageReturnedError(const char* file, int line, HRESULT code, ZORError*& error,
                                     ZORError** errorOut, ZORBoolean toLastError);
  // Ends an operation that has this code, and returns the code that it should answer:
  // - After S_OK, or when the feature carries an update error: the same code. No last error is left.
  // - Else, if there is a last error for this code: E_FAIL, even for S_FALSE. The last error stays.
  // - Else, if `error` is given: the code of `error`, which becomes the last error and is null afterwards.
  // - Else S_FALSE stays. A failure gets a new internal error as last error, and the code of this error.
  static HRESULT ReturnError_Manage(const char* file, int line, const HRESULT& code, ZORBaseUnknown* feature,
                                    ZORError*& error);
  static HRESULT ReturnError_Manage(const char* file, int line, const HRESULT& code);

  // --- Update errors. When a feature fails that the designer never sees, the functional element that answers
  // for it shows the error ---

  static HRESULT GetFmUpdateErrorType(ZORError* error, ZORFmUpdateErrorType& type);
  // Puts the error on the feature as update error. Returns this update error; the caller releases it.
  static ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                           const ZORMbiErrorMngtType& mode,
                                           ZORListValZORBaseUnknown_var* features,
                                           ZORListPtrZORMbiColor* colours, ZORBoolean flag);
  // Makes a clearer error in place of one that was raised while the feature was updated; null when the raised
  // one stays. `specification` gets the specification that answers for the error. The caller owns the new
  // error, and sets it on the feature.
  static ZORMfErrUpdate* CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                              ZORMbiUpdateErrorType type, ZORISpecObject** specification);
  // Makes an update error of the class that suits a build error. The host then fills it with what the build
  // error tells.
  static HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInputError* error,
                                              ZORMbiErrUpdate** updateError);
  static HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInternalError* error,
                                              ZORMbiErrUpdate** updateError);
  // Appends the elements that may show the errors of the given one, too: its combining shapes, their results,
  // and the bodies that hold these.
  static HRESULT GetFuncElemsForDupliUdateError(ZORBaseUnknown* element,
                                                ZORListValZORISpecObject_var& elements);
  // Shows the feature's error also on its combining shapes that are out of date, on their results, and on the
  // bodies that hold these.
  static void SetDupliUpdateErrorOnFuncElem(ZORBaseUnknown* feature, ZORError* error);
  static HRESULT UnsetUpdateErrorXUM(ZORBaseUnknown* feature);
  // The feature that the tree shows for the given one, which may be that feature itself; null when
  // there is none.
  static ZORISpecObject_var GetVisibleFeature(ZORBaseUnknown* feature);

  // --- Update cycles, and the sick features that explain an update error ---

  // Looks for selections that use the feature and have a functional set as support: they may close the cycle.
  // Appends the visible features that hold these selections and, if there are any, the feature itself.
  static HRESULT AddFeaturesOfUpdateCycle(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& cycle);
  // Puts `first` on the feature or, for an elementary specification, on the functional specification that it
  // belongs to. The elementary specification, and the elements that show the errors of the functional one,
  // get new cycle errors with `text`. `second` is put nowhere, but concerns the same feature as `first`.
  static HRESULT SetUpdateCycleErrorOnFeature(ZORBaseUnknown* feature, const ZORUnicodeString& text,
                                              ZORMfErrUpdateCycle*& first, ZORMfErrUpdateCycle*& second);
  // Fills the list with the sick features of an update error. For any other kind of error, the list becomes
  // empty, with S_FALSE.
  static HRESULT GetListOfSickFeatures(ZORError* error, ZORListValZORISpecObject_var& features);
  // Appends the descendants that have an update error together with bodies by which the 3D view shows it.
  static HRESULT GetSickFeaturesWithTopoError(ZORBaseUnknown* feature,
                                              ZORListValZORBaseUnknown_var& features);
  // Looks among the sick features of the error for selections in the element that find no cells on their
  // support. `breps` gets these, `inside` for each whether its support lies in the element, too, and
  // `features` what they depend on outside of the element.
  static HRESULT RetrieveUnresolveBReps(ZORError* error, ZORBaseUnknown* element,
                                        ZORListValZORBaseUnknown_var& breps,
                                        ZORListValZORBaseUnknown_var& features, ZORRawCollint& inside);

  // --- Copy and paste ---

  // Makes the error of a step in a copy or paste. It is made from `error` or, in the form without `error`,
  // from the last error for `code`. It tells of an internal error when there is no such last error, or when
  // `error` has another code than `code`. Null when `error` is null, or when only the code S_OK is given. The
  // caller owns the new error. `isWarning` tells whether it is only a warning.
  static ZORError* CreateCCPError(HRESULT code, ZORBoolean& isWarning);
  static ZORError* CreateCCPError(HRESULT code, ZORError* error, ZORBoolean& isWarning);
  static ZORError* CreateCCPError(ZORError* error, ZORBoolean& isWarning);
  // Here, `file` and `line` tell where the original error arose.
  static ZORError* CreateCCPWarning(const char* file, int line, const ZORUnicodeString& message,
                                    ZORErrorType type);
  // Ends a step of a copy or paste: the designer reads warnings that matter, and an error is handed out.
  static void ManageCCPError(ZORBaseUnknown* element, HRESULT code, ZORError* error, ZORError** errorOut);
  static void ManageCCPError(ZORBaseUnknown* element, HRESULT code, ZORError** errorOut);

  // --- An import that doesn't follow its source. The caller owns the errors ---

  static ZORError* CreateErrSynchroInconsistent(ZORBaseUnknown* feature);
  static ZORError* CreateErrSynchroMissingReference(ZORBaseUnknown* feature);
  static ZORError* CreateErrSynchroNonUpdatableReference(ZORBaseUnknown* feature, ZORBaseUnknown* reference);
  // The names by which the designer knows the source, as in "Part!Body", and the import. Without `reference`,
  // the import is asked for its source.
  static HRESULT GetInfosForErrSynchro(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                       ZORUnicodeString& source, ZORUnicodeString& target);
  // Notes the failure in the report of the part.
  static void SetSynchroFailureReport(ZORBaseUnknown* feature, ZORError* error);

  // These write an error as one text, which can be kept with the element that raised it, and read it again.
  static HRESULT CreateFMErrorInfosString(ZORError* error, ZORUnicodeString& infos);
  static HRESULT ReadFMErrorInfosString(const ZORUnicodeString& infos, ZORFmUpdateErrorType& updateType,
                                        ZORUnicodeString& className, ZORUnicodeString& msgId,
                                        ZORErrorType& type, ZORUnicodeString& message);

 private:
  // Looks for the specification that answers for an error. `raiseAnew`: a new error is to be made in
  // place of this one. `global`: the global specification that the error names, or null.
  static HRESULT CorrespondingFuncSpecRetrieved(ZORBaseUnknown* updated, ZORError* error,
                                                ZORBaseUnknown* associated, ZORBaseUnknown* global,
                                                const ZORListValZORISpecObject_var& sick,
                                                ZORISpecObject** specification, ZORBoolean& raiseAnew);
  // Looks for the specification that answers for the error of an import: `global`, if that is given.
  // Otherwise it is a global specification of the same body that uses one of the combining-shape elements
  // `cfes`, or the shape of the import.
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
  // Finds the specification that made a boolean operation fail. Looks at the sick features first, as these
  // tell more.
  static HRESULT FindBehindOperation(const ZORISpecObject_var& operation, const ZORISpecObject_var& master,
                                     const ZORListValZORISpecObject_var& sick, ZORISpecObject** specification,
                                     ZORBoolean& raiseAnew);
  static HRESULT GetAssociatedGlobalFuncSpec(ZORError* error, ZORBaseUnknown** global);
  static HRESULT GetTypeElem(ZORBaseUnknown* element, ZORFmErrorElementType& type);

  // Adds the feature to the sick ones of `error`. With `onlyVisible`, a feature for which IsVisibleFeature
  // says no isn't added, unless it is a selection. The sick features of `other` are added in its place.
  static void AddSickFeature(ZORMfErrUpdate* error, ZORBaseUnknown* feature, ZORBoolean onlyVisible,
                             ZORMfErrUpdate* other);
  // Adds the feature to the sick ones of the error if the tree shows it, and removes those that the
  // tree shows through another one. A selection is always added, and never removed.
  static void ManageSickFeatures(ZORBaseUnknown* feature, ZORMfErrUpdate* error);
  static ZORBoolean IsFeatureToKeepInErrorList(const ZORISpecObject_var& feature);
};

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

  // Makes the text of a message. When the catalog lacks it, the internal error is raised.
  static ZORUnicodeString BuildFmMessage(const ZORString& catalog, const ZORString& key,
                                         ZORUnicodeString* parameters, int count);
  static ZORUnicodeString BuildFmMessage(const ZORString& key, ZORUnicodeString* parameters, int count);

  // How a message names an object: `kind` is the name of its type, `name` that under which the designer sees
  // it. With `ownName` a feature isn't replaced by the one that is shown for it; `isReplaced` tells 1 when it
  // was.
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
  // In these a null list counts as an empty one.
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

  // Hands the error to `errorOut`, or discards it when that is null. `error` is null afterwards.
  static void ManageReturnedBasicError(const char* file, int line, ZORError*& error, ZORError** errorOut);
  // The same at the end of an operation, whose code it returns. With `toLastError`, an error that isn't asked
  // for (`errorOut` is null) becomes the last error. An error that comes with a success stays in `error`, and
  // the code is E_FAIL.
  static HRESULT ManageReturnedError(const char* file, int line, HRESULT code, ZORError*& error,
                                     ZORError** errorOut, ZORBoolean toLastError);
  // Ends an operation: returns its code, and leaves the last error that belongs to this code. After S_OK, or
  // when the feature carries an update error, no last error is left. Else a last error that is there already
  // for this code stays, and the answer is E_FAIL, even for S_FALSE. When there is none, `error` becomes the
  // last error, and is null afterwards. A failure without any error gets a new internal one.
  static HRESULT ReturnError_Manage(const char* file, int line, const HRESULT& code, ZORBaseUnknown* feature,
                                    ZORError*& error);
  static HRESULT ReturnError_Manage(const char* file, int line, const HRESULT& code);

  // --- Update errors. When a feature fails that the designer never sees, the functional element that answers
  // for it shows the error ---

  static HRESULT GetFmUpdateErrorType(ZORError* error, ZORFmUpdateErrorType& type);
  // Puts the error on the feature, and returns the update error made of it.
  static ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                           const ZORMbiErrorMngtType& mode,
                                           ZORListValZORBaseUnknown_var* features,
                                           ZORListPtrZORMbiColor* colours, ZORBoolean flag);
  // Makes a clearer error in place of one that was raised while the feature was updated; null when the raised
  // one is clear enough. `specification` gets the specification that answers for the error. The caller owns
  // the new error, and sets it on the feature.
  static ZORMfErrUpdate* CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                              ZORMbiUpdateErrorType type, ZORISpecObject** specification);
  // Makes an update error of the class that suits a build error. The host then fills it with what the build
  // error tells.
  static HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInputError* error,
                                              ZORMbiErrUpdate** updateError);
  static HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInternalError* error,
                                              ZORMbiErrUpdate** updateError);
  // Appends the functional elements that show the errors of the given one, too: its combining shapes, their
  // results, and the bodies that hold these.
  static HRESULT GetFuncElemsForDupliUdateError(ZORBaseUnknown* element,
                                                ZORListValZORISpecObject_var& elements);
  static void SetDupliUpdateErrorOnFuncElem(ZORBaseUnknown* feature, ZORError* error);
  static HRESULT UnsetUpdateErrorXUM(ZORBaseUnknown* feature);
  // The feature that the tree shows in place of the given one; null when there is none.
  static ZORISpecObject_var GetVisibleFeature(ZORBaseUnknown* feature);

  // --- Update cycles, and the sick features that explain an update error ---

  // Appends the features of the cycle that the designer sees and, if there are any, the feature itself.
  static HRESULT AddFeaturesOfUpdateCycle(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& cycle);
  // Puts the cycle error on the feature, for an elementary specification also on the functional specification
  // that it belongs to, and on the elements that show the errors of that specification. The caller makes both
  // errors; they get the feature that they are about.
  static HRESULT SetUpdateCycleErrorOnFeature(ZORBaseUnknown* feature, const ZORUnicodeString& text,
                                              ZORMfErrUpdateCycle*& first, ZORMfErrUpdateCycle*& second);
  // Lists the sick features of an update error, in place of what the list held. S_FALSE and none for another
  // error.
  static HRESULT GetListOfSickFeatures(ZORError* error, ZORListValZORISpecObject_var& features);
  // Appends the descendants that failed with bodies to show.
  static HRESULT GetSickFeaturesWithTopoError(ZORBaseUnknown* feature,
                                              ZORListValZORBaseUnknown_var& features);
  // Looks among the sick features of the error for selections in the element that find no cells any more.
  // `breps` gets these, and `inside` in parallel whether their support lies in the element, too. `features`
  // gets what they depend on outside of the element.
  static HRESULT RetrieveUnresolveBReps(ZORError* error, ZORBaseUnknown* element,
                                        ZORListValZORBaseUnknown_var& breps,
                                        ZORListValZORBaseUnknown_var& features, ZORRawCollint& inside);

  // --- Copy and paste ---

  // Makes the error of a step from the last error for that code, or from a given one; null when there is
  // nothing to tell. The caller owns it. `isWarning`: the step goes on all the same.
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
  // Looks for the specification that answers for an error. `raiseAnew`: an error of its own is to be made for
  // it. `global`: the global specification that the error names, or null.
  static HRESULT CorrespondingFuncSpecRetrieved(ZORBaseUnknown* updated, ZORError* error,
                                                ZORBaseUnknown* associated, ZORBaseUnknown* global,
                                                const ZORListValZORISpecObject_var& sick,
                                                ZORISpecObject** specification, ZORBoolean& raiseAnew);
  // The same inside an import: finds the specification that uses one of the combining-shape elements `cfes`.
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
  // The same for a boolean operation: it looks at the sick features first, as these tell more.
  static HRESULT FindBehindOperation(const ZORISpecObject_var& operation, const ZORISpecObject_var& master,
                                     const ZORListValZORISpecObject_var& sick, ZORISpecObject** specification,
                                     ZORBoolean& raiseAnew);
  static HRESULT GetAssociatedGlobalFuncSpec(ZORError* error, ZORBaseUnknown** global);
  static HRESULT GetTypeElem(ZORBaseUnknown* element, ZORFmErrorElementType& type);

  // With `onlyVisible`, the sick features of the other error come in place of a feature that the tree hides.
  static void AddSickFeature(ZORMfErrUpdate* error, ZORBaseUnknown* feature, ZORBoolean onlyVisible,
                             ZORMfErrUpdate* other);
  // Adds the feature to the sick ones of the error, and removes those that the tree shows through another
  // one.
  static void ManageSickFeatures(ZORBaseUnknown* feature, ZORMfErrUpdate* error);
  static ZORBoolean IsFeatureToKeepInErrorList(const ZORISpecObject_var& feature);
};

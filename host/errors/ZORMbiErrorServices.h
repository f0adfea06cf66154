// Errors of the build infrastructure: the last error, and the update errors on features.
//
// Last error. An operation that fails leaves its error here and answers the error's code: `return
// ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);`. Its caller reads it with GetLastError and
// gives it back with ReleaseError. There are two places: one for failures, whatever their code, and one for
// S_FALSE, which holds the warning. `file` and `line` tell the caller's place.
//
// Update errors. A feature that fails keeps its update error until its next update. Other features may show
// the same failure: they carry the same error, a copy of it, or a clearer one. These errors are removed at
// the same time.
#pragma once

#include "ZORListPtr.h"
#include "ZORLists.h"
#include "ZORMbiErrorMngtType.h"
#include "ZORMbiUpdateErrorType.h"

class ZORError;
class ZORMbiColor;
class ZORMfErrUpdate;
class ZORMfErrUpdateCycle;
using ZORListPtrZORMbiColor = ZORListPtr<ZORMbiColor>;

class ZORMbiErrorServices {
 public:
  ZORMbiErrorServices() = delete;

  // Makes the error the last one, and answers its code; E_FAIL for null. Takes the caller's reference, except
  // on an error that came from GetLastError: the caller still releases that one.
  static HRESULT ReturnError(const char* file, int line, ZORError* error);
  // Answers `code`. When it is a failure for which there is no last error, the given error becomes the last
  // one; the caller still releases it.
  static HRESULT ReturnError_Manage(const char* file, int line, HRESULT code,
                                    ZORBaseUnknown* feature = nullptr, ZORError* error = nullptr);
  // The last error for this code, or without a code the latest one, with a reference for the caller. It also
  // stays the last error. Null when there is none.
  static ZORError* GetLastError(const char* file, int line, HRESULT code);
  static ZORError* GetLastError(const char* file, int line);
  static ZORBoolean ExistLastError(const char* file, int line, HRESULT code,
                                   ZORUnicodeString* text = nullptr);
  static ZORBoolean ExistLastError(const char* file, int line);
  // Whether a reference from GetLastError is still to be given back.
  static ZORBoolean IsFromLastError(const ZORError* error);
  // Gives back a reference from GetLastError and nulls the pointer.
  static void ReleaseError(const char* file, int line, ZORError*& error);
  // Forgets the last failure and the last warning. Call it before each step whose error is read afterwards.
  static void CleanLastError(const char* file, int line);
  // Writes the last error to the trace. The host doesn't forget the error, whatever `clean` says.
  static void DumpLastError(const char* file, int line, ZORBoolean clean = FALSE);

  // Discards the caller's reference and nulls the pointer.
  static void FlushError(const char* file, int line, HRESULT code, ZORError*& error);
  // True when the error at this address is gone. The memory there isn't read.
  static ZORBoolean DeletedErrorPointer(const ZORError* error);
  // The error as update error, borrowed; null when it is of another class.
  static ZORMfErrUpdate* CastToZORMfErrUpdate(ZORError* error);
  // Copies type, return code and source place. The parameters are copied only if `to` has none, as its own
  // belong to its message. Between update errors, `to` also gets the text and the features that it lacks. If
  // only `to` is an update error, and has no text, the message of `from` becomes its text.
  static void ManageInfoError(const ZORError* from, ZORError* to);
  // Drops the diagnoses in a ZORTopOpInError, with their bodies. They aren't needed any more once an update
  // error was made of it.
  static void CleanDataInError(ZORError* error);

  // Makes an update error of any error, puts it on the feature and returns it with a reference. The arguments
  // stay the caller's; `colours` and `flag` aren't read. The feature's ZORIMbiErrorMngt may convert errors of
  // the classes ZORMbiInputError and ZORMbiInternalError. If the error is a ZORTopOpInError, the feature also
  // keeps the error's bodies, which show where the operation failed.
  static ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error, ZORMbiErrorMngtType mode,
                                           ZORListValZORBaseUnknown_var* features = nullptr,
                                           ZORListPtrZORMbiColor* colours = nullptr, ZORBoolean flag = FALSE);
  // Does the same as CreateUpdateError, but answers a code and hands the error out in `out`.
  static HRESULT SetUpdateErrorOnElem(ZORBaseUnknown* feature, ZORError* error,
                                      const ZORMbiErrorMngtType& mode, ZORListValZORBaseUnknown_var* features,
                                      ZORListPtrZORMbiColor* colours, ZORBoolean flag, ZORMfErrUpdate*& out);
  // Asks the feature's ZORIMbiErrorMngt for a clearer error than the given update error, puts the clearer one
  // on the feature and returns it with a reference. The specification that the clearer error concerns gets
  // this error, too, unless it carries one already. Null when there is no clearer error, or the given one is
  // no update error.
  static ZORMfErrUpdate* ManageUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                           ZORMbiUpdateErrorType type);
  // Makes an error that blames the features of the cycle. The caller owns the error.
  static ZORMfErrUpdateCycle* CreateUpdateCycleError(ZORBaseUnknown* feature,
                                                     const ZORListValZORISpecObject_var& cycle);
  // Puts a copy of the error on the feature and returns it with a reference; null when that fails. When the
  // feature carries this very error already, makes no copy and returns the error itself.
  static ZORMfErrUpdate* SetDupliUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                             const ZORMbiErrorMngtType& mode);
  // Does the same as CreateUpdateError with ZORMbiErrorMngtType_Duplicate, but returns no error.
  static void SetDupliUpdateErrorOnElem(ZORBaseUnknown* element, ZORError* error);

  // Stores the error on the feature; the caller keeps its reference. Null removes the feature's error.
  static HRESULT SetUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error);
  // The update error of the feature, borrowed; null when it carries none.
  static ZORMfErrUpdate* GetUpdateError(ZORBaseUnknown* feature);
  // Whether the feature carries an update error; with `flag` also whether anything inside it does.
  static ZORBoolean HasUpdateError(ZORBaseUnknown* feature, ZORBoolean flag = FALSE);
  // Removes the update error from this feature alone, and the bodies that it keeps to show what failed.
  static void Unmark(ZORBaseUnknown* feature);
  // Removes the update error of the feature, and the errors by which other features show its failure. Updates
  // begin with this call, except that of a part.
  static void RazUpdateError(ZORBaseUnknown* feature);
  // Called before the feature is removed: other features stop showing its failure, and the 3D view its faulty
  // faces.
  static void ForgetFailureOf(ZORBaseUnknown* feature);
  // Replaces the content of the list. It gets the features that the update error of this feature blames, and
  // the feature that the error concerns, but never this feature itself.
  static HRESULT GetSickFeaturesWithTopoError(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& sick);

  // Error debugging is on when the environment has ZORMbiErrorDebug. To see its texts, set
  // NIVEAU_QWELAN=1, too.
  static ZORBoolean DebugErrorActif();
  static void ShowDebugMsgInfo(const ZORUnicodeString& text);
  // The file, without its folder, and the line as traces show them.
  static void GetFileInfo(const char* file, int line, ZORUnicodeString& fileText, ZORUnicodeString& lineText);
};

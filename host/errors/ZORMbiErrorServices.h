// Errors of the build infrastructure: the last error, and the update errors on features.
//
// Last error. An operation that fails leaves its error here and answers the error's code: `return
// ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);`. Its caller reads it with GetLastError and
// gives it back with ReleaseError. There are two places: one for failures, whatever their code, and one for
// S_FALSE, which holds the warning. `file` and `line` always tell the caller's place.
//
// Update errors. Each feature keeps its own, with a reference, until it builds again. Others may show the
// same failure: they carry a copy of its error, or a clearer one, which goes with it.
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
  // Answers `code`. On a failure without last error the given one becomes it; the caller still releases it.
  static HRESULT ReturnError_Manage(const char* file, int line, HRESULT code,
                                    ZORBaseUnknown* feature = nullptr, ZORError* error = nullptr);
  // The last error for that code, which stays, with a reference for the caller; else null. Without a code:
  // the latest.
  static ZORError* GetLastError(const char* file, int line, HRESULT code);
  static ZORError* GetLastError(const char* file, int line);
  static ZORBoolean ExistLastError(const char* file, int line, HRESULT code,
                                   ZORUnicodeString* text = nullptr);
  static ZORBoolean ExistLastError(const char* file, int line);
  // Whether a reference from GetLastError is still to be given back.
  static ZORBoolean IsFromLastError(const ZORError* error);
  // Gives back a reference from GetLastError and nulls the pointer.
  static void ReleaseError(const char* file, int line, ZORError*& error);
  // Call it before each step whose error or warning is read afterwards.
  static void CleanLastError(const char* file, int line);
  // Writes the last error to the trace. It stays, whatever `clean` says.
  static void DumpLastError(const char* file, int line, ZORBoolean clean = FALSE);

  // Discards the caller's reference and nulls the pointer.
  static void FlushError(const char* file, int line, HRESULT code, ZORError*& error);
  // True for an error that is gone. The pointer isn't read.
  static ZORBoolean DeletedErrorPointer(const ZORError* error);
  // The same object, borrowed, or null.
  static ZORMfErrUpdate* CastToZORMfErrUpdate(ZORError* error);
  // Copies type, code, place and parameters; between update errors also what `to` lacks. Parameters that `to`
  // has already stay: they belong to its own message.
  static void ManageInfoError(const ZORError* from, ZORError* to);
  // Frees the operator's data in a ZORTopOpInError once an update error was made of it.
  static void CleanDataInError(ZORError* error);

  // Makes an update error of any error, puts it on the feature and returns it with a reference. The arguments
  // stay the caller's; `colours` and `flag` aren't read. The feature's ZORIMbiErrorMngt converts input and
  // internal errors. The feature also keeps the bodies that a failed topological operator locates.
  static ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error, ZORMbiErrorMngtType mode,
                                           ZORListValZORBaseUnknown_var* features = nullptr,
                                           ZORListPtrZORMbiColor* colours = nullptr, ZORBoolean flag = FALSE);
  // The same, with a code.
  static HRESULT SetUpdateErrorOnElem(ZORBaseUnknown* feature, ZORError* error,
                                      const ZORMbiErrorMngtType& mode, ZORListValZORBaseUnknown_var* features,
                                      ZORListPtrZORMbiColor* colours, ZORBoolean flag, ZORMfErrUpdate*& out);
  // Asks the feature's ZORIMbiErrorMngt for a better placed error, sets it and returns it with a reference;
  // null when the caught one serves.
  static ZORMfErrUpdate* ManageUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                           ZORMbiUpdateErrorType type);
  // New error whose sick features are those of the cycle. The caller raises it.
  static ZORMfErrUpdateCycle* CreateUpdateCycleError(ZORBaseUnknown* feature,
                                                     const ZORListValZORISpecObject_var& cycle);
  // Puts a copy of the error on the feature and returns it with a reference; null when not done. Given the
  // error that the feature carries already, returns that one.
  static ZORMfErrUpdate* SetDupliUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                             const ZORMbiErrorMngtType& mode);
  static void SetDupliUpdateErrorOnElem(ZORBaseUnknown* element, ZORError* error);

  // Stores the error on the feature; the caller keeps its reference.
  static HRESULT SetUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error);
  // Borrowed; null when the feature carries none.
  static ZORMfErrUpdate* GetUpdateError(ZORBaseUnknown* feature);
  // Whether the feature carries an update error or, with the flag, anything that it holds.
  static ZORBoolean HasUpdateError(ZORBaseUnknown* feature, ZORBoolean flag = FALSE);
  // Takes the update error and the faulty bodies off the feature alone.
  static void Unmark(ZORBaseUnknown* feature);
  // Removes the update error, and those by which others show that the feature failed. Each update begins with
  // it.
  static void RazUpdateError(ZORBaseUnknown* feature);
  // The feature is about to be removed: nobody shows its failure any more, and no view its faulty faces.
  static void ForgetFailureOf(ZORBaseUnknown* feature);
  // Features blamed by the last failed topological operation of the feature, and the one that failed when the
  // error comes from another; without itself.
  static HRESULT GetSickFeaturesWithTopoError(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& sick);

  // Error debugging: on when the environment has ZORMbiErrorDebug.
  static ZORBoolean DebugErrorActif();
  static void ShowDebugMsgInfo(const ZORUnicodeString& text);
  // The place in the form that traces show it.
  static void GetFileInfo(const char* file, int line, ZORUnicodeString& fileText, ZORUnicodeString& lineText);
};

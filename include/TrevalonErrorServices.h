// What the library does with errors: makes them, names features in their messages, shows them to the
// designer, and decides at the end of an operation where an error goes. `file` and `line` always tell the
// caller's place.
//
// An operation may hand its error out (`errorOut`), leave it as the host's last error, or discard it;
// ManageReturnedError and ReturnError_Manage keep to that.
#pragma once

#include "ZORErrorType.h"
#include "ZORFmUpdateErrorType.h"
#include "ZORLists.h"

class ZORError;
class ZORInputError;
class ZORInternalError;

class TrevalonErrorServices {
 public:
  // New errors, owned by the caller; without catalog of the library's own, without type and code an error
  // that stands for E_FAIL.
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

  static HRESULT GetFmUpdateErrorType(ZORError* error, ZORFmUpdateErrorType& type);
  // An error as one text, to be kept beside the element that raised it, and back.
  static HRESULT CreateFMErrorInfosString(ZORError* error, ZORUnicodeString& infos);
  static HRESULT ReadFMErrorInfosString(const ZORUnicodeString& infos, ZORFmUpdateErrorType& updateType,
                                        ZORUnicodeString& className, ZORUnicodeString& msgId,
                                        ZORErrorType& type, ZORUnicodeString& message);
};

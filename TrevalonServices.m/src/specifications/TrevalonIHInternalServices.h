// Input handles of functional specifications, as the library itself asks for them.
#pragma once

#include "ZORLists.h"

class TrevalonIHInternalServices {
 public:
  static HRESULT IsAInputHandle(ZORBaseUnknown* object, ZORBoolean& answer);

  // `asInput`: the list of the specification is one of its inputs. What was made is handed out also when it
  // couldn't be completed.
  static HRESULT CreateInputHandle(ZORBaseUnknown* specification, ZORBoolean asInput,
                                   const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                   const ZORUnicodeString& clientId, ZORBaseUnknown** handle);
  static HRESULT RemoveInputHandle(ZORBaseUnknown* specification, ZORBaseUnknown* handle);
  // In a new list.
  static HRESULT GetListOfInputHandles(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var*& list);
};

// Input handles: services that only the library itself uses. An input handle is a feature that a
// specification holds to show one of its inputs.
#pragma once

#include "ZORLists.h"

class ZORISpecAttrKey;

class TrevalonIHInternalServices {
 public:
  static HRESULT IsAInputHandle(ZORBaseUnknown* object, ZORBoolean& answer);

  // With `asInput`, the specification depends on its input handles. After a failure, no new handle is left
  // behind.
  static HRESULT CreateInputHandle(ZORBaseUnknown* specification, ZORBoolean asInput,
                                   const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                   const ZORUnicodeString& clientId, ZORBaseUnknown** handle);
  // Removes the handle from any specification: the first argument isn't read.
  static HRESULT RemoveInputHandle(ZORBaseUnknown* specification, ZORBaseUnknown* handle);
  // Hands out the handles in a new list, in the order of creation. Start with a null pointer: it stays null,
  // with S_FALSE, when there are none.
  static HRESULT GetListOfInputHandles(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var*& list);
  static HRESULT SwapQualityListOfInputHandlesAttribute(ZORBaseUnknown* specification, ZORBoolean asInput);

 private:
  static HRESULT GetListOfInputHandlesAttributeKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                                   ZORBoolean create);
  // Adds the handle to the specification's list of handles. With `asInput`, this list must have the quality
  // sp_IN already, without `asInput` the quality sp_NEUTRAL. Otherwise E_FAIL.
  static HRESULT LinkInputHandleToFuncSpec(ZORBaseUnknown* handle, ZORBaseUnknown* specification,
                                           ZORBoolean asInput);
};

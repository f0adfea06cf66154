// Input handles of functional specifications, as the library itself asks for them: features that a
// specification holds to show one of its inputs each.
#pragma once

#include "ZORLists.h"

class ZORISpecAttrKey;

class TrevalonIHInternalServices {
 public:
  static HRESULT IsAInputHandle(ZORBaseUnknown* object, ZORBoolean& answer);

  // `asInput`: the specification depends on its handles. Nothing is left behind when it fails.
  static HRESULT CreateInputHandle(ZORBaseUnknown* specification, ZORBoolean asInput,
                                   const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                   const ZORUnicodeString& clientId, ZORBaseUnknown** handle);
  // Removes the handle from any specification: the first argument isn't read.
  static HRESULT RemoveInputHandle(ZORBaseUnknown* specification, ZORBaseUnknown* handle);
  // In a new list, in the order of creation; S_FALSE when it never had any.
  static HRESULT GetListOfInputHandles(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var*& list);
  static HRESULT SwapQualityListOfInputHandlesAttribute(ZORBaseUnknown* specification, ZORBoolean asInput);

 private:
  static HRESULT GetListOfInputHandlesAttributeKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                                   ZORBoolean create);
  // The list must have the quality already.
  static HRESULT LinkInputHandleToFuncSpec(ZORBaseUnknown* handle, ZORBaseUnknown* specification,
                                           ZORBoolean asInput);
};

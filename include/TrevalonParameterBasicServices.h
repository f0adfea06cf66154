// Knowledge parameters that are published on features.
#pragma once

#include "ZORLists.h"

class ZORISpecAttrAccess;

class TrevalonParameterBasicServices {
 public:
  // A literal is a parameter that stands for an attribute, and no feature of its own.
  static HRESULT IsAParameter(ZORBaseUnknown* object, ZORBoolean& isParameter, ZORBoolean& isNewLiteral);
  // A parameter, a relation, or a set of them. The answer is only ever set to TRUE: preset it.
  static HRESULT IsAKeshObject(ZORBaseUnknown* object, ZORBoolean& isKeshObject);
  // Whether the object is a parameter that stands for an attribute of another feature, to be edited there.
  static HRESULT IsAOrviParameterForEdition(ZORBaseUnknown* object, ZORBoolean& answer);
  // That attribute.
  static HRESULT GetOrviParameterPointedAttrKey(ZORBaseUnknown* parameter, ZORISpecAttrKey** key,
                                                ZORISpecAttrAccess** access);
};

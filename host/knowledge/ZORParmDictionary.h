// The basic types of values, and the libraries that bring more types.
#pragma once

#include "TCKind.h"
#include "ZORIType.h"

class ZORParmDictionary {
 public:
  static ZORIType* const BooleanType;
  static ZORIType* const StringType;
  static ZORIType* const IntegerType;
  static ZORIType* const RealType;

  // Type of the values that an attribute of this kind has; S_FALSE for lists, references and the like.
  static HRESULT GetBasicType(TCKind kind, ZORIType*& type);
  // Makes an object of the class with this name, a ZORIAddLibrary, which then declares its types.
  static HRESULT LoadLibrary(const ZORUnicodeString& library);
};

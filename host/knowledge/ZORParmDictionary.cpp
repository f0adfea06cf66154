#include "ZORParmDictionary.h"

#include "ZORIAddLibrary.h"
#include "ZORType.h"

// The basic types are never deleted, so that they can be used until the process has ended.
ZORIType* const ZORParmDictionary::BooleanType = new ZORType("Boolean", "Boolean");
ZORIType* const ZORParmDictionary::StringType = new ZORType("String", "String");
ZORIType* const ZORParmDictionary::RealType = new ZORType("Real", "Real");
// An integer can be used wherever a real number is expected.
ZORIType* const ZORParmDictionary::IntegerType = new ZORType("Integer", "Integer", RealType);

HRESULT ZORParmDictionary::GetBasicType(TCKind kind, ZORIType*& type) {
  ZORIType_var found;
  if (kind == tk_boolean) found = BooleanType;
  if (kind == tk_string) found = StringType;
  if (kind == tk_integer) found = IntegerType;
  if (kind == tk_double) found = RealType;
  return HandOut(found, type);
}

HRESULT ZORParmDictionary::LoadLibrary(const ZORUnicodeString& library) {
  void* found = nullptr;
  if (Failed(ZORInstantiateComponent(library.ConvertToChar(), ZORIAddLibrary::ClassId(), &found)))
    return E_FAIL;
  return ZORIAddLibrary_var::Adopt(static_cast<ZORIAddLibrary*>(found))->AddLibrary();
}

// All knowledge types of the process, and the packages that they stand in. The package "Standard" holds the
// basic types.
#pragma once

#include "ZORAttributeInfos.h"

class ZORITypeDictionary : public ZORInterface<ZORITypeDictionary> {
 public:
  // Appends the names.
  virtual HRESULT ListPackages(ZORListValZORUnicodeString& names) = 0;
  // E_FAIL when the name is taken or a prerequisite is unknown.
  virtual HRESULT CreatePackage(const ZORUnicodeString& name,
                                const ZORListValZORUnicodeString& prerequisites) = 0;
  // Finds a type by its name. Unless `package` is an empty text, the type must stand in that package. S_FALSE
  // and null when there is none. Before the first search, a library declares its types if it has registered
  // its ZORIAddLibrary for "ZORnull".
  virtual HRESULT FindType(const ZORUnicodeString& name, ZORIType*& type,
                           const ZORUnicodeString& package = "") = 0;
  // E_FAIL when the name is taken.
  virtual HRESULT CreateType(const ZORUnicodeString& name, const ZORUnicodeString& displayName,
                             const ZORIType_var& superType, ZORIType*& type,
                             const ZORListValZORAttributeInfos& attributes, void* none) = 0;
  virtual HRESULT AddTypeToPackage(const ZORIType_var& type, const ZORUnicodeString& package, int one) = 0;
};

using ZORITypeDictionary_var = ZORHandle<ZORITypeDictionary>;

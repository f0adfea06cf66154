// A knowledge type: one of the basic types of values (ZORParmDictionary.h), or the type that a feature has in
// formulas and rules. It lists attributes that formulas and rules may name.
#pragma once

#include "ZORInterface.h"
#include "ZORKesh.h"
#include "ZORLists.h"

class ZORAttributeInfos;
class ZORIType;
using ZORIType_var = ZORHandle<ZORIType>;
using ZORListValZORIType_var = ZORListVal<ZORIType_var>;
using ZORListValZORAttributeInfos = ZORListVal<ZORAttributeInfos>;

class ZORIType : public ZORInterface<ZORIType> {
 public:
  virtual ZORUnicodeString GetName() const = 0;
  virtual ZORUnicodeString GetDisplayName() const = 0;
  // The type's own attributes, without those of the super type.
  virtual const ZORListValZORAttributeInfos& GetAttributes() const = 0;
  // The super type, borrowed; null when there is none.
  virtual ZORIType* GetSuperType() const = 0;
  // Whether this type takes values of the other.
  virtual ZORKesh::Boolean IsCompatibleWith(const ZORIType_var& other) const = 0;
  using ZORInterface<ZORIType>::IsA;
  // Whether this type is the given one, or derived from it.
  virtual ZORKesh::Boolean IsA(const ZORIType_var& type) const = 0;
};

// A set of objects, for searches that must not visit an object twice. All interfaces of one feature count as
// the same object.
#pragma once

#include <unordered_set>

#include "ZORBaseUnknown.h"

class ZORSysSimpleHashTable {
 public:
  // Returns 1 when the object is new in the set, else 0.
  int Insert(const ZORBaseUnknown* object) { return m_objects.insert(Identity(object)).second ? 1 : 0; }
  // Returns 1 when the object is in the set, else 0.
  int Locate(const ZORBaseUnknown* object) const { return m_objects.contains(Identity(object)) ? 1 : 0; }

 private:
  static const ZORBaseUnknown* Identity(const ZORBaseUnknown* object) {
    const ZORBaseUnknown* const implementation = object ? object->GetImpl() : nullptr;
    return implementation ? implementation : object;
  }

  std::unordered_set<const ZORBaseUnknown*> m_objects;
};

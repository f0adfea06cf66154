// A set of objects, for walks that must not meet one twice. Views of one feature count as the same object.
#pragma once

#include <unordered_set>

#include "ZORBaseUnknown.h"

class ZORSysSimpleHashTable {
 public:
  // Both answer 0 or 1: whether it is new, and whether it is there.
  int Insert(const ZORBaseUnknown* object) { return m_objects.insert(Identity(object)).second ? 1 : 0; }
  int Locate(const ZORBaseUnknown* object) const { return m_objects.contains(Identity(object)) ? 1 : 0; }

 private:
  static const ZORBaseUnknown* Identity(const ZORBaseUnknown* object) {
    const ZORBaseUnknown* const implementation = object ? object->GetImpl() : nullptr;
    return implementation ? implementation : object;
  }

  std::unordered_set<const ZORBaseUnknown*> m_objects;
};

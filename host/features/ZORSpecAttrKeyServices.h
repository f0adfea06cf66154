// Descriptor of an attribute key, for static variables: { catalog, late type, attribute name }. The key that
// it once found serves for the whole process.
#pragma once

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

struct ZORSpecAttrKeyServices {
  const char* catalog;
  const char* lateType;
  const char* attributeName;
  ZORISpecAttrKey* cachedKey = nullptr;

  // Returns the key, or null when the attribute is unknown. The caller doesn't release it. The access may be
  // null, or belong to a feature of another type.
  ZORISpecAttrKey* Get(ZORISpecAttrAccess* access);
};

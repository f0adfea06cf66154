// Appends what is remembered of the features in an attribute: the attribute's name, then their identifiers.
#pragma once

#include "ZOROmxAny.h"

inline void AppendNamed(const ZORUnicodeString& attribute, const ZOROmxAny& identifiers, ZOROmxAny& entry) {
  ZOROmxAny name;
  name.SetString(attribute);
  entry.Append(name);
  for (int i = 1; i <= identifiers.Size(); ++i) entry.Append(identifiers.Get(i));
}

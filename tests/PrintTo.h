// Tells failed checks how to print features and texts. Every test gets it with the precompiled header.
#pragma once

#include <gtest/gtest.h>

#include "ZORISpecObject.h"

// A feature as "Plate (PrismSpecification.2)": the name in the tree, and the one that is unique in its part.
template <class T>
void PrintTo(const ZORHandle<T>& handle, std::ostream* out) {
  if (const ZORISpecObject_var feature(handle); feature)
    *out << feature->GetDisplayName().GetText() << " (" << feature->GetName().GetText() << ")";
  else
    *out << testing::PrintToString(handle.Get());
}

inline void PrintTo(const ZORUnicodeString& text, std::ostream* out) {
  *out << testing::PrintToString(text.GetText());
}

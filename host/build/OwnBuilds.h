// An element is built by the build class of its type or, when the type has none of its own, by that of its
// supertype. Documents remember the types that had a build class of their own. So an element isn't built as
// something else where the library with its build class isn't loaded.
#pragma once

class ZORFeatureType;

// The type whose class should build the elements of this one, but isn't loaded; null when nothing is missing.
const ZORFeatureType* FindMissingBuild(const ZORFeatureType& type);

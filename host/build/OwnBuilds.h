// Types derive how their elements are built from their supertypes, unless they have a class of their own for
// it. Documents remember the types that had one, so that an element isn't built as something else where the
// library with that class isn't loaded.
#pragma once

class ZORFeatureType;

// The type whose class should build the elements of this one, but isn't loaded; null when nothing is missing.
const ZORFeatureType* FindMissingBuild(const ZORFeatureType& type);

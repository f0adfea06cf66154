// A property is a named value of a feature. The sequence holds all properties of one feature.
#pragma once

#include "CORBAAny.h"
#include "_SEQUENCE_octet.h"

struct ZORProperty {
  ZORUnicodeString name;
  CORBAAny value;
  bool operator==(const ZORProperty&) const = default;
};

using _SEQUENCE_Property = ZORSequence<ZORProperty>;

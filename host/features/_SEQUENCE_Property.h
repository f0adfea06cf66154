// All properties of a feature at once.
#pragma once

#include "CORBAAny.h"
#include "_SEQUENCE_octet.h"

struct ZORProperty {
  ZORUnicodeString name;
  CORBAAny value;
  bool operator==(const ZORProperty&) const = default;
};

using _SEQUENCE_Property = ZORSequence<ZORProperty>;

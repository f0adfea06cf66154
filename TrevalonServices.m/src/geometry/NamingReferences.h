// A list of names with a reference on each, as the host fills it. The references are given back with this
// object.
#pragma once

#include "ZORNamingReference.h"

struct NamingReferences {
  NamingReferences() = default;
  NamingReferences(const NamingReferences&) = delete;
  NamingReferences& operator=(const NamingReferences&) = delete;
  ~NamingReferences() {
    for (ZORNamingReference* reference : list) ZORNamingReference_var::Adopt(reference);
  }

  ZORListPtrZORNamingReference list;
};

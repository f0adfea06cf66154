// Names that came in a list with a reference on each, which go with it.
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

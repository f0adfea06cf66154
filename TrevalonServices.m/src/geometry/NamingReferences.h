// A list of names as the host hands it out, with a reference on each. This object releases the references
// when it goes.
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

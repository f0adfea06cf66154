// A list of names with a reference on each, as TrevalonNamingReferenceServices hands them out. This object
// releases the references when it goes.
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

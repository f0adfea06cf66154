// For a feature inside an import of an old kind, when its link to the source can't be made anew. The feature
// then counts as not synchronized.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrAssociativeImportCreation : public ZORErrorClass<ZORMfErrAssociativeImportCreation, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};

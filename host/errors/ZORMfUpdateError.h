// What the host answers on every feature for ZORIUpdateError. Classes that also inform other features derive
// from it.
#pragma once

#include "ZORExtension.h"
#include "ZORIUpdateError.h"

class ZORMfUpdateError : public ZORExtension<ZORMfUpdateError, ZORIUpdateError> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  void SetUpdateError(ZORMfErrUpdate* error) override;
  int TestExistingUpdateError() override;
  void UnsetUpdateError() override;  // its bodies on error go, too
  void BuildErrorRep() override {}
  void UnreferenceErrorRep() override {}
};

// The host's own ZORIUpdateError, for every feature. Only derived classes show faulty bodies in the 3D view.
#pragma once

#include "ZORExtension.h"
#include "ZORIUpdateError.h"

class ZORMfUpdateError : public ZORExtension<ZORMfUpdateError, ZORIUpdateError> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  void SetUpdateError(ZORMfErrUpdate* error) override;
  int TestExistingUpdateError() override;
  void UnsetUpdateError() override;  // removes the feature's bodies on error, too
  void BuildErrorRep() override {}
  void UnreferenceErrorRep() override {}
};

// Update errors of a functional feature, such as a functional body, that doesn't show its error in the 3D
// view itself. Instead, the features that its error blames show theirs.
#pragma once

#include "ZORMfUpdateError.h"

class ZOREUpdateErrorFmAdpt : public ZORMfUpdateError {
 public:
  void UnsetUpdateError() override;
  void BuildErrorRep() override;
  void UnreferenceErrorRep() override;

  static HRESULT UnsetUpdateErrorXUM(ZORBaseUnknown* feature);
};

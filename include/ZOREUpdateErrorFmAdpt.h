// Update errors of a functional feature that shows nothing itself: the features that its error blames do.
#pragma once

#include "ZORMfUpdateError.h"

class ZOREUpdateErrorFmAdpt : public ZORMfUpdateError {
 public:
  void UnsetUpdateError() override;
  void BuildErrorRep() override;
  void UnreferenceErrorRep() override;

  static HRESULT UnsetUpdateErrorXUM(ZORBaseUnknown* feature);
};

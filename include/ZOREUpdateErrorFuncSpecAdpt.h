// Update errors of a functional specification: its contributions and internal generators show and lose theirs
// together with it. An application registers a class derived from it for ZORIUpdateError on its types.
#pragma once

#include "ZOREUpdateErrorFmGeomAdpt.h"

class ZOREUpdateErrorFuncSpecAdpt : public ZOREUpdateErrorFmGeomAdpt {
 public:
  void UnsetUpdateError() override;
  void BuildErrorRep() override;
  void UnreferenceErrorRep() override;

  // Append features that follow this one, each once. The first lists those that show and hide their errors
  // together with it, the second those that lose them with it: also the elements on which its error is
  // repeated.
  virtual HRESULT GetAllImpactedFeaturesForRepGestion(ZORListValZORISpecObject_var& features) const;
  virtual HRESULT GetAllImpactedFeaturesForUnset(ZORListValZORISpecObject_var& features) const;

 private:
  void ForEachImpacted(void (ZORIUpdateError::*step)());
};

// Update errors of a functional specification: its contributions and internal generators show and lose theirs
// together with it. An application registers a class derived from it for ZORIUpdateError on its types.
#pragma once

#include "ZOREUpdateErrorFmGeomAdpt.h"

class ZOREUpdateErrorFuncSpecAdpt : public ZOREUpdateErrorFmGeomAdpt {
 public:
  void UnsetUpdateError() override;
  void BuildErrorRep() override;
  void UnreferenceErrorRep() override;

  // Both append the features that go along, each once; the second adds the elements that share the error.
  virtual HRESULT GetAllImpactedFeaturesForRepGestion(ZORListValZORISpecObject_var& features) const;
  virtual HRESULT GetAllImpactedFeaturesForUnset(ZORListValZORISpecObject_var& features) const;

 private:
  void ForEachImpacted(void (ZORIUpdateError::*step)());
};

// Update errors of a functional specification: its contributions and internal generators show and lose theirs
// together with it. An application registers a class derived from it for ZORIUpdateError on its types.
#pragma once

#include "ZOREUpdateErrorFmGeomAdpt.h"

class ZOREUpdateErrorFuncSpecAdpt : public ZOREUpdateErrorFmGeomAdpt {
 public:
  void UnsetUpdateError() override;
  void BuildErrorRep() override;
  void UnreferenceErrorRep() override;

  // Both functions append features to the list, each once. GetAllImpactedFeaturesForRepGestion appends those
  // whose errors are shown and hidden together with the specification's own. GetAllImpactedFeaturesForUnset
  // appends those that lose their errors together with it, also the elements on which its error may be
  // repeated.
  virtual HRESULT GetAllImpactedFeaturesForRepGestion(ZORListValZORISpecObject_var& features) const;
  virtual HRESULT GetAllImpactedFeaturesForUnset(ZORListValZORISpecObject_var& features) const;

 private:
  void ForEachImpacted(void (ZORIUpdateError::*step)());
};

// Update errors of a functional specification: its contributions and internal generators show and lose theirs
// together with it. An application registers a class derived from it for ZORIUpdateError on its types.
#pragma once

#include "ZOREUpdateErrorFmGeomAdpt.h"

class ZOREUpdateErrorFuncSpecAdpt : public ZOREUpdateErrorFmGeomAdpt {
 public:
  void UnsetUpdateError() override;
  void BuildErrorRep() override;
  void UnreferenceErrorRep() override;

  // Both append features that follow this specification, each once. GetAllImpactedFeaturesForRepGestion lists
  // those that show and hide their errors together with it, GetAllImpactedFeaturesForUnset those that lose
  // their errors with it: also the elements on which its error is repeated.
  virtual HRESULT GetAllImpactedFeaturesForRepGestion(ZORListValZORISpecObject_var& features) const;
  virtual HRESULT GetAllImpactedFeaturesForUnset(ZORListValZORISpecObject_var& features) const;

 private:
  void ForEachImpacted(void (ZORIUpdateError::*step)());
};

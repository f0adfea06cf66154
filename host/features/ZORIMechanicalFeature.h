// Place of a feature in the part.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMechanicalFeature : public ZORInterface<ZORIMechanicalFeature> {
 public:
  virtual HRESULT GetMechanicalFather(ZORISpecObject*& father) = 0;
  // Makes the feature the last child of the new father, a set or body. S_OK also when the feature has
  // refused and stays with its old father.
  virtual HRESULT ChangeMechanicalFather(ZORBaseUnknown* newFather) = 0;
  // Moves the feature behind another one of the same tool.
  virtual HRESULT InsertAfter(ZORISpecObject* previous) = 0;
};

using ZORIMechanicalFeature_var = ZORHandle<ZORIMechanicalFeature>;

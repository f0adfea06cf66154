// Place of a feature in the part.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMechanicalFeature : public ZORInterface<ZORIMechanicalFeature> {
 public:
  virtual HRESULT GetMechanicalFather(ZORISpecObject*& father) = 0;
  // Makes the feature the last child of the new father. If the new father refuses it, the feature stays where
  // it is, and the answer may be S_OK all the same.
  virtual HRESULT ChangeMechanicalFather(ZORBaseUnknown* newFather) = 0;
  // Moves the feature behind another child of its father.
  virtual HRESULT InsertAfter(ZORISpecObject* previous) = 0;
};

using ZORIMechanicalFeature_var = ZORHandle<ZORIMechanicalFeature>;

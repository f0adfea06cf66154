// Model that carries one representation into a view, for as long as a ZORISO holds it.
#pragma once

#include "ZORRep.h"

class ZORModelForRep3D : public ZORBaseUnknown {
 public:
  // Returns the representation, or null while the model is empty. The caller doesn't release it.
  ZORRep* GiveRep() const { return m_representation; }
  // The model keeps a reference of its own to the representation.
  void SetRep(ZORRep* representation) { m_representation = representation; }

 private:
  ZORHandle<ZORRep> m_representation;
};

// Model that carries one representation into a view, for as long as a ZORISO holds it.
#pragma once

#include "ZORRep.h"

class ZORModelForRep3D : public ZORBaseUnknown {
 public:
  // Borrowed; null while the model is empty.
  ZORRep* GiveRep() const { return m_representation; }
  // Keeps a reference of its own.
  void SetRep(ZORRep* representation) { m_representation = representation; }

 private:
  ZORHandle<ZORRep> m_representation;
};

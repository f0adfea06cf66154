// A feature that an operation has just made. Unless it is kept, it is deleted again, whichever way the
// operation ends:
//
//   MadeFeature made(NewFeature(specification, catalog, startup, clientId));
//   if (Failed(Link(made.Get()))) return E_FAIL;
//   made.Keep();
#pragma once

#include "TrevalonBasicServices.h"
#include "ZORISpecObject.h"

class MadeFeature {
 public:
  explicit MadeFeature(const ZORISpecObject_var& feature) : m_feature(feature) {}
  ~MadeFeature() {
    if (m_feature) TrevalonBasicServices::DeleteFeature(m_feature);
  }
  MadeFeature(const MadeFeature&) = delete;
  MadeFeature& operator=(const MadeFeature&) = delete;

  const ZORISpecObject_var& Get() const { return m_feature; }
  void Keep() { m_feature = nullptr; }

 private:
  ZORISpecObject_var m_feature;
};

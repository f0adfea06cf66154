// What the features of a container are like before a change that may be refused in the end: which are up to
// date, and whether the document is to be saved. Unless the change is kept they are so again afterwards:
//
//   KeptMarks marks(container);  // before whatever takes the change back by itself
//   ...
//   marks.Drop();                // it is kept
#pragma once

#include <vector>

#include "ZORFeature.h"

class KeptMarks {
 public:
  // Null keeps nothing.
  explicit KeptMarks(ZORFeatureContainer* container);
  ~KeptMarks() { PutBack(); }
  KeptMarks(const KeptMarks&) = delete;
  KeptMarks& operator=(const KeptMarks&) = delete;

  void Drop() { m_container = nullptr; }

 private:
  struct Before {
    ZORHandle<ZORFeature> feature;
    ZORFeature::Stamps stamps;
  };
  void PutBack() const;

  ZORFeatureContainer* m_container;
  bool m_wasModified = false;
  std::vector<Before> m_before;
};

// What the features of a container are like before a change that may be refused in the end: which are up to
// date, and whether the document is to be saved. Unless the change is kept they are so again afterwards:
//
//   KeptMarks marks(container);  // before whatever takes the change back by itself
//   ...
//   marks.Drop();                // it is kept
//
// Where nobody could see the difference nothing is kept: in the clipboard, and in a document that is to be
// saved and updated anyway. Features tell when they change, so a kept change costs what it touches.
#pragma once

#include <map>

#include "ZORFeature.h"

class KeptMarks {
 public:
  explicit KeptMarks(const ZORBaseUnknown* container);
  ~KeptMarks();
  KeptMarks(const KeptMarks&) = delete;
  KeptMarks& operator=(const KeptMarks&) = delete;

  void Drop();
  // Called by the container before any stamp of the feature changes, and before it goes.
  void Keep(ZORFeature& feature);

 private:
  struct Before {
    ZORHandle<ZORFeature> feature;
    ZORFeature::Stamps stamps;
  };
  void PutBack(ZORFeatureContainer& container) const;

  ZORHandle<ZORFeatureContainer> m_container;
  bool m_wasModified = false;
  unsigned int m_lastIdentifier = 0;
  std::map<unsigned int, Before> m_before;  // by their numbers: those that have changed since
};

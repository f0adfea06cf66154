// What the features of a container are like before a change that may be refused in the end: which are up to
// date, and whether the document is to be saved. Unless the change is kept they are so again afterwards:
//
//   KeptMarks marks(container);  // before whatever takes the change back by itself
//   ...
//   marks.Drop();                // it is kept
//
// Where nobody could see the difference nothing is kept: in the clipboard, and in a document that is to be
// saved and updated anyway.
#pragma once

#include <unordered_map>

#include "ZORFeature.h"

class ZORFeatureContainer;

class KeptMarks {
 public:
  explicit KeptMarks(const ZORBaseUnknown* container);
  ~KeptMarks();
  KeptMarks(const KeptMarks&) = delete;
  KeptMarks& operator=(const KeptMarks&) = delete;

  void Drop();
  // Called by the feature before its stamps change or it goes.
  void Note(const ZORFeature& feature);

 private:
  void PutBack(ZORFeatureContainer& container) const;

  ZORHandle<ZORFeatureContainer> m_container;  // its document may be closed in between
  KeptMarks* m_outer = nullptr;
  bool m_wasModified = false;
  unsigned int m_lastIdentifier = 0;                              // of the features that were there
  std::unordered_map<unsigned int, ZORFeature::Stamps> m_before;  // of those that have changed
};

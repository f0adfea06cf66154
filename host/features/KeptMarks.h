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

#include <vector>

class ZORBaseUnknown;
class ZORFeatureContainer;

class KeptMarks {
 public:
  explicit KeptMarks(const ZORBaseUnknown* container);
  ~KeptMarks();
  KeptMarks(const KeptMarks&) = delete;
  KeptMarks& operator=(const KeptMarks&) = delete;

  void Drop() { m_container = nullptr; }

 private:
  struct Before;
  void PutBack() const;

  ZORFeatureContainer* m_container = nullptr;
  bool m_wasModified = false;
  std::vector<Before> m_before;
};

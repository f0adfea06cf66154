// Remembers, before a change that may be refused in the end, which features of a container are up to date and
// whether its document has to be saved. Unless the change is kept, the end of this object puts all that back:
//
//   KeptMarks marks(container);  // declared before objects that undo the change when they end
//   ...
//   marks.Drop();                // the change is kept
//
// It does nothing in the clipboard, nor in a document that has to be saved anyway and whose part is marked as
// out of date. It puts nothing back when a feature that was there before was updated or deleted meanwhile.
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
  // Called by a feature before its stamps change or it is deleted.
  void Note(const ZORFeature& feature);

 private:
  void PutBack(ZORFeatureContainer& container) const;

  ZORHandle<ZORFeatureContainer> m_container;  // kept alive, as its document may be closed meanwhile
  KeptMarks* m_outer = nullptr;
  bool m_wasModified = false;
  unsigned int m_lastIdentifier = 0;  // the last feature number given before this object was made
  std::unordered_map<unsigned int, ZORFeature::Stamps> m_before;  // stamps of the features that have changed
};

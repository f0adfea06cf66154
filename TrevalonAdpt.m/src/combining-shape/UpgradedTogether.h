// The combining shapes that only go to a new version together: specifications are imported from each to the
// next one, and back to the first, so that each would wait for another one. Usually a shape is alone.
//
// While it lives, those that wait have the new version, so that their imports can be asked and upgraded.
#pragma once

#include <vector>

#include "ZORICFS.h"

class UpgradedTogether {
 public:
  explicit UpgradedTogether(const ZORICFS_var& first);
  ~UpgradedTogether();
  UpgradedTogether(const UpgradedTogether&) = delete;
  UpgradedTogether& operator=(const UpgradedTogether&) = delete;

  // The first one, then the others.
  const std::vector<ZORICFS_var>& GetShapes() const { return m_shapes; }
  // They were upgraded.
  void Keep() { m_formerVersions.clear(); }

 private:
  std::vector<ZORICFS_var> m_shapes;
  std::vector<int> m_formerVersions;  // of the shapes, unless the first one is alone
};

// The combining shapes that only go to a new version together: specifications are imported from each to the
// next one, and back to the first, so that each would wait for another one. Usually a shape is alone.
//
// While it lives, those that wait count as having the new version, so that their imports can be asked and
// upgraded.
#pragma once

#include <vector>

#include "AssumedVersions.h"
#include "ZORICFS.h"

class UpgradedTogether {
 public:
  explicit UpgradedTogether(const ZORICFS_var& first);

  // The first one, then the others.
  const std::vector<ZORICFS_var>& GetShapes() const { return m_shapes; }
  // Call it when the shapes were upgraded.
  void Keep();

 private:
  std::vector<ZORICFS_var> m_shapes;
  AssumedVersions m_newVersions;  // none when the first one is alone
};

// The combining shapes that can only go to a new version together: they import from each other, directly or
// through others, so that each would wait for another. Usually a shape is alone.
//
// As long as this object lives, shapes that wait for each other count as having the new version, so that
// their imports can be asked and upgraded.
#pragma once

#include <vector>

#include "AssumedVersions.h"
#include "ZORICFS.h"

class UpgradedTogether {
 public:
  explicit UpgradedTogether(const ZORICFS_var& first);

  // The shape that was given, then the others that must go with it.
  const std::vector<ZORICFS_var>& GetShapes() const { return m_shapes; }
  // Gives the shapes their new version for good. Call it when they were upgraded.
  void Keep();

 private:
  std::vector<ZORICFS_var> m_shapes;
  AssumedVersions m_newVersions;  // empty without a circle of imports
};

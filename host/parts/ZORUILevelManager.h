// Tells which newer abilities of the host's commands and views are switched on.
#pragma once

class ZORUILevelManager {
 public:
  // Returns non-zero when each feature chooses which of its children the tree shows.
  static int NEW_VISUCHILDREN() { return 1; }
};

// Which generation of the host's commands and views is on.
#pragma once

class ZORUILevelManager {
 public:
  // Non-zero: trees show the children that features choose themselves.
  static int NEW_VISUCHILDREN() { return 1; }
};

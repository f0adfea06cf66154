// Which functional bodies local work concerns.
#pragma once

enum ZORFmGhostFuncBodyMngt : int {
  ZORFmGhostFuncBodyMngt_OneBody = 0,
  // The body of the selected specifications may lie in sets of other functional bodies. In these bodies, the
  // specifications become ghosts, except for global ones.
  ZORFmGhostFuncBodyMngt_OtherBodiesGhost = 3,
};

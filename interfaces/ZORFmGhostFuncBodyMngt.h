// Which functional bodies local work concerns.
#pragma once

enum ZORFmGhostFuncBodyMngt : int {
  ZORFmGhostFuncBodyMngt_OneBody = 0,
  // The body of the selected specifications may lie in sets of other functional bodies. In these bodies, all
  // specifications but the global ones become ghosts.
  ZORFmGhostFuncBodyMngt_OtherBodiesGhost = 3,
};

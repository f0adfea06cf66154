// Which functional bodies local work concerns.
#pragma once

enum ZORFmGhostFuncBodyMngt : int {
  ZORFmGhostFuncBodyMngt_OneBody = 0,
  ZORFmGhostFuncBodyMngt_OtherBodiesGhost = 3,  // what lies in the bodies around it becomes a ghost
};

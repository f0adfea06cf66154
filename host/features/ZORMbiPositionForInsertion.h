// Where a feature is put: beside a reference, or inside it.
#pragma once

enum ZORMbiPositionForInsertion : int {
  ZORMbiPositionForInsertion_Default = 0,  // mostly after the reference or, without one, last
  ZORMbiPositionForInsertion_Before = 1,
  ZORMbiPositionForInsertion_After = 2,
  ZORMbiPositionForInsertion_Inside = 3,
  ZORMbiPositionForInsertion_InsideFirst = 4,  // inside, ahead of what the reference holds
  ZORMbiPositionForInsertion_IntoTool = 5,     // among a tool's shapes: mostly after the last one
};

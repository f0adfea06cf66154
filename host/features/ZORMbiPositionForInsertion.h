// Where a feature is put: beside a reference, or inside it.
#pragma once

enum ZORMbiPositionForInsertion : int {
  ZORMbiPositionForInsertion_Default = 0,  // after the reference; without one, last
  ZORMbiPositionForInsertion_Before = 1,
  ZORMbiPositionForInsertion_After = 2,
  ZORMbiPositionForInsertion_Inside = 3,
  ZORMbiPositionForInsertion_InsideFirst = 4,  // in a combining shape or its element, ahead of what it holds
  ZORMbiPositionForInsertion_IntoTool = 5,     // among a tool's shapes: after its current feature
};

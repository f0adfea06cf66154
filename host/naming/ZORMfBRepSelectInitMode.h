// Tells ZORIMfGeometryAccess::GetBReps which cells of a result to select.
#pragma once

enum ZORMfBRepSelectInitMode : int {
  ZORMfBRepSelectInitMode_Faces = 3,
};

// Whether the user wants the elements of a part to have unique names.
#pragma once

enum ZORPartElementsNamingMode : int {
  ZORPartElementsNamingMode_None = 0,
  ZORPartElementsNamingMode_UniqueNames = 1,
};

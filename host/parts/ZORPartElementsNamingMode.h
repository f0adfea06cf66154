// Whether the names of elements are kept unique in a part.
#pragma once

enum ZORPartElementsNamingMode : int {
  ZORPartElementsNamingMode_None = 0,
  ZORPartElementsNamingMode_UniqueNames = 1,
};

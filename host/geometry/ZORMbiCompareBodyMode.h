// How two bodies are compared.
#pragma once

enum ZORMbiCompareBodyMode : int {
  ZORMbiCompareBodyMode_None = 0,
  ZORMbiCompareBodyMode_BodiesMapping = 1,
};

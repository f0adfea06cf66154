// The truth values of the knowledge engine, and its free functions on parameters.
#pragma once

class ZORBaseUnknown;

struct ZORKesh {
  enum Boolean { False = 0, True = 1 };
};

// 1 for a parameter that stands for an attribute (a literal) and so is no feature of its own.
int ZORKesh_IsNewLitt(ZORBaseUnknown* parameter);

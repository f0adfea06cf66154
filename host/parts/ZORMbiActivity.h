// Which activity of a feature is meant.
#pragma once

enum ZORMbiActivity : int {
  ZORMbiActivity_Default = 0,  // that of the link; without link, the geometric one
  ZORMbiActivity_Geometric = 1,
  ZORMbiActivity_Link = 2,
};

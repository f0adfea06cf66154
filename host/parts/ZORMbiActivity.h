// Which activity of a feature is meant: whether the feature itself is on (geometric), or whether its link to
// the source that it imports is on.
#pragma once

enum ZORMbiActivity : int {
  ZORMbiActivity_Default = 0,  // that of the link; for a feature without link, the geometric one
  ZORMbiActivity_Geometric = 1,
  ZORMbiActivity_Link = 2,
};

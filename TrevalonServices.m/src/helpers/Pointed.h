// What the designer points at: an element itself, or a path that leads to it.
#pragma once

#include "TrevalonBaseUIServices.h"
#include "ZORIBasicTool.h"
#include "ZORPathElement.h"

// Null for an object that is no path.
inline ZORPathElement_var AsPath(ZORBaseUnknown* pointed) {
  return ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(pointed));
}

// The tool itself or, for a path, the innermost tool on it. Functional bodies and sets are tools, too, but
// are only taken when there is no other tool on the path: then the outermost of them is taken.
inline ZORIBasicTool_var ToolAt(ZORBaseUnknown* pointed) {
  const ZORPathElement_var path = AsPath(pointed);
  if (!path) return pointed;
  ZORIBasicTool_var tool;
  TrevalonBaseUIServices::GetValidFatherToolInPath(path, &tool.Receive());
  return tool;
}

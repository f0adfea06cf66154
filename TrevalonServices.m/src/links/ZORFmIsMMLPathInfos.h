// What the analysis of the paths to an import and its source found on its way.
#pragma once

#include "ZORHandle.h"

struct ZORFmIsMMLPathInfos {
  ZORBaseUnknown_var sourcePath;
  ZORBaseUnknown_var targetPath;
  ZORBaseUnknown_var sourcePart;
  ZORBaseUnknown_var targetPathPart;
  ZORBaseUnknown_var targetPart;  // that of the container which receives the import
};

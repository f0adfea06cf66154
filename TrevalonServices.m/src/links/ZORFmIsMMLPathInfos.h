// What is found out about the paths to an import and its source, before the link between them is chosen.
#pragma once

#include "ZORHandle.h"

struct ZORFmIsMMLPathInfos {
  ZORBaseUnknown_var sourcePath;
  ZORBaseUnknown_var targetPath;
  ZORBaseUnknown_var sourcePart;
  ZORBaseUnknown_var targetPathPart;
  ZORBaseUnknown_var targetPart;  // the part of the container that receives the import
};

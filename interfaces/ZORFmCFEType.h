// Kind of element of a combining shape.
#pragma once

enum ZORFmCFEType : int {
  ZORFmCFEType_None = 0,
  ZORFmCFEType_PrtCFE = 1,
  ZORFmCFEType_DressupPrtCFE = 2,
  ZORFmCFEType_LeafPrtCFE = 3,
  ZORFmCFEType_QORToolCFE = 4,
  ZORFmCFEType_QORGeomCFE = 5,
};

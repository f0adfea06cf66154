// Kinds of selections: whether a selection is an access or a BRep feature, how it designates its cell, and
// which kind of cell that is.
#pragma once

enum ZORFmBRepType : unsigned int {
  ZORFmBRepType_Unknown = 1,
  ZORFmBRepType_BRepAccess = 2,
  ZORFmBRepType_BRepFeature = 4,
  ZORFmBRepType_Relimited = 8,
  ZORFmBRepType_Functional = 16,
  ZORFmBRepType_Face = 32,
  ZORFmBRepType_Edge = 64,
  ZORFmBRepType_Vertex = 128,
  ZORFmBRepType_Internal = 256,
  ZORFmBRepType_Border = 512,
  ZORFmBRepType_Wire = 1024,
  ZORFmBRepType_Axis = 2048,
  ZORFmBRepType_Extremity = 4096,
  ZORFmBRepType_PlanarSubElement = 8192,
  ZORFmBRepType_Domain = 16384,
  ZORFmBRepType_Volume = 32768,
};

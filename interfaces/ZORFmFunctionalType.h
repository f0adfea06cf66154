// Functional type of an element. Names with In mean what lies inside: `_InCFS`, for example, is an element
// inside a combining shape.
#pragma once

enum ZORFmFunctionalType : int {
  ZORFmFunctionalType_FunctionalBody = 1,
  ZORFmFunctionalType_FunctionalSet = 2,
  ZORFmFunctionalType_FunctionalSpecification = 3,
  ZORFmFunctionalType_FunctionalResult = 4,
  ZORFmFunctionalType_FRTC = 5,
  ZORFmFunctionalType_Contribution = 6,
  ZORFmFunctionalType_CFE = 7,
  ZORFmFunctionalType_CFS = 8,
  ZORFmFunctionalType_InCFSOrCFS = 9,
  ZORFmFunctionalType_InCFS = 10,
  ZORFmFunctionalType_MainFunctionalSetSolid = 11,
  ZORFmFunctionalType_MainFunctionalSetSurfacic = 12,
  ZORFmFunctionalType_MainFunctionalSetGeom3D = 13,
  ZORFmFunctionalType_InMainFunctionalSetSolid = 14,
  ZORFmFunctionalType_InMainFunctionalSetSurfacic = 15,
  ZORFmFunctionalType_InMainFunctionalSetGeom3D = 16,
  ZORFmFunctionalType_AllFunctionalElement = 17,
  ZORFmFunctionalType_AllFuncElemValidForImportOrUDF = 18,
  ZORFmFunctionalType_AllNotFuncElemValidForFuncUDF = 19,
  ZORFmFunctionalType_EFS = 20,  // elementary functional specification
  ZORFmFunctionalType_IH = 21,   // input handle
};

// Kinds of elements that a search or a listing accepts. InSet, InSpec and so on accept what may lie in a set,
// in a specification and so on; those with Other in their name are meant for elements that aren't functional.
#pragma once

enum ZORFmFuncElemType : int {
  ZORFmFuncElemType_LocalSpec = 1,  // functional specification that is not global
  ZORFmFuncElemType_GlobalSpec = 2,
  ZORFmFuncElemType_Import = 3,
  ZORFmFuncElemType_Specification = 4,  // any functional specification
  ZORFmFuncElemType_Set = 5,
  ZORFmFuncElemType_MainSet = 6,  // of any kind
  ZORFmFuncElemType_Body = 7,
  ZORFmFuncElemType_MainSetOrResult = 8,  // solid or surfacic main set, or functional result
  ZORFmFuncElemType_SpecOrSet = 9,        // specification, or set that is neither main nor root
  ZORFmFuncElemType_SpecSetBodyResult = 10,
  ZORFmFuncElemType_Internal = 11,   // EFS, FRTC, or combining shape with all that lies in it
  ZORFmFuncElemType_Any10Or11 = 12,  // what one of the two kinds above accepts
  ZORFmFuncElemType_All = 13,
  ZORFmFuncElemType_InSet = 14,
  ZORFmFuncElemType_OtherInSet = 15,
  ZORFmFuncElemType_InSpec = 16,
  ZORFmFuncElemType_OtherInSpec = 17,
  // As OtherInSpec, but a search through the tree also finds hidden features whose parameters are shown.
  ZORFmFuncElemType_OtherInSpec18 = 18,
  ZORFmFuncElemType_OtherInSpec19 = 19,  // as OtherInSpec18, and parameters that designers may edit
  ZORFmFuncElemType_InCFS = 20,
  ZORFmFuncElemType_InCFE = 21,
  ZORFmFuncElemType_InBooleanOperation = 22,
  ZORFmFuncElemType_InContribution = 23,
  ZORFmFuncElemType_UdfSpec = 24,  // specification that is a user-defined feature
};

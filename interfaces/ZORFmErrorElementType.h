// Kind of element that an error may come from.
#pragma once

// Each value stands for a single kind and can't be combined like flags: 3 is Specification, not
// Contribution with ElementarySpec. A value initialised to zero reads as Other.
enum ZORFmErrorElementType : int {
  ZORFmErrorElementType_Other = 0,
  ZORFmErrorElementType_Contribution = 1,
  ZORFmErrorElementType_ElementarySpec = 2,
  ZORFmErrorElementType_Specification = 3,
  ZORFmErrorElementType_Import = 4,
  ZORFmErrorElementType_CFS = 5,
  ZORFmErrorElementType_ToolCFE = 6,
  ZORFmErrorElementType_OtherCFE = 7,
  ZORFmErrorElementType_Sketch = 8,
  ZORFmErrorElementType_SketchedGeometry3D = 9,
  ZORFmErrorElementType_Result = 10,
  ZORFmErrorElementType_BooleanOperation = 11,
  ZORFmErrorElementType_DimensionResult = 12,
};

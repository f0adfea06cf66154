// Kind of a boolean operation. Operations of combining shapes store it as a number. Surfacic kinds tell which
// side of each operand is kept.
#pragma once

enum ZORMbiBooleanOperationType : int {
  ZORMbiBooleanOperationType_None = 0,
  ZORMbiBooleanOperationType_Add = 1,
  ZORMbiBooleanOperationType_Remove = 2,
  ZORMbiBooleanOperationType_Intersection = 3,
  ZORMbiBooleanOperationType_Assemble = 4,
  ZORMbiBooleanOperationType_Surfacic_Positive_Positive_Side_Trim = 5,
  ZORMbiBooleanOperationType_Surfacic_Negative_Positive_Side_Trim = 6,
  ZORMbiBooleanOperationType_Surfacic_Positive_Negative_Side_Trim = 7,
  ZORMbiBooleanOperationType_Surfacic_Negative_Negative_Side_Trim = 8,
  ZORMbiBooleanOperationType_Surfacic_Positive_Positive_Side_Split = 9,
  ZORMbiBooleanOperationType_Surfacic_Negative_Negative_Side_Split = 10,
};

// What has changed among the children of a functional element. ZOREDescendantsFMAdpt passes it to its
// operation `FinalTreatment`.
#pragma once

enum FMDescendants_Mode : int {
  FMDescendants_Mode_Insertion = 1,
  FMDescendants_Mode_Removal = 2,
  FMDescendants_Mode_ChangePosition = 3,
};

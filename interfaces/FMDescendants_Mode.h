// Change among the children of a functional element, as told to `FinalTreatment`.
#pragma once

enum FMDescendants_Mode : int {
  FMDescendants_Mode_Insertion = 1,
  FMDescendants_Mode_Removal = 2,
  FMDescendants_Mode_ChangePosition = 3,
};

// Whether an existing functional element is used, or a new one made.
#pragma once

enum ZORFmCreationMode : int {
  ZORFmCreationMode_Retrieve = 1,
  ZORFmCreationMode_RetrieveOrCreate = 2,
  ZORFmCreationMode_Create = 3,  // doesn't look for an existing one
};

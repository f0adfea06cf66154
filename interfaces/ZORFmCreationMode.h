// Whether the current functional element is taken or a new one made.
#pragma once

enum ZORFmCreationMode : int {
  ZORFmCreationMode_Retrieve = 1,
  ZORFmCreationMode_RetrieveOrCreate = 2,
  ZORFmCreationMode_Create = 3,  // without trying the current one
};

// Whether only an existing functional body or tool is taken, or a new one may be made.
#pragma once

enum ZORFmCreationMode : int {
  ZORFmCreationMode_Retrieve = 1,
  ZORFmCreationMode_RetrieveOrCreate = 2,
  ZORFmCreationMode_Create = 3,  // the current functional body isn't taken, even if it fits
};

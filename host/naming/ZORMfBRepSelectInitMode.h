// Which selections a feature's result is asked for.
#pragma once

enum ZORMfBRepSelectInitMode : int {
  ZORMfBRepSelectInitMode_Faces = 3,
};

// The update error of a build that can tell no more than that it failed.
#pragma once

#include "TrevalonErrorObjServices.h"
#include "ZOREBuildMbiAdpt.h"
#include "ZORMfErrUpdate.h"

// Makes an update error from `error`, and deletes `error`. Gives null when there is no `error`.
inline ZORMfErrUpdate* NewComputingError(ZOREBuildMbiAdpt& adapter, ZORError* error) {
  if (!error) return nullptr;
  ZORMfErrUpdate* const update = adapter.CreateUpdateError(error, nullptr);
  error->Flush();
  return update;
}

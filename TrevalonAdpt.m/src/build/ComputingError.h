// The update error of a build that can tell no more than that it failed.
#pragma once

#include "TrevalonErrorObjServices.h"
#include "ZOREBuildMbiAdpt.h"
#include "ZORMfErrUpdate.h"

// Makes an update error of the given one, which is deleted. Null without error.
inline ZORMfErrUpdate* NewComputingError(ZOREBuildMbiAdpt& adapter, ZORError* error) {
  if (!error) return nullptr;
  ZORMfErrUpdate* const update = adapter.CreateUpdateError(error, nullptr);
  error->Flush();
  return update;
}

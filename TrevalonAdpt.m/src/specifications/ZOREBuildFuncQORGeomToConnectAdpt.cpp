/*
 * Turns a text and the place it was raised into a computing error on this object, returned as an
 * update error.
 */
#include "ZOREBuildFuncQORGeomToConnectAdpt.h"

#include "ComputingError.h"

ZORMfErrUpdate* ZOREBuildFuncQORGeomToConnectAdpt::CreateBasicUpdateError(const char* file, int line,
                                                                          const char* text) {
  return NewComputingError(*this,
                           TrevalonErrorObjServices::NewError_0011_ComputingError(file, line, this, text));
}

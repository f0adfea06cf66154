/*
 * Passes the calls about a feature's update error on to ZORMbiErrorServices and keeps no state of
 * its own.
 */
#include "ZORMfUpdateError.h"

#include "ZORMbiErrorServices.h"

ZOR_REGISTER_BOA(ZORIUpdateError, ZORMfUpdateError)

void ZORMfUpdateError::SetUpdateError(ZORMfErrUpdate* error) {
  ZORMbiErrorServices::SetUpdateError(this, error);
}

int ZORMfUpdateError::TestExistingUpdateError() { return ZORMbiErrorServices::HasUpdateError(this) ? 1 : 0; }

void ZORMfUpdateError::UnsetUpdateError() { ZORMbiErrorServices::Unmark(this); }

// Data of an instance of a user-defined feature, while the instance is made or synchronised. Copy and
// assignment only take `withoutDirectFRTC`, `withInternalCFE` and the position. Assignment leaves everything
// else as it was.
#pragma once

#include "ZORFmIsSyncFuncSpecData.h"
#include "ZORMbiPositionForInsertion.h"

struct ZORFmIsUdfData : ZORFmIsSyncFuncSpecData {
  ZORFmIsUdfData() = default;
  ZORFmIsUdfData(const ZORFmIsUdfData& other) : ZORFmIsSyncFuncSpecData() { *this = other; }
  ZORFmIsUdfData& operator=(const ZORFmIsUdfData& other) {
    withoutDirectFRTC = other.withoutDirectFRTC;
    withInternalCFE = other.withInternalCFE;
    positionForInsertion = other.positionForInsertion;
    return *this;
  }
  // Replaces everything that this record holds.
  void TakeAll(const ZORFmIsUdfData& other) {
    ZORFmIsSyncFuncSpecData::TakeAll(other);
    udfDataObject = other.udfDataObject;
    udfDestination = other.udfDestination;
    positionForInsertion = other.positionForInsertion;
    udfFunctionalBody = other.udfFunctionalBody;
    udfFunctionalBodyFlag = other.udfFunctionalBodyFlag;
  }

  ZORBaseUnknown_var udfDataObject;
  ZORBaseUnknown_var udfDestination;  // the position is relative to it
  ZORMbiPositionForInsertion positionForInsertion = ZORMbiPositionForInsertion_Default;
  ZORBaseUnknown_var udfFunctionalBody;  // needed until the feature lies in its body
  ZORBoolean udfFunctionalBodyFlag = FALSE;
};

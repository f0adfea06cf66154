#include "ZORFmIsSyncFuncSpecData.h"

#include "Clear.h"

ZORFmIsSyncFuncSpecData::ZORFmIsSyncFuncSpecData(const ZORFmIsSyncFuncSpecData& other)
    : withoutDirectFRTC(other.withoutDirectFRTC),
      withInternalCFE(other.withInternalCFE),
      manageContributionMode(other.manageContributionMode) {}

ZORFmIsSyncFuncSpecData& ZORFmIsSyncFuncSpecData::operator=(const ZORFmIsSyncFuncSpecData& other) {
  withoutDirectFRTC = other.withoutDirectFRTC;
  withInternalCFE = other.withInternalCFE;
  manageContributionMode = other.manageContributionMode;
  Clear(operandElements, operandNames, operandKeys, operandResults, givenInternalCFEs, importedFRTCs,
        importedFRTCNames, internalCFEs, knownFRTCs, knownFRTCNames, internalElements, internalElementValues,
        internalElementNames);
  return *this;
}

#include "ZORFmIsImportData.h"

#include "Clear.h"

ZORFmIsImportData::ZORFmIsImportData(const ZORFmIsImportData& other) : ZORFmIsSyncFuncSpecData() {
  *this = other;
}

ZORFmIsImportData& ZORFmIsImportData::operator=(const ZORFmIsImportData& other) {
  withoutDirectFRTC = other.withoutDirectFRTC;
  withInternalCFE = other.withInternalCFE;
  hasMML = other.hasMML;
  creationWithLink = other.creationWithLink;
  withoutMML = other.withoutMML;
  configurationSet = other.configurationSet;
  withDressupImport = other.withDressupImport;
  sourceStatus.Init();
  Clear(elementarySourceActivated, elementarySourceModified, elementarySources, elementaryImports,
        existingInternalCFEs, furtherElements1, furtherElements2, importFeature, associations, copiedObjects,
        importBRep);
  return *this;
}

#include "ZORFmIsImportData.h"

#include "Clear.h"

ZORFmIsImportData::ZORFmIsImportData(const ZORFmIsImportData& other) : ZORFmIsSyncFuncSpecData() {
  *this = other;
}

ZORFmIsImportData& ZORFmIsImportData::operator=(const ZORFmIsImportData& other) {
  withoutDirectFRTC = other.withoutDirectFRTC;
  withInternalCFE = other.withInternalCFE;
  withLink = other.withLink;
  creationWithLink = other.creationWithLink;
  forcedLink = other.forcedLink;
  withElementaryImport = other.withElementaryImport;
  withDressupImport = other.withDressupImport;
  sourceStatus.Init();
  Clear(elementarySourceActivated, elementarySourceModified, elementarySources, elementaryImports,
        existingInternalCFEs, furtherElements1, furtherElements2, copiedImport, associations, copiedObjects,
        importBRep);
  return *this;
}

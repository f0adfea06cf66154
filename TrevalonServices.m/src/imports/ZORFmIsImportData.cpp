/*
 * Copies import data at two depths. Plain assignment, which the copy constructor also goes
 * through, takes over the switches and clears the status, the elementary lists and importBRep.
 * TakeAll also carries over the source, the import settings and the elementary lists, and builds
 * on the TakeAll of the base class for the data declared there.
 */
#include "ZORFmIsImportData.h"

#include <tuple>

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
  // Members that are not named in this method, such as sourceElement or importType, keep the
  // values they had.
  Clear(elementarySourceActivated, elementarySourceModified, elementarySources, elementaryImports,
        furtherElements1, furtherElements2, importBRep);
  return *this;
}

void ZORFmIsImportData::TakeAll(const ZORFmIsImportData& other) {
  // Without this return, the Clear below would wipe importBRep and manageContributionMode of the
  // object itself.
  if (this == &other) return;
  using Data = ZORFmIsImportData;
  ZORFmIsSyncFuncSpecData::TakeAll(other);
  // This has to follow the base TakeAll, which sets manageContributionMode from other.
  Clear(manageContributionMode, targetFunctionalBody, importBRep);
  // withoutDirectFRTC and withInternalCFE are absent because the base TakeAll has assigned them
  // already. A new member is only taken if it is added here.
  constexpr std::tuple taken{&Data::withLink,
                             &Data::creationWithLink,
                             &Data::forcedLink,
                             &Data::withElementaryImport,
                             &Data::withDressupImport,
                             &Data::sourceStatus,
                             &Data::sourceElement,
                             &Data::sourceCFS,
                             &Data::importFunctionalSet,
                             &Data::importType,
                             &Data::importBehavior,
                             &Data::importBehavior2,
                             &Data::optionValue,
                             &Data::optionName,
                             &Data::userTransfo,
                             &Data::partialImportOperands,
                             &Data::elementarySourceActivated,
                             &Data::elementarySourceModified,
                             &Data::elementarySources,
                             &Data::elementaryImports,
                             &Data::furtherElements1,
                             &Data::furtherElements2};
  std::apply([&](auto... member) { ((this->*member = other.*member), ...); }, taken);
}

/*
 * Copies three settings and eight optional lists at two depths. Construction and assignment take
 * the settings and leave the lists unset, while TakeAll adds targetCFS and the contents of the
 * lists. Resetting and appending both go through ForEachList, so a new list must be entered there
 * to take part in either.
 */
#include "ZORFmIsSyncFuncSpecData.h"

#include <tuple>

namespace {

using Data = ZORFmIsSyncFuncSpecData;

template <class Visit>
void ForEachList(Visit&& visit) {
  constexpr std::tuple lists{&Data::createdFRTCs,          &Data::createdFRTCNames,
                             &Data::internalCFEs,          &Data::importedFRTCs,
                             &Data::importedFRTCNames,     &Data::internalElements,
                             &Data::internalElementValues, &Data::internalElementNames};
  std::apply([&](auto... list) { (visit(list), ...); }, lists);
}

}  // namespace

ZORFmIsSyncFuncSpecData::ZORFmIsSyncFuncSpecData(const Data& other)
    : withoutDirectFRTC(other.withoutDirectFRTC),
      withInternalCFE(other.withInternalCFE),
      manageContributionMode(other.manageContributionMode) {}

Data& Data::operator=(const Data& other) {
  withoutDirectFRTC = other.withoutDirectFRTC;
  withInternalCFE = other.withInternalCFE;
  manageContributionMode = other.manageContributionMode;
  ForEachList([&](auto list) { (this->*list).reset(); });
  return *this;
}

void ZORFmIsSyncFuncSpecData::TakeAll(const Data& other) {
  // Assigning the object to itself would reset its lists before AppendLists could read them.
  if (this == &other) return;
  *this = other;  // takes only the settings, and empties the lists
  targetCFS = other.targetCFS;
  AppendLists(other);
}

void ZORFmIsSyncFuncSpecData::AppendLists(const Data& other) {
  ForEachList([&](auto list) {
    // A list that other lacks stays untouched, so an unset list doesn't turn into an empty one.
    if (!(other.*list)) return;
    if (!(this->*list)) (this->*list).emplace();
    (this->*list)->Append(*(other.*list));
  });
}

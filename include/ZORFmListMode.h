// How TrevalonListServices fills a list.
#pragma once

enum ZORFmListMode : unsigned int {
  ZORFmListMode_Unknown = 1,            // no option
  ZORFmListMode_CreateAtFirstItem = 2,  // no list is made for an empty source
  ZORFmListMode_NoDuplicateItem = 4,
  ZORFmListMode_NoNullItem = 8,
  ZORFmListMode_ForceNewList = 16,  // replaces the list that the caller has
};

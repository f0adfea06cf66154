/*
 * Picks from a set of type names one that is compatible with each of the others, asking the CFS
 * services with the best catalog found for each type.
 */
#include "WidestCFSType.h"

#include <algorithm>

#include "TrevalonCFSServices.h"

namespace {

ZORUnicodeString CatalogOf(const std::string& type) {
  ZORUnicodeString catalog;
  int newest = -1;
  TrevalonCFSServices::GetBestSoFarCFSInfos(type, catalog, newest);
  return catalog;
}

bool AcceptsContentOf(const std::string& type, const std::string& other) {
  if (type == other) return true;
  ZORUnicodeString catalog = CatalogOf(type);
  ZORBoolean compatible = FALSE;
  return Succeeded(
             TrevalonCFSServices::IsCompatibleCFSType(CatalogOf(other), other, catalog, type, compatible)) &&
         compatible;
}

}  // namespace

ZORUnicodeString WidestCFSType(const std::set<std::string>& types) {
  // Candidates are tried in the set's sorted order, so the first match wins. With an empty set the
  // result is empty too.
  const auto widest = std::ranges::find_if(types, [&](const std::string& type) {
    return std::ranges::all_of(types,
                               [&](const std::string& other) { return AcceptsContentOf(type, other); });
  });
  return widest == types.end() ? ZORUnicodeString() : ZORUnicodeString(*widest);
}

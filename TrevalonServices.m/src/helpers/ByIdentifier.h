// Finds features by their identifiers, so that copies can be paired with their sources without a search
// through the whole list for each copy:
//
//   const ByIdentifier sources(*listed);
//   for (const ZORBaseUnknown_var& copy : copies) SynchronizeCopy(copy, sources.FindSourceOf(copy));
#pragma once

#include <map>
#include <vector>

#include "TrevalonImportEFSServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZOROmxAny.h"

class ByIdentifier {
 public:
  // Of several features with the same identifier, the first counts.
  explicit ByIdentifier(const ZORListValZORBaseUnknown_var& features) {
    for (const ZORBaseUnknown_var& feature : features) {
      ZOROmxAny identifier;
      if (feature && Succeeded(TrevalonOmxAnyBasicServices::GetIdentifier(feature, identifier))) {
        m_features.emplace(KeyOf(identifier), feature);
      } else {
        m_hasAll = false;
      }
    }
  }

  // False when a feature was null or has no identifier. Then Find may miss a feature that is there.
  bool HasAll() const { return m_hasAll; }

  // Null when no feature has the identifier.
  ZORBaseUnknown_var Find(const ZOROmxAny& identifier) const {
    const auto found = m_features.find(KeyOf(identifier));
    return found == m_features.end() ? nullptr : found->second;
  }
  // Finds the source of an elementary specification in an import, by the identifier that the copy remembers.
  ZORBaseUnknown_var FindSourceOf(ZORBaseUnknown* copy) const {
    ZOROmxAny identifier;
    return TrevalonImportEFSServices::GetSourceEFSIdentifier(copy, identifier) == S_OK ? Find(identifier)
                                                                                       : nullptr;
  }

 private:
  using Key = std::vector<unsigned char>;

  static Key KeyOf(const ZOROmxAny& identifier) {
    _SEQUENCE_octet octets;
    TrevalonOmxAnyBasicServices::ConvertOmxAnyToSequenceOctet(identifier, octets);
    return octets.GetItems();
  }

  std::map<Key, ZORBaseUnknown_var> m_features;
  bool m_hasAll = true;
};

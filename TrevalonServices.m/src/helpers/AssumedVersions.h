// Lets combining shapes seem to have another version as long as this object lives. Shapes that import from
// each other can only be upgraded in this way. The shapes themselves aren't changed:
//
//   AssumedVersions assumed;
//   assumed.Add(shape, newest);
//   ...  // for this shape, TrevalonCFSServices::GetVersion gives `newest`
#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "ZORBaseUnknown.h"

class AssumedVersions {
 public:
  AssumedVersions() : m_outer(std::exchange(s_latest, this)) {}
  ~AssumedVersions() { s_latest = m_outer; }
  AssumedVersions(const AssumedVersions&) = delete;
  AssumedVersions& operator=(const AssumedVersions&) = delete;

  void Add(const ZORBaseUnknown_var& shape, int version) { m_versions.emplace_back(shape, version); }

  static std::optional<int> Find(ZORBaseUnknown* shape) {
    for (const AssumedVersions* each = s_latest; each; each = each->m_outer) {
      for (const auto& [assumed, version] : each->m_versions) {
        if (assumed == shape) return version;
      }
    }
    return std::nullopt;
  }

 private:
  static inline const AssumedVersions* s_latest = nullptr;

  const AssumedVersions* const m_outer;
  std::vector<std::pair<ZORBaseUnknown_var, int>> m_versions;
};

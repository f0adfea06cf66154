// Each step of an import asks of which generation it is. It is looked up once for all that one question or
// update does with it:
//
//   const KnownGeneration known(import);
#pragma once

#include <optional>
#include <utility>

#include "TrevalonImportServices.h"
#include "ZORBaseUnknown.h"

class KnownGeneration {
 public:
  explicit KnownGeneration(ZORBaseUnknown* import) {
    short level = 0;
    if (!import || Failed(TrevalonImportServices::GetSoftVersion(import, level))) return;
    m_import = import->GetImpl();
    m_level = level;
  }
  ~KnownGeneration() { s_latest = m_outer; }
  KnownGeneration(const KnownGeneration&) = delete;
  KnownGeneration& operator=(const KnownGeneration&) = delete;

  static std::optional<short> Find(ZORBaseUnknown* import) {
    for (const KnownGeneration* each = s_latest; each; each = each->m_outer) {
      if (each->m_import && each->m_import == import->GetImpl()) return each->m_level;
    }
    return std::nullopt;
  }
  // It gets another one.
  static void Forget(ZORBaseUnknown* import) {
    for (KnownGeneration* each = s_latest; each; each = each->m_outer) {
      if (each->m_import == import->GetImpl()) each->m_import = nullptr;
    }
  }

 private:
  static inline KnownGeneration* s_latest = nullptr;

  KnownGeneration* const m_outer = std::exchange(s_latest, this);
  const ZORBaseUnknown* m_import = nullptr;  // null: nothing is known
  short m_level = 0;
};

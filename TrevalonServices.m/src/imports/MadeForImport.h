// Removes what the creation of an import has made so far, unless Keep is called: a creation that fails leaves
// nothing behind. During a paste, nothing is removed at once: the host does that at the end, and only if the
// paste fails.
#pragma once

#include "KeptLastError.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "ZORBaseUnknown_WR.h"

// Removes an import, or a tool or body that was made for it, and the sub results that were imported along.
// During a paste, they are only handed to the host, which removes them if the paste fails.
inline void DiscardImported(ZORBaseUnknown* feature) {
  const KeptLastError whyItFailed;
  const bool isPasted = Says(&TrevalonCCPServices::IsCCPInProgress, feature);
  ZORListValZORBaseUnknown_var all;
  TrevalonImportFuncSubResultServices::ListImportFunctionalSubResults(feature, all);
  all.Append(feature);
  for (const ZORBaseUnknown_var& each : all) {
    if (isPasted) {
      TrevalonCCPServices::AddThisInCaseOfAccident(each);
    } else {
      TrevalonBasicServices::RemoveFeature(each);
    }
  }
}

class MadeForImport {
 public:
  explicit MadeForImport(ZORBaseUnknown* feature) : m_feature(feature) {}
  ~MadeForImport() {
    if (const ZORBaseUnknown_var feature = m_feature.Get()) DiscardImported(feature);
  }
  MadeForImport(const MadeForImport&) = delete;
  MadeForImport& operator=(const MadeForImport&) = delete;

  void Keep() { m_feature = ZORBaseUnknown_WR(); }

 private:
  ZORBaseUnknown_WR m_feature;
};

// Copies single elementary specifications into an import, when the import is made and when it is brought in
// line with its source.
#pragma once

#include "ZORLists.h"

class ZORSoftwareConfiguration;
struct ZORFmIsEFSInfos;

// The elementary specifications of a source that its import copies: those that the application allows, for
// the operands that the designer has chosen.
class OfferedElementary {
 public:
  // Reads them from the source; without `operands`, for all operands. S_FALSE when nothing is to be copied.
  // After a failure the caller mustn't remove copies either, as their sources may still exist.
  HRESULT Read(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
               const ZORListValZORUnicodeString* operands);

  const ZORListValZORBaseUnknown_var& GetWanted() const { return m_wanted; }
  bool BecomesInactive(const ZORBaseUnknown_var& efs) const { return m_inactive.Locate(efs) != 0; }

 private:
  ZORListValZORBaseUnknown_var m_wanted, m_inactive;
};

// Links the copy of an elementary specification to an input handle of the import, which is itself the copy of
// the source's handle. S_OK also when the source has no handle; S_FALSE when the import has no copy of the
// handle.
HRESULT LinkToInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* copy);

// Copies an elementary specification into the import, and links it to the import's copy of its input handle.
// Nothing is left behind when it fails.
HRESULT CopyElementary(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* targetCFS,
                       bool inactive, ZORFmIsEFSInfos& infos);

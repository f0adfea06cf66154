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
  // Lists what is to be copied from the source, for these operands only; null stands for all operands.
  // S_FALSE when there is nothing to copy. After a failure the caller mustn't remove any copy, as its source
  // may still exist.
  HRESULT Read(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
               const ZORListValZORUnicodeString* operands);

  const ZORListValZORBaseUnknown_var& GetWanted() const { return m_wanted; }
  // Whether the copy of this elementary specification is to be switched off.
  bool BecomesInactive(const ZORBaseUnknown_var& efs) const { return m_inactive.Locate(efs) != 0; }

 private:
  ZORListValZORBaseUnknown_var m_wanted, m_inactive;
};

// Links `copy`, made from the elementary specification `source`, to the import's copy of the source's input
// handle. S_OK also when the source has no handle; S_FALSE when the import has no copy of that handle.
HRESULT LinkToInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* copy);

// Copies an elementary specification into the import, and links the copy to its input handle by
// LinkToInputHandle. S_FALSE when only the link is missing. A failure leaves no copy behind.
HRESULT CopyElementary(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* targetCFS,
                       bool inactive, ZORFmIsEFSInfos& infos);

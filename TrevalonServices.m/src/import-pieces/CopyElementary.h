// Single copies of elementary specifications in an import, for whoever makes all of them or brings them in
// line.
#pragma once

#include "ZORLists.h"

class ZORSoftwareConfiguration;
struct ZORFmIsEFSInfos;

// What the source of an import offers, as the application sees it and the designer has chosen.
class OfferedElementary {
 public:
  // Without `operands` it takes all. S_FALSE when nothing is to be copied. After a failure the caller mustn't
  // remove copies either.
  HRESULT Read(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
               const ZORListValZORUnicodeString* operands);

  const ZORListValZORBaseUnknown_var& GetWanted() const { return m_wanted; }
  bool BecomesInactive(const ZORBaseUnknown_var& efs) const { return m_inactive.Locate(efs) != 0; }

 private:
  ZORListValZORBaseUnknown_var m_wanted, m_inactive;
};

// Lets the copy of an elementary specification work on the import's copy of its source's input handle. S_OK
// also when the source has no handle; S_FALSE when the import has no copy of it.
HRESULT LinkToInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* copy);

// Copies an elementary specification, which then works on the import's copy of its input handle. Nothing is
// left behind when it fails.
HRESULT CopyElementary(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* targetCFS,
                       bool inactive, ZORFmIsEFSInfos& infos);

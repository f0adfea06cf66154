// Single copies of elementary specifications in an import, for whoever makes all of them or brings them in
// line.
#pragma once

#include "ZORLists.h"

class ZORSoftwareConfiguration;
struct ZORFmIsEFSInfos;

// What the source of an import offers, as the application sees it and the designer has chosen.
class OfferedElementary {
 public:
  // No operands: all. S_FALSE when nothing is to be copied; after a failure nothing may be removed either.
  HRESULT Read(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
               const ZORListValZORUnicodeString* operands);

  const ZORListValZORBaseUnknown_var& GetWanted() const { return m_wanted; }
  bool BecomesInactive(const ZORBaseUnknown_var& efs) const { return m_inactive.Locate(efs) != 0; }

 private:
  ZORListValZORBaseUnknown_var m_wanted, m_inactive;
};

// Has the copy work on the one that the import has of its source's input handle. Without a handle there is
// nothing to link. S_FALSE: the import has no copy of it.
HRESULT LinkToInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* copy);

// It works on the copy that the import has of its input handle. Nothing is left behind when it fails.
HRESULT CopyElementary(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* targetCFS,
                       bool inactive, ZORFmIsEFSInfos& infos);

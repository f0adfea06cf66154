// The combining shape that an element asks for: its kind, and the versions that will do.
//
//   RequiredCFS required;
//   if (required.Read(element, ZORFmCFSCheck_WithAllSpecs) == S_OK && required.Accepts(version)) ...
#pragma once

#include "TrevalonCFSServices.h"

struct RequiredCFS {
  ZORUnicodeString catalog;
  ZORUnicodeString type;
  int minVersion = -1;
  int maxVersion = -1;

  HRESULT Read(ZORBaseUnknown* element, ZORFmCFSCheck check) {
    return TrevalonCFSServices::GetDefaultCFSInfos(element, catalog, type, minVersion, maxVersion, check);
  }
  bool IsComplete() const {
    return !catalog.IsEmpty() && !type.IsEmpty() && minVersion != -1 && maxVersion != -1;
  }
  bool Accepts(int version) const { return version >= minVersion && version <= maxVersion; }
};

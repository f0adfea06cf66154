// Dressups that come along with an import.
#pragma once

#include "ZORBaseUnknown.h"

class ZORISpecObject;

class TrevalonImportDressupServices {
 public:
  // Whether an import made the elementary specification. The import, the result of the specification and its
  // contribution are handed out where asked for; E_FAIL when one of these is missing.
  static HRESULT IsAImportDressupEFS(ZORBaseUnknown* element, ZORBoolean& answer,
                                     ZORBaseUnknown** import = nullptr, ZORISpecObject** frtc = nullptr,
                                     ZORISpecObject** contribution = nullptr);
};

// Copy-paste of functional elements.
#pragma once

#include "ZORLists.h"

class TrevalonCCPServices {
 public:
  // Copies one feature onto the target as its designer would, in a host format: "ZORPrtResult",
  // "ZORPrtResultWithOutLink".
  static HRESULT CCP(const char* format, ZORBaseUnknown* feature, ZORISpecObject* target,
                     ZORISpecObject** pasted);
  // Whether the feature's document is being copied or pasted to: features then come with their values.
  static HRESULT IsCCPInProgress(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether the feature, or the container itself, belongs to the clipboard.
  static HRESULT IsClipboardSource(ZORBaseUnknown* object, ZORBoolean& answer);
  // The same, and whether it belongs to the template of a user-defined feature: such features live outside
  // the model that the designer works on.
  static HRESULT IsClipboardSourceOrUDFTemplateSource(ZORBaseUnknown* feature, ZORBoolean& answer);
};

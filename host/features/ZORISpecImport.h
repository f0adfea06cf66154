// Offers a feature to the host's import command. Source and target are selections.
#pragma once

#include "ZORImportSettingBehavior.h"
#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORMathTransformation;
class ZORPathElement;

class ZORISpecImport : public ZORInterface<ZORISpecImport> {
 public:
  // E_FAIL when not; the message tells the designer why.
  virtual HRESULT IsImportPossible(ZORPathElement* source, ZORPathElement* target, const char* text,
                                   ZORImportSettingBehavior setting, ZORUnicodeString& message) = 0;
  // From source to target; untouched on failure.
  virtual HRESULT GetPositioningMatrix(ZORPathElement* source, ZORPathElement* target,
                                       ZORMathTransformation& transformation) = 0;
  // Null when there is nothing to show before the import is made.
  virtual ZORBaseUnknown_var CreateTemporaryImportResult(ZORPathElement* source, ZORPathElement* target) = 0;
  // Null on failure. Status: 0 nothing was made, 1 an import, 2 one with a new body; may be null.
  virtual ZORBaseUnknown_var ImportObject(ZORPathElement* source, ZORPathElement* target, const char* text,
                                          ZORImportSettingBehavior setting, ZORUnicodeString& message,
                                          int* status) = 0;
};

using ZORISpecImport_var = ZORHandle<ZORISpecImport>;

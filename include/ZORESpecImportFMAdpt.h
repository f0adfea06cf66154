// How an import command imports functional elements: as functional imports.
#pragma once

#include "ZORISpecImport.h"

// Each operation works on a source and a target path, and a private helper takes both with the
// setting to fill a selection context. The forward declaration is enough here because the context
// is only passed by reference.
struct ZORFmIsSelectionImportContext;

class ZORESpecImportFMAdpt : public ZORISpecImport {
 public:
  HRESULT IsImportPossible(ZORPathElement* source, ZORPathElement* target, const char* text,
                           ZORImportSettingBehavior setting, ZORUnicodeString& message) override;
  HRESULT GetPositioningMatrix(ZORPathElement* source, ZORPathElement* target,
                               ZORMathTransformation& transformation) override;
  ZORBaseUnknown_var CreateTemporaryImportResult(ZORPathElement* source, ZORPathElement* target) override;
  // Returns the handle instead of an HRESULT, so details of the outcome can only come back through
  // `message` and `status`.
  ZORBaseUnknown_var ImportObject(ZORPathElement* source, ZORPathElement* target, const char* text,
                                  ZORImportSettingBehavior setting, ZORUnicodeString& message,
                                  int* status) override;

 private:
  // Private, so a derived class that overrides ImportObject can't call it.
  HRESULT GetSelectionImportContext(ZORPathElement* source, ZORPathElement* target,
                                    ZORImportSettingBehavior setting,
                                    ZORFmIsSelectionImportContext& selection);
};

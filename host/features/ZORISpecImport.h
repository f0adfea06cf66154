// Lets an import command import a feature. Source and target are selections. `text` isn't used.
#pragma once

#include "ZORImportSettingBehavior.h"
#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORMathTransformation;
class ZORPathElement;

class ZORISpecImport : public ZORInterface<ZORISpecImport> {
 public:
  // Tells whether the source can be imported. If not, it returns a failure, and the message may tell the
  // designer why.
  virtual HRESULT IsImportPossible(ZORPathElement* source, ZORPathElement* target, const char* text,
                                   ZORImportSettingBehavior setting, ZORUnicodeString& message) = 0;
  // Returns the transformation from source to target. On failure it stays as it was.
  virtual HRESULT GetPositioningMatrix(ZORPathElement* source, ZORPathElement* target,
                                       ZORMathTransformation& transformation) = 0;
  // Returns what to show before the import is made, or null.
  virtual ZORBaseUnknown_var CreateTemporaryImportResult(ZORPathElement* source, ZORPathElement* target) = 0;
  // Makes the import and returns it. Null on failure, and when the source has several combining shapes.
  // `status` may be null. It becomes 0 when null is returned, 1 for an import, 2 for an import with a new
  // body.
  virtual ZORBaseUnknown_var ImportObject(ZORPathElement* source, ZORPathElement* target, const char* text,
                                          ZORImportSettingBehavior setting, ZORUnicodeString& message,
                                          int* status) = 0;
};

using ZORISpecImport_var = ZORHandle<ZORISpecImport>;

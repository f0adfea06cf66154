// Makes functional imports for the commands of applications. The paths lead to what the designer selected as
// source and target.
#pragma once

#include "ZORHandle.h"
#include "ZORMmiPositioning.h"
#include "ZORUnicodeString.h"

class ZORPathElement;
struct ZORFmIsSelectionImportContext;

class ZOREMmiImportForAppliFMAdpt {
 public:
  virtual ~ZOREMmiImportForAppliFMAdpt() = default;

  HRESULT IsImportPossible(ZORPathElement* source, ZORPathElement* target, int unread);
  // `keepLink`, `keepBridge`: 1 for yes. `strict`, `unique`, `value`, `changeContext` and `name` have no
  // effect. With S_FALSE the import was made, too, but there is a warning.
  HRESULT ImportObject(ZORPathElement* source, ZORPathElement* target, ZORMmiPositioning position, int strict,
                       int keepLink, int keepBridge, int unique, int value, int changeContext,
                       const ZORUnicodeString& name, ZORBaseUnknown_var& import, int& created);
  // Accepts any place.
  HRESULT CheckTargetAndPosition(ZORPathElement* source, ZORPathElement* target, ZORMmiPositioning position,
                                 int, int, const ZORUnicodeString& name);

 private:
  // `selection` points at `value` and `name` afterwards: they must live as long as `selection`.
  HRESULT GetSelectionImportContext(ZORPathElement* source, ZORPathElement* target,
                                    ZORMmiPositioning position, int strict, int keepLink, int keepBridge,
                                    int unique, const int& value, int changeContext,
                                    const ZORUnicodeString& name, ZORFmIsSelectionImportContext& selection);
};

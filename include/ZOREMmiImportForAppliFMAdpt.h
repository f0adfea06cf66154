// Functional imports for the commands of applications, which derive from it beside a host class. Source and
// target are what the designer selected.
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
  // `keepLink`, `keepBridge`: 1 for yes. `strict`, `unique` and `changeContext` have no effect. `value` and
  // `name` are handed on. With S_FALSE the import was made, too, but there is a warning.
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

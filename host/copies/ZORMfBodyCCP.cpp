/*
 * Looks for a path to an object first in the current editor's selection, and asks the object
 * itself only when that gives none.
 */
#include "ZORMfBodyCCP.h"

#include "ZORFrmEditor.h"
#include "ZORIPathAccess.h"
#include "ZORISpecObject.h"
#include "ZORPathElement.h"

ZORPathElement* ZORMfBodyCCP::GetSelectionPath(const ZORISpecObject_var& source) {
  ZORPathElement_var found;
  if (ZORFrmEditor* const editor = ZORFrmEditor::GetCurrentEditor()) {
    // The loop doesn't stop at a match, so the last matching path in the selection wins.
    for (const ZORBaseUnknown_var& selected : editor->GetCSO()->GetSelection()) {
      auto* const path = dynamic_cast<ZORPathElement*>(selected.Get());
      if (path && path->FindElement(source.Get())) found = path;
    }
  }
  if (const ZORIPathAccess_var access(source); access && !found) access->GetPath(found.Receive());
  return found.Detach();
}

/*
 * Climbs from the feature to the root of the tree; each set or body on the way overwrites the
 * answer, so the outermost one decides.
 */
#include "ZORMmrSetServices.h"

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

HRESULT HasFlag(const ZORISpecObject_var& tool, const char* attribute) {
  const ZORISpecAttrAccess_var access(tool);
  ZORISpecAttrKey_var key;
  if (access) access->GetAttrKey(attribute, key.Receive());
  return key && access->GetBoolean(key) ? S_OK : S_FALSE;
}

}  // namespace

HRESULT ZORMmrSetServices::IsInsideOrderedRoot(ZORISpecObject* feature) {
  HRESULT isOrdered = E_FAIL;
  for (ZORISpecObject_var father(feature); father;) {
    ZORISpecObject_var next;
    father->GetFather(next.Receive());
    // Moves up before testing, so the feature's own type never counts. For an ordered set in a
    // body that isn't hybrid, S_OK is replaced by S_FALSE.
    father = next;
    const ZORBaseUnknown* const tool = father ? father->GetImpl() : nullptr;
    if (!tool) break;
    if (tool->IsAKindOf("GeometricalSet")) isOrdered = HasFlag(father, "_Ordered");
    if (tool->IsAKindOf("Body")) isOrdered = HasFlag(father, "_Hybrid");
  }
  return isOrdered;
}

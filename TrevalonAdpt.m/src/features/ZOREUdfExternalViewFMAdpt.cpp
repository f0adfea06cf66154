#include "ZOREUdfExternalViewFMAdpt.h"

#include "CombiningShapes.h"
#include "KeepWhere.h"
#include "TrevalonAttributesServices.h"
#include "ZORUdfAttributes.h"

ZORListValZORBaseUnknown_var* ZOREUdfExternalViewFMAdpt::GetParentsAttributes(int mode) {
  ZORListValZORBaseUnknown_var* const attributes = ZORMmrUdfExternalViewAdapter::GetParentsAttributes(mode);
  const ZORICFS_var cfs = attributes ? CombiningShapeOf(this) : nullptr;
  if (!cfs) return attributes;
  // An instance of the template finds its own combining shape, so links into this one are left out.
  KeepWhere(*attributes, [&](const ZORBaseUnknown_var& attribute) {
    ZORBoolean linked = FALSE;
    TrevalonAttributesServices::IsLinkedOnSpecOrOnInternalOfSpec(
        dynamic_cast<ZORUdfAttributes*>(attribute.Get()), cfs, linked, TRUE);
    return !linked;
  });
  return attributes;
}

/*
 * Decides whether a child is hidden in the tree, from its visibility status.
 */
#include "ZOREJofHideFeaturesFMAdpt.h"

#include "ZORISpecVisibleChild.h"

ZORBoolean ZOREJofHideFeaturesFMAdpt::HideChild(const ZORBaseUnknown_var& child) {
  constexpr int shown = 0, hidden = 1, onlyParametersShown = 2;
  const ZORISpecVisibleChild_var children(this);
  if (!child || child == this || !children) return TRUE;
  // Starts as hidden, so a status that isn't filled in hides the child.
  int status = hidden;
  children->VisibilityChildStatus(ZORSpecVisibility_Tree, child, &status);
  return status != shown && status != onlyParametersShown;
}

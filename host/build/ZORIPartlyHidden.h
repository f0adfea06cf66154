// Answered by features of bodies that a designer can work on with some elements hidden.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPartlyHidden : public ZORInterface<ZORIPartlyHidden> {
 public:
  // The features that hold all elements and results of the body; none when it hides nothing.
  virtual HRESULT ListWhole(ZORListValZORBaseUnknown_var& whole) = 0;
  // Whether others may see another result of the feature than the last one that its designer got.
  virtual bool DiffersForOthers() = 0;
  // Whether the feature is hidden, and goes on without the input when that can't be updated before it. Asked
  // with the feature itself as input when others mark it again and again: it then counts as up to date.
  virtual bool DoesWithout(ZORBaseUnknown* input) = 0;
};
using ZORIPartlyHidden_var = ZORHandle<ZORIPartlyHidden>;

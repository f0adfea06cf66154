// Answered by features of bodies that a designer can work on with some elements hidden.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPartlyHidden : public ZORInterface<ZORIPartlyHidden> {
 public:
  // Appends the features that hold all elements and results of the body. When it hides nothing, appends none,
  // and answers S_FALSE.
  virtual HRESULT ListWhole(ZORListValZORBaseUnknown_var& holders) = 0;
  // Whether others may see another result of the feature than the last one that its designer got.
  virtual bool DiffersForOthers() = 0;
  // Whether the feature is hidden and can be updated without this input. If so, the update leaves the input
  // out when it fails, or when it needs the feature itself. When `input` is the feature itself, the question
  // is whether the feature is hidden and can go without its own shape. If so, it may count as up to date even
  // while others mark it again and again.
  virtual bool DoesWithout(ZORBaseUnknown* input) = 0;
};
using ZORIPartlyHidden_var = ZORHandle<ZORIPartlyHidden>;

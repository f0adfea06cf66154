// Answered by features of bodies that a designer can work on with some elements hidden.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPartlyHidden : public ZORInterface<ZORIPartlyHidden> {
 public:
  // Appends the features that hold the elements and the result of the body. When the body hides nothing,
  // appends none, and answers S_FALSE.
  virtual HRESULT ListWhole(ZORListValZORBaseUnknown_var& holders) = 0;
  // Whether the feature may give others another result than its designer sees, because it is hidden or
  // modifies hidden features.
  virtual bool DiffersForOthers() = 0;
  // Whether the feature is hidden and can be updated without this input. Its update then goes on even when
  // the input has failed, or needs the feature in turn.
  //
  // When `input` is the feature itself, tells whether it is hidden and can go without its own shape. If so,
  // it may count as up to date even while other features mark it again and again.
  virtual bool DoesWithout(ZORBaseUnknown* input) = 0;
};
using ZORIPartlyHidden_var = ZORHandle<ZORIPartlyHidden>;

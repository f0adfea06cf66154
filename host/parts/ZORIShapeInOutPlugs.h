// The attributes by which shape features are joined: one's output to the next one's input.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttribute;
using ZORISpecAttribute_var = ZORHandle<ZORISpecAttribute>;
using ZORListValZORISpecAttribute_var = ZORListVal<ZORISpecAttribute_var>;

class ZORIShapeInOutPlugs : public ZORInterface<ZORIShapeInOutPlugs> {
 public:
  virtual HRESULT GetInputPlugs(ZORListValZORISpecAttribute_var& plugs) = 0;
  // The first is the result. None when the feature is its own result.
  virtual HRESULT GetOutputPlugs(ZORListValZORISpecAttribute_var& plugs) = 0;
  // Pairs to connect, so that the next shape starts from this one: its inputs first, then the outputs that
  // they take their value from. Without outputs, the inputs hold this feature itself.
  virtual HRESULT GetLinkPlugs(ZORISpecObject* next, ZORListValZORISpecAttribute_var& first,
                               ZORListValZORISpecAttribute_var& second) = 0;
};
using ZORIShapeInOutPlugs_var = ZORHandle<ZORIShapeInOutPlugs>;

// The attributes by which shape features are joined: the output of each shape to the input of the next.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttribute;
using ZORISpecAttribute_var = ZORHandle<ZORISpecAttribute>;
using ZORListValZORISpecAttribute_var = ZORListVal<ZORISpecAttribute_var>;

class ZORIShapeInOutPlugs : public ZORInterface<ZORIShapeInOutPlugs> {
 public:
  virtual HRESULT GetInputPlugs(ZORListValZORISpecAttribute_var& plugs) = 0;
  // Appends the outputs, first the result of the shape. Appends nothing when the feature is its own result.
  virtual HRESULT GetOutputPlugs(ZORListValZORISpecAttribute_var& plugs) = 0;
  // Tells which attributes to connect, so that the next shape starts from this one. Appends the inputs of the
  // next shape to `first`, and the outputs of this shape to `second`. When there are no outputs, the inputs
  // have to hold this feature itself.
  virtual HRESULT GetLinkPlugs(ZORISpecObject* next, ZORListValZORISpecAttribute_var& first,
                               ZORListValZORISpecAttribute_var& second) = 0;
};
using ZORIShapeInOutPlugs_var = ZORHandle<ZORIShapeInOutPlugs>;

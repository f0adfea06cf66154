// Questions about a feature that its application answers. E_NOTIMPL means "no", "none" or "not told".
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiElementType.h"
#include "ZORMbiToolType.h"

class ZORIMbiInternalMngt : public ZORInterface<ZORIMbiInternalMngt> {
 public:
  virtual HRESULT IsAnElementType(ZORMbiElementType type, ZORBoolean& is, ZORUnicodeString* text) const = 0;
  virtual HRESULT IsAFeatureWithInternalStatus(ZORBoolean& is) const = 0;
  // Gives the key of the feature's attribute "_InternalStatus". When the answer is S_FALSE without a key, the
  // attribute is looked up by its name.
  virtual HRESULT GetInternalStatusAttrKey(ZORISpecAttrKey** key) const = 0;
  virtual HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) const = 0;
  // Whether the feature is a sketch or a profile.
  virtual HRESULT IsAProfilElement(ZORBaseUnknown* feature, ZORBoolean& is) const = 0;
  // Whether the object is an element (CFE), which gathers the shapes of one operand.
  virtual HRESULT IsAnApplicativePrivateTool(ZORBaseUnknown* object, ZORBoolean& is) const = 0;
  // Tells which kind of tool the feature's functional body needs for its result. This host doesn't ask.
  virtual HRESULT GetToolTypeAggregator(ZORMbiToolType& type) const = 0;
  // Asked of a tool: tells which kind of tool it is.
  virtual HRESULT GetToolType(ZORMbiToolType& type) = 0;
};
using ZORIMbiInternalMngt_var = ZORHandle<ZORIMbiInternalMngt>;

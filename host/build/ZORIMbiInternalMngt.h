// What the build infrastructure asks features of applications. E_NOTIMPL means "no", "none" or "not told".
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiElementType.h"
#include "ZORMbiToolType.h"

class ZORIMbiInternalMngt : public ZORInterface<ZORIMbiInternalMngt> {
 public:
  virtual HRESULT IsAnElementType(ZORMbiElementType type, ZORBoolean& is, ZORUnicodeString* text) const = 0;
  virtual HRESULT IsAFeatureWithInternalStatus(ZORBoolean& is) const = 0;
  // Key of "_InternalStatus" for the feature's type; S_FALSE without a key: then the attribute is found by
  // its name.
  virtual HRESULT GetInternalStatusAttrKey(ZORISpecAttrKey** key) const = 0;
  virtual HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) const = 0;
  // Whether the feature is a sketch or a profile.
  virtual HRESULT IsAProfilElement(ZORBaseUnknown* feature, ZORBoolean& is) const = 0;
  // Whether the object is an element of a combining shape.
  virtual HRESULT IsAnApplicativePrivateTool(ZORBaseUnknown* object, ZORBoolean& is) const = 0;
  // Kind of the tool that aggregates the feature; 0 unknown.
  virtual HRESULT GetToolTypeAggregator(ZORMbiToolType& type) const = 0;
  // Kind of the tool itself.
  virtual HRESULT GetToolType(ZORMbiToolType& type) = 0;
};
using ZORIMbiInternalMngt_var = ZORHandle<ZORIMbiInternalMngt>;

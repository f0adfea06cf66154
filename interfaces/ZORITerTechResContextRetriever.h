// Context of technological results: a body whose elements modify them. The library answers it on solid main
// sets.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORITerTechResContextRetriever;
template <>
inline constexpr IID ZORInterfaceId<ZORITerTechResContextRetriever> =
    IID::Parse("{5D1F52BB-7EB9-4EC1-9B94-F51F5E4710A2}");

class ZORITerTechResContextRetriever : public ZORInterface<ZORITerTechResContextRetriever> {
 public:
  virtual int IsATRContext() = 0;
  // Both append to the list, and make one when it is null. The caller deletes the list, and releases its
  // entries. GetTRModifiers lists the active modifiers of a feature, then the context itself. For a feature
  // that can't have modifiers, it answers S_FALSE and leaves the list as it is. GetTRSubContexts lists the
  // active elements of the body that are contexts, too.
  virtual HRESULT GetTRModifiers(ZORBaseUnknown* feature, ZORListPtrZORBaseUnknown** list) = 0;
  virtual HRESULT GetTRSubContexts(ZORListPtrZORBaseUnknown** list) = 0;
};
using ZORITerTechResContextRetriever_var = ZORHandle<ZORITerTechResContextRetriever>;

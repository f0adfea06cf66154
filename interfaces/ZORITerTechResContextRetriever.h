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
  // The first lists the active modifiers of a feature, and then the context itself; the second lists active
  // elements that are contexts, too. A null list is replaced by a new one. The caller deletes it, and
  // releases its entries.
  virtual HRESULT GetTRModifiers(ZORBaseUnknown* feature, ZORListPtrZORBaseUnknown** list) = 0;
  virtual HRESULT GetTRSubContexts(ZORListPtrZORBaseUnknown** list) = 0;
};
using ZORITerTechResContextRetriever_var = ZORHandle<ZORITerTechResContextRetriever>;

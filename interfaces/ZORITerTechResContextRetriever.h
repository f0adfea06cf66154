// Context of technological results: a body whose elements modify them. The library answers this interface on
// solid main sets.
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
  // Appends the active modifiers of a feature, then the context itself. A null list is replaced by a new one.
  // The caller deletes the list, and releases its entries. For a feature that can't have modifiers, the
  // answer is S_FALSE, and the list stays as it is.
  virtual HRESULT GetTRModifiers(ZORBaseUnknown* feature, ZORListPtrZORBaseUnknown** list) = 0;
  // Appends the active specifications of the body that are contexts, too. A null list is replaced by a new
  // one. The caller deletes the list, and releases its entries.
  virtual HRESULT GetTRSubContexts(ZORListPtrZORBaseUnknown** list) = 0;
};
using ZORITerTechResContextRetriever_var = ZORHandle<ZORITerTechResContextRetriever>;

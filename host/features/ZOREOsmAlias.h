// Base class for libraries that name their features themselves. It keeps the name that SetAlias gets,
// and saves it with the document.
#pragma once

#include "ZORFeatureExtension.h"
#include "ZORIAlias.h"

class ZOREOsmAlias : public ZORFeatureExtension, public ZORIAlias {
 public:
  // Empty when no name was set.
  ZORUnicodeString GetAlias() override;
  HRESULT SetAlias(const ZORUnicodeString& alias) override;
  HRESULT HasPersistentName(ZORBoolean& persistent) override;
};

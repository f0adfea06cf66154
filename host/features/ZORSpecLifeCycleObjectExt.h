// Host default of the deletion of a feature: deletes its components, then unlinks it from its father and from
// all that point at it. Libraries derive from it and call `remove` by its qualified name.
#pragma once

#include "LifeCycleObject.h"
#include "ZORExtension.h"
#include "ZORFeatureExtension.h"

class ZORSpecLifeCycleObjectExt
    : public ZORExtension<ZORSpecLifeCycleObjectExt, ZORFeatureExtension, LifeCycleObject> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  // Whether the feature may be deleted before its document is closed. Parts, root products, main bodies and
  // startups may not.
  static bool MayGo(const ZORFeature& feature);

  void remove(int closing) override;
};

// Version of a combining shape.
#pragma once

#include "ZOREFmVersionMngtAdpt.h"
#include "ZORExtension.h"

// Supplies the attribute key for "PrtCFS" features; reading and writing the version stays in the
// base class.
class ZOREFmVersionMngtCFSAdpt : public ZORExtension<ZOREFmVersionMngtCFSAdpt, ZOREFmVersionMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmVersionMngt::MetaObject, {"PrtCFS"}};

  ZORISpecAttrKey* GetVersionStaticAttrKey() const override;
};

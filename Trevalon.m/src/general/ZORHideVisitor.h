// Hides each knowledge parameter that it visits, such as those in a combining shape, which the designer
// needn't see.
#pragma once

#include "ZORExtension.h"
#include "ZORVisitorAdapter.h"

class ZORHideVisitor : public ZORExtension<ZORHideVisitor, ZORVisitorAdapter> {
 public:
  static constexpr ZORClassInfo Info{1, ZORIVisitor::MetaObject, {"ZORNull"}};

  // E_FAIL for anything but a parameter.
  HRESULT Visit(ZORBaseUnknown* object) override;
};

// Children of functional sets, which follow the events of the main functional set.
#pragma once

#include "ZOREDescendantsFMAdpt.h"

class ZOREDescendantsFuncSetAdpt : public ZOREDescendantsFMAdpt {
 public:
  ZORISpecObject_var GetConnectorFatherEvt() override;
};

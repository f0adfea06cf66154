// Cut and paste of functional sets.
#include "ZORECutAndPastableFuncSetAdpt.h"
#include "ZORExtension.h"

class ZORECutAndPastableFuncSet
    : public ZORExtension<ZORECutAndPastableFuncSet, ZORECutAndPastableFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORICutAndPastable::MetaObject, {"FunctionalSet"}};
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORECutAndPastableFuncSet)

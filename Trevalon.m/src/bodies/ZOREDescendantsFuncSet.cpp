// Children of functional sets.
#include "ZOREDescendantsFuncSetAdpt.h"
#include "ZORExtension.h"

class ZOREDescendantsFuncSet : public ZORExtension<ZOREDescendantsFuncSet, ZOREDescendantsFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIDescendants::MetaObject, {"FunctionalSet"}};
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsFuncSet)

// Makes the update errors of functional elements, and tells the names and features that appear in them.
#include "FunctionalElementTypes.h"
#include "ZOREMbiErrorMngtFmAdpt.h"
#include "ZORExtension.h"

class ZOREMbiErrorMngtFuncElem : public ZORExtension<ZOREMbiErrorMngtFuncElem, ZOREMbiErrorMngtFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMbiErrorMngt::MetaObject, FunctionalElementTypes};
};
ZOR_REGISTER_BOA(ZORIMbiErrorMngt, ZOREMbiErrorMngtFuncElem)

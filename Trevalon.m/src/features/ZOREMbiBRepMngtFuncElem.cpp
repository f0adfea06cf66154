// Lists the features below a functional element that carry bodies.
#include "FunctionalElementTypes.h"
#include "ZOREMbiBRepMngtFMAdpt.h"
#include "ZORExtension.h"

class ZOREMbiBRepMngtFuncElem : public ZORExtension<ZOREMbiBRepMngtFuncElem, ZOREMbiBRepMngtFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMbiBRepMngt::MetaObject, FunctionalElementTypes};
};
ZOR_REGISTER_BOA(ZORIMbiBRepMngt, ZOREMbiBRepMngtFuncElem)

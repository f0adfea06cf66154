// Lists the features of a functional element that carry a body, each with its role.
#include "FunctionalElementTypes.h"
#include "ZOREMbiBRepMngtFMAdpt.h"
#include "ZORExtension.h"

class ZOREMbiBRepMngtFuncElem : public ZORExtension<ZOREMbiBRepMngtFuncElem, ZOREMbiBRepMngtFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMbiBRepMngt::MetaObject, FunctionalElementTypes};
};
ZOR_REGISTER_BOA(ZORIMbiBRepMngt, ZOREMbiBRepMngtFuncElem)

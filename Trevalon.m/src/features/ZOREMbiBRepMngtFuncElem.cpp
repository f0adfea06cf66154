// Lists features that hold or make the bodies of a functional element, each with its role.
#include "FunctionalElementTypes.h"
#include "ZOREMbiBRepMngtFMAdpt.h"
#include "ZORExtension.h"

class ZOREMbiBRepMngtFuncElem : public ZORExtension<ZOREMbiBRepMngtFuncElem, ZOREMbiBRepMngtFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMbiBRepMngt::MetaObject, FunctionalElementTypes};
};
ZOR_REGISTER_BOA(ZORIMbiBRepMngt, ZOREMbiBRepMngtFuncElem)

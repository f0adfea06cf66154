#include "ZORESpecObjectFuncSpec.h"

ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectFuncSpec)

// The modeler's boolean operator. Only its id is used: it names the operator for HasCompatibleVGXAlgoConfig.
#pragma once

#include "ZORInterface.h"

class ZORIPGMDynBoolean : public ZORInterface<ZORIPGMDynBoolean> {};

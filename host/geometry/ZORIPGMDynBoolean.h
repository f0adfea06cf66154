// The modeler's boolean operator. Only its id is used: it names the operator whose algorithm level is
// compared.
#pragma once

#include "ZORInterface.h"

class ZORIPGMDynBoolean : public ZORInterface<ZORIPGMDynBoolean> {};

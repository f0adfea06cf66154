// Host base of ZORIExtBloc for elements that hold others. Override GetAllChildrensToAnalyse: by default it
// lists nothing.
#pragma once

#include "ZOREExtBlocMfBasicAdpt.h"

class ZOREExtBlocMfAdpt : public ZOREExtBlocMfBasicAdpt {};

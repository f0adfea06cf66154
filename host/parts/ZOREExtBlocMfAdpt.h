// Host base of ZORIExtBloc for elements that show others to the constraint solver. Override
// GetAllChildrensToAnalyse: by default it lists nothing.
#pragma once

#include "ZOREExtBlocMfBasicAdpt.h"

class ZOREExtBlocMfAdpt : public ZOREExtBlocMfBasicAdpt {};

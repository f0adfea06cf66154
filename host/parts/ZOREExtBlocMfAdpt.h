// Host base of elements that hold others.
#pragma once

#include "ZOREExtBlocMfBasicAdpt.h"

class ZOREExtBlocMfAdpt : public ZOREExtBlocMfBasicAdpt {};

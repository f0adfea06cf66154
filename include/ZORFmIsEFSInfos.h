// Elementary functional specifications of one import.
#pragma once

#include "ZORFmIsImportedElements.h"

struct ZORFmIsEFSInfos : ZORFmIsImportedElements {};

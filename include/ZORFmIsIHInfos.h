// Input handles of one import.
#pragma once

#include "ZORFmIsImportedElements.h"

struct ZORFmIsIHInfos : ZORFmIsImportedElements {};

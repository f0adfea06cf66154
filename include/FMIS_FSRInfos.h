// Functional sub results of one import.
#pragma once

#include "ZORFmIsImportedElements.h"

struct FMIS_FSRInfos : ZORFmIsImportedElements {};

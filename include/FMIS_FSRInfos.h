// What an import or its synchronisation did with functional sub results.
#pragma once

#include "ZORFmIsImportedElements.h"

struct FMIS_FSRInfos : ZORFmIsImportedElements {};

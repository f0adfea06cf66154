// What an import or its synchronisation did with elementary specifications.
#pragma once

#include "ZORFmIsImportedElements.h"

struct ZORFmIsEFSInfos : ZORFmIsImportedElements {};

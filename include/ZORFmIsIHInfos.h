// What an import or its synchronisation did with input handles.
#pragma once

#include "ZORFmIsImportedElements.h"

struct ZORFmIsIHInfos : ZORFmIsImportedElements {};

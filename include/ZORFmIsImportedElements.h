// What an import or its synchronisation did with the source's elements of one kind. The lists of a group run
// in parallel.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORLists.h"

struct ZORFmIsImportedElements {
  ZORListValZORBaseUnknown_WR synchronizedTargets;
  ZORListValZORBaseUnknown_WR synchronizedSources;

  ZORListValZORBaseUnknown_WR createdTargets;  // or initialised again
  ZORListValZORBaseUnknown_WR createdSources;
};

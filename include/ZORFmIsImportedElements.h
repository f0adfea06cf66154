// What an import or its synchronisation did with the source's elements of one kind. The lists of a group run
// in parallel.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORLists.h"

struct ZORFmIsImportedElements {
  ZORListValZORBaseUnknown_WR synchronizedTargets;
  ZORListValZORBaseUnknown_WR synchronizedSources;

  // New copies, and earlier ones that never got the application's data: they are completed like new ones.
  ZORListValZORBaseUnknown_WR createdTargets;
  ZORListValZORBaseUnknown_WR createdSources;
};

// The part that imports take in the host's update.
#pragma once

#include "ZORBaseUnknown.h"

class ZORError;

class TrevalonImportUpdateServices {
 public:
  // Whether the import follows its source by itself when it is updated: always.
  static HRESULT HasSynchroAtUpdate(ZORBaseUnknown* import, ZORBoolean& synchro);
  // Whether the import isn't up to date though its source hasn't changed. Then its part must count as not up
  // to date, too.
  static HRESULT GetImportForcePartToNotUpToDateStatus(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                       ZORBoolean& force);
  static HRESULT TouchAllContributions(ZORBaseUnknown* element);
  // Compares the results of the import with those of its source. Contributions whose results differ are
  // marked as out of date, so that the next update builds them again.
  static HRESULT WhenUpdateStatusChange(ZORBaseUnknown* import);
  // When the contribution takes an imported result through an optimised link, brings this result up to date.
  // While the source is in error, the import keeps its last result.
  static HRESULT ManageImportBeforeProceduralUpdateIfNecessary(ZORBaseUnknown* contribution,
                                                               ZORError** error = nullptr);
  // Builds the results of what lies inside the import, before the import itself. The caller owns the error.
  static HRESULT ManageAllInternnalElementBeforeProceduralUpdate(ZORBaseUnknown* import,
                                                                 ZORError** error = nullptr);
};

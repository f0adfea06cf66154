// How imports take part in the host's update.
#pragma once

#include "ZORBaseUnknown.h"

class ZORError;

class TrevalonImportUpdateServices {
 public:
  // Whether the import follows its source as part of its update: always TRUE.
  static HRESULT HasSynchroAtUpdate(ZORBaseUnknown* import, ZORBoolean& synchro);
  // Whether the import isn't up to date though its source hasn't changed.
  static HRESULT GetImportForcePartToNotUpToDateStatus(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                       ZORBoolean& force);
  static HRESULT TouchAllContributions(ZORBaseUnknown* element);
  // Compares an import that is out of date with its source, piece by piece. Marks the contributions whose
  // results may differ, so that they are built again.
  static HRESULT WhenUpdateStatusChange(ZORBaseUnknown* import);
  // Called before a contribution to a body's solid is updated. If the contribution takes its result from an
  // import that is still out of date, updates this import first, unless the last result will do for now.
  static HRESULT ManageImportBeforeProceduralUpdateIfNecessary(ZORBaseUnknown* contribution,
                                                               ZORError** error = nullptr);
  // Builds the pieces and elements inside the import, before the import itself. The caller owns the error.
  static HRESULT ManageAllInternnalElementBeforeProceduralUpdate(ZORBaseUnknown* import,
                                                                 ZORError** error = nullptr);
};

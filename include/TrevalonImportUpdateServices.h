// The part that imports take in the host's update.
#pragma once

#include "ZORBaseUnknown.h"

class ZORError;

class TrevalonImportUpdateServices {
 public:
  // Whether the import follows its source by itself when it is updated.
  static HRESULT HasSynchroAtUpdate(ZORBaseUnknown* import, ZORBoolean& synchro);
  // Whether the import is late though its source hasn't changed: then its part is put out of date.
  static HRESULT GetImportForcePartToNotUpToDateStatus(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                       ZORBoolean& force);
  static HRESULT TouchAllContributions(ZORBaseUnknown* element);
  // Contributions whose result is no longer that of the source are marked not up to date.
  static HRESULT WhenUpdateStatusChange(ZORBaseUnknown* import);
  // Brings the result up to date that an import feeds the contribution with through an optimised link.
  static HRESULT ManageImportBeforeProceduralUpdateIfNecessary(ZORBaseUnknown* contribution,
                                                               ZORError** error = nullptr);
  // Builds the results of what lies inside the import, before the import itself. Who asks for the error owns
  // it.
  static HRESULT ManageAllInternnalElementBeforeProceduralUpdate(ZORBaseUnknown* import,
                                                                 ZORError** error = nullptr);
};

// Input handles that an import copied from its source: how they are made and follow, and what they remember of it.
// What is missing gives S_FALSE.
#pragma once

#include "ZORLists.h"

class ZORICFS;
class ZORIFmInputHandle;
class ZOROmxAny;
class ZORSoftwareConfiguration;
struct ZORFmIsIHInfos;
struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;

class TrevalonImportIHServices {
 public:
  // --- The copies that an import has. `infos` tells afterwards what was made or brought in line ---

  // One for each that the application accepts. S_FALSE when there is nothing to copy.
  static HRESULT CreateAllImportInputHandles(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                             const ZORFmIsSelectionImportContext& selection,
                                             const ZORFmIsImportData& data, ZORBoolean forcedLink,
                                             ZORFmIsIHInfos& infos);
  // They stay, go with their sources, or are new. `mode`: bits of ZORFmSynchroImportInfos.
  static HRESULT SynchronizeAllImportInputHandles(ZORBaseUnknown* import,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                  ZORBaseUnknown* targetCFS, unsigned int mode,
                                                  unsigned char activated, ZORFmIsIHInfos& infos);
  // The copy that the target has of an input handle of the source; E_FAIL without.
  static HRESULT RetrieveNewTargetInputHandle(ZORBaseUnknown* target, ZORBaseUnknown* source,
                                              ZORIFmInputHandle** handle);
};

// Data that an application keeps with an import. Through ZORIFmImportMngt, the application makes these data,
// brings them in line with the source and upgrades them. An import without that interface has no such data.
#pragma once

#include "ZORFmImportUserDataMngt.h"
#include "ZORLists.h"

// Covers three steps in the life of the data: creation, synchronization with the source, and
// upgrade. Synchronization and both kinds of upgrade have a question beside the action, so a
// caller can ask before it changes anything. Every function is static and takes the import first;
// the class has no data members, so a caller passes the whole context again with each call.
class ZORError;
class ZORICFS;
class ZORSoftwareConfiguration;
struct ZORFmIsImportData;

class TrevalonImportUserDataServices {
 public:
  static HRESULT CreateImportUserData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                      ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                      ZORBaseUnknown* targetCFS, ZORBoolean withLink);
  // The two forms differ in their number of arguments: six with a source and a CFS pair, five with
  // `data` and `mode`. `data` isn't const, so the call may write to it.
  static HRESULT CreateImportUserData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                      ZORFmIsImportData& data, ZORBoolean withLink,
                                      ZORFmImportUserDataMngt mode);
  // `infos`: bits of ZORFmSynchroImportInfos.
  static HRESULT SynchronizeImportUserData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                           ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                           ZORBaseUnknown* targetCFS, unsigned int infos);
  static HRESULT SynchronizeImportUserData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                           ZORFmIsImportData& data, unsigned int infos,
                                           ZORFmImportUserDataMngt mode);
  // Takes the CFS pair as ZORICFS, while SynchronizeImportUserData takes ZORBaseUnknown. A caller
  // that holds ZORBaseUnknown pointers needs the interface first, as C++ doesn't convert them
  // implicitly.
  static HRESULT IsSynchronizedImportUserData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                              ZORBaseUnknown* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                              ZORBoolean& synchronized);
  static HRESULT IsImportDataUpgradable(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                        ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                        ZORBaseUnknown* targetCFS, ZORBoolean& upgradable);
  // The first five arguments are those of IsImportDataUpgradable. Pass the same source and CFS
  // pair to both, or the answer was about another case than the upgrade. `upgraded` is an answer
  // apart from the HRESULT, so check both.
  static HRESULT UpgradeImportData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                   ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                   ZORBaseUnknown* targetCFS, ZORBoolean flag, ZORBoolean& upgraded);
  static HRESULT IsAlgorithmConfigurationUpgradable(ZORBaseUnknown* import, ZORBoolean& upgradable);
  // Unlike UpgradeImportData, it gets neither source nor configuration, so the import is the only
  // way to them. Callers that don't want the error can leave out `error`.
  static HRESULT UpgradeDataForNewAlgorithmModification(ZORBaseUnknown* import, ZORBoolean& upgraded,
                                                        ZORError** error = nullptr);
  static HRESULT ManageUserAlgorithmModificationInBuild(ZORBaseUnknown* import,
                                                        ZORSoftwareConfiguration* configuration);
};

// Steps of TrevalonImportServices that get what the update has already read. Only this folder calls them.
#pragma once

#include "ImportEnds.h"
#include "TakenResult.h"
#include "TrevalonImportServices.h"

class ImportSteps : public TrevalonImportServices {
 public:
  // These functions copy one result of the source into the import: first when the import is made, then after
  // each change. GetFRTCInfosAtSynchro finds out whether there was a change; `option` tells why the result is
  // copied.
  static HRESULT CreateImportFRTC(TakenResult& taken);
  static HRESULT ManageImportFRTCResult(TakenResult& taken);
  static HRESULT ManageInternalResultForImport(const TakenResult& taken, ZORFmImportOption option,
                                               unsigned int infos);
  static HRESULT GetFRTCInfosAtSynchro(const TakenResult& taken, ZORFmIsFRTCInfos& found, unsigned int infos);
  static HRESULT SynchronizeImportFRTC(TakenResult& taken, unsigned int infos);

  // The steps of a synchronisation, which brings an import in line with its source. `infos` has the bits of
  // ZORFmSynchroImportInfos that tell why it is done; `mode` tells whether a closed document of the source is
  // opened.
  static HRESULT ReadEnds(ZORBaseUnknown* import, ImportEnds& ends, unsigned char mode = 0);
  static HRESULT IsResultSynchronized(const ImportEnds& ends, ZORBoolean& synchronized);
  static HRESULT IsOldResultSynchronized(const ImportEnds& ends, ZORBoolean& synchronized);
  using TrevalonImportServices::IsSynchronizedSourceStatus;
  static HRESULT MustFollow(const ImportEnds& ends, ZORBoolean force, bool& must, unsigned int& infos);
  static HRESULT FollowAsOldImport(const ImportEnds& ends, unsigned int infos);
  static HRESULT SynchronizeFunctionalImport(const ImportEnds& ends, unsigned int infos);

  // Upgrades the import to the version of its source, if it needs that. Fails when it can't be upgraded. When
  // its master (MasterImport.h) refuses or fails, the answer is S_OK, and `refusal` gets the error, which the
  // caller owns.
  static HRESULT UpgradeBeforeSynchro(const ImportEnds& ends, unsigned int& infos, ZORError*& refusal);
  static HRESULT IsUpgradableMasterImport(const ImportEnds& ends, ZORBoolean& upgradable);
  static HRESULT UpgradeMasterImport(const ImportEnds& ends);
  // Gives the import the results that it lacks for newer elements of its source's combining shape.
  static HRESULT TakeNewElements(const ImportEnds& ends, unsigned int& infos);
};

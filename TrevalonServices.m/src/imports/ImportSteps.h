// The steps of TrevalonImportServices that pass on what was read once: nobody outside this folder takes them.
#pragma once

#include "ImportEnds.h"
#include "TakenResult.h"
#include "TrevalonImportServices.h"

class ImportSteps : public TrevalonImportServices {
 public:
  // One result that the import takes from its source. `option` tells how it is copied.
  static HRESULT CreateImportFRTC(TakenResult& taken);
  static HRESULT ManageImportFRTCResult(TakenResult& taken);
  static HRESULT ManageInternalResultForImport(const TakenResult& taken, ZORFmImportOption option,
                                               unsigned int infos);
  static HRESULT GetFRTCInfosAtSynchro(const TakenResult& taken, ZORFmIsFRTCInfos& found, unsigned int infos);
  static HRESULT SynchronizeImportFRTC(TakenResult& taken, unsigned int infos);

  // One synchronisation. `infos`: bits of ZORFmSynchroImportInfos, which tell why.
  static HRESULT ReadEnds(ZORBaseUnknown* import, ImportEnds& ends, unsigned char mode = 0);
  static HRESULT IsResultSynchronized(const ImportEnds& ends, ZORBoolean& synchronized);
  static HRESULT IsOldResultSynchronized(const ImportEnds& ends, ZORBoolean& synchronized);
  using TrevalonImportServices::IsSynchronizedSourceStatus;
  static HRESULT MustFollow(const ImportEnds& ends, ZORBoolean force, bool& must, unsigned int& infos);
  static HRESULT FollowAsOldImport(const ImportEnds& ends, unsigned int infos);
  static HRESULT SynchronizeFunctionalImport(const ImportEnds& ends, unsigned int infos);

  // `refusal`: the error when the import's master can't be upgraded. The caller owns it, and goes on.
  static HRESULT UpgradeBeforeSynchro(const ImportEnds& ends, unsigned int& infos, ZORError*& refusal);
  static HRESULT IsUpgradableMasterImport(const ImportEnds& ends, ZORBoolean& upgradable);
  static HRESULT UpgradeMasterImport(const ImportEnds& ends);
  // The import gets results for elements that its source's shape has got since.
  static HRESULT TakeNewElements(const ImportEnds& ends, unsigned int& infos);
};

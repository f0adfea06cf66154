// Steps of TrevalonImportServices that only this folder calls. They work on an import and its source
// (ImportEnds), or on one result that the import takes (TakenResult).
#pragma once

#include "ImportEnds.h"
#include "TakenResult.h"
#include "TrevalonImportServices.h"

class ImportSteps : public TrevalonImportServices {
 public:
  // These functions copy one result of the source into the import. CreateImportFRTC makes a new result for
  // the copy. SynchronizeImportFRTC copies into the present result, if GetFRTCInfosAtSynchro finds that
  // necessary, or if `infos` forces it. `option` tells how the result is copied.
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

  // Upgrades the import to the version of its source, if it needs that. Fails when it can't be upgraded. The
  // import may have a master, another import that has to agree. When the master refuses or fails, the answer
  // is S_OK, and `refusal` gets the error, which the caller owns.
  static HRESULT UpgradeBeforeSynchro(const ImportEnds& ends, unsigned int& infos, ZORError*& refusal);
  static HRESULT IsUpgradableMasterImport(const ImportEnds& ends, ZORBoolean& upgradable);
  static HRESULT UpgradeMasterImport(const ImportEnds& ends);
  // For a source whose version hasn't changed: gives the import results for operands that are new there.
  static HRESULT TakeNewElements(const ImportEnds& ends, unsigned int& infos);
};

// Elementary specifications that an import copied from its source: what the copies remember of their sources,
// and how a source is found again. S_FALSE when nothing is remembered.
#pragma once

#include "ZORLists.h"

class ZORIElementaryFunctionalSpecification;
class ZOROmxAny;
class ZORSoftwareConfiguration;
struct ZORFmIsEFSInfos;
struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsSourceStatus;

class TrevalonImportEFSServices {
 public:
  // --- Identifiers: of the source, of the specification that it belongs to, and of the results that it works
  // on ---

  static HRESULT GetSourceEFSIdentifier(ZORBaseUnknown* efs, ZOROmxAny& identifier);
  static HRESULT SetSourceEFSIdentifier(ZORBaseUnknown* efs, const ZOROmxAny& identifier);
  static HRESULT GetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown* efs, ZOROmxAny& identifier);
  static HRESULT SetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown* efs, const ZOROmxAny& identifier);
  static HRESULT GetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown* efs, ZOROmxAny& identifiers);
  static HRESULT SetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown* efs, const ZOROmxAny& identifiers);
  static HRESULT IsAnImportedEFS(ZORBaseUnknown* efs, ZORBoolean& imported);

  // --- What a copy works on; E_FAIL when that is missing ---

  static HRESULT GetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown* efs, ZORRawCollint*& tags);
  static HRESULT SetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown* efs, const ZORRawCollint& tags);
  static HRESULT GetEFSListOfNbBRepsToOperate(ZORBaseUnknown* efs, ZORRawCollint*& counts);
  static HRESULT SetEFSListOfNbBRepsToOperate(ZORBaseUnknown* efs, const ZORRawCollint& counts);
  static HRESULT GetEFSInputContextAttribute(ZORBaseUnknown* efs, ZORBaseUnknown** attribute);

  // --- Whether a copy is in step with its source: last change, activity, and whether something modified the
  // source ---

  // `neutralFirst`: makes the attribute neutral before, so that writing it doesn't mark the specification for
  // an update.
  static HRESULT SetEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source, ZORBoolean neutralFirst);
  static HRESULT IsSynchronizedEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                              ZORBoolean& synchronized);
  static HRESULT SynchronizeEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source);
  static HRESULT RazEFSUpdateStamp(ZORBaseUnknown* efs);
  static HRESULT GetSourceEFSActivity(ZORBaseUnknown* efs, ZORBoolean& active);
  static HRESULT SetSourceEFSActivity(ZORBaseUnknown* efs, const ZORBoolean& active);
  static HRESULT GetSourceEFSModified(ZORBaseUnknown* efs, ZORBoolean& modified);
  static HRESULT SetSourceEFSModified(ZORBaseUnknown* efs, const ZORBoolean& modified);
  static HRESULT IsSynchronizedSourceEFSActivityStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                       ZORBoolean& synchronized, ZORBoolean& active);
  static HRESULT IsSynchronizedSourceEFSModifiedStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                       ZORBoolean& synchronized, ZORBoolean& modified);
  static HRESULT SynchronizeSourceEFSActivityStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                    ZORBoolean& active, ZORBoolean& changed);
  static HRESULT SynchronizeSourceEFSModifiedStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                    ZORBoolean& modified, ZORBoolean& changed);
  static HRESULT IsSynchronizedEFS(ZORBaseUnknown* efs, ZORBaseUnknown* source, ZORBoolean& synchronized);

  // --- The copies that an import has. `infos` tells afterwards what was made or brought in line ---

  // Makes a copy of each elementary specification of the source that the application accepts. S_FALSE when
  // there is nothing to copy.
  static HRESULT CreateAllImportElementaryFuncSpecs(ZORBaseUnknown* import,
                                                    ZORSoftwareConfiguration* configuration,
                                                    const ZORFmIsSelectionImportContext& selection,
                                                    const ZORFmIsImportData& data, ZORBoolean forcedLink,
                                                    ZORFmIsEFSInfos& infos);
  // Removes copies whose sources are gone, brings the others in line, and makes those that are missing.
  // `mode`: bits of ZORFmSynchroImportInfos; `operands`: null for all.
  static HRESULT SynchronizeAllImportElementaryFuncSpecs(
      ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
      ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, unsigned int mode,
      const ZORFmIsSourceStatus& status, const ZORListValZORUnicodeString* operands, ZORFmIsEFSInfos& infos);
  // Sorts the elementary specifications of the source as the application of the import wants it. Those in
  // `toDeactivate` are also in `toImport`.
  static HRESULT GetAllSourceElementaryFuncSpecs(ZORBaseUnknown* import,
                                                 ZORSoftwareConfiguration* configuration,
                                                 ZORBaseUnknown* source,
                                                 ZORListValZORBaseUnknown_var& toImport,
                                                 ZORListValZORBaseUnknown_var& notImported,
                                                 ZORListValZORBaseUnknown_var& toDeactivate);
  static HRESULT InitAllEFSFunctionalFatherContext(ZORBaseUnknown* import, const ZORFmIsEFSInfos& infos);
  // Whether the shape that the copy starts from is up to date. S_FALSE when it has to be built first; S_OK
  // also when an older one is there, or when there is nothing to build.
  static HRESULT ManageInputContextEFS(ZORBaseUnknown* efs, ZORBaseUnknown* targetCFS, ZORBoolean& isReady);

  // --- From a copy to its source ---

  // Finds the elementary specification that was copied, among the candidates (null: all that the source
  // offers). S_OK and null when it has gone; E_FAIL when there are no candidates.
  static HRESULT GetSourceElementaryFuncSpec(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                             ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                             ZORIElementaryFunctionalSpecification** original,
                                             const ZORListValZORBaseUnknown_var* candidates = nullptr);
  // Appends what the element offers as sources; a null list is made with the first one. `kinds`: bits of
  // ZORFmInternalFuncElemType. After a failure some may be missing: no copy may be removed then because its
  // source isn't in the list.
  static HRESULT GetListOfSourceFuncElement(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var*& elements,
                                            const unsigned int& kinds);
  // The source of an imported element, among the candidates or, without any, among all that the root offers.
  // S_OK also when it isn't there.
  static HRESULT GetSourceFuncElem(ZORBaseUnknown* imported, ZORBaseUnknown* root, const unsigned int& kinds,
                                   ZORBaseUnknown** source,
                                   const ZORListValZORBaseUnknown_var* candidates = nullptr);
  // The copy that the target has of an elementary specification of the source; E_FAIL when there is none.
  static HRESULT RetrieveNewTargetElementaryFuncSpec(ZORBaseUnknown* target, ZORBaseUnknown* source,
                                                     ZORIElementaryFunctionalSpecification** copy);
};

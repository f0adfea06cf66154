// Elementary specifications that an import copied from its source: what the copies remember of their sources,
// and how a source is found again.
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
  // on. To read one gives S_FALSE when the copy doesn't remember it ---

  static HRESULT GetSourceEFSIdentifier(ZORBaseUnknown* efs, ZOROmxAny& identifier);
  static HRESULT SetSourceEFSIdentifier(ZORBaseUnknown* efs, const ZOROmxAny& identifier);
  static HRESULT GetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown* efs, ZOROmxAny& identifier);
  static HRESULT SetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown* efs, const ZOROmxAny& identifier);
  static HRESULT GetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown* efs, ZOROmxAny& identifiers);
  static HRESULT SetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown* efs, const ZOROmxAny& identifiers);
  static HRESULT IsAnImportedEFS(ZORBaseUnknown* efs, ZORBoolean& imported);

  // --- What a copy works on. `tags` has for each selection the modeler's number of the source's face;
  // `counts` tells how many selections belong to each result. To read them gives E_FAIL until they are
  // stored ---

  static HRESULT GetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown* efs, ZORRawCollint*& tags);
  static HRESULT SetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown* efs, const ZORRawCollint& tags);
  static HRESULT GetEFSListOfNbBRepsToOperate(ZORBaseUnknown* efs, ZORRawCollint*& counts);
  static HRESULT SetEFSListOfNbBRepsToOperate(ZORBaseUnknown* efs, const ZORRawCollint& counts);
  static HRESULT GetEFSInputContextAttribute(ZORBaseUnknown* efs, ZORBaseUnknown** attribute);

  // --- Whether a copy is in step with its source: last change, activity, and whether something modified the
  // source. To read or compare one of these gives S_FALSE when the copy doesn't remember it ---

  // `neutralFirst`: makes the attribute neutral before, so that writing it doesn't mark the copy for an
  // update.
  static HRESULT SetEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source, ZORBoolean neutralFirst);
  static HRESULT IsSynchronizedEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                              ZORBoolean& synchronized);
  static HRESULT SynchronizeEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source);
  // Removes the stored stamp, but may leave the number that copies in older documents have.
  static HRESULT RazEFSUpdateStamp(ZORBaseUnknown* efs);
  static HRESULT GetSourceEFSActivity(ZORBaseUnknown* efs, ZORBoolean& active);
  static HRESULT SetSourceEFSActivity(ZORBaseUnknown* efs, const ZORBoolean& active);
  static HRESULT GetSourceEFSModified(ZORBaseUnknown* efs, ZORBoolean& modified);
  static HRESULT SetSourceEFSModified(ZORBaseUnknown* efs, const ZORBoolean& modified);
  static HRESULT IsSynchronizedSourceEFSActivityStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                       ZORBoolean& synchronized, ZORBoolean& active);
  static HRESULT IsSynchronizedSourceEFSModifiedStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                       ZORBoolean& synchronized, ZORBoolean& modified);
  // Stores in the copy whether its source gives its shape, and tells this in `active`. `changed`: the copy
  // may have to be brought in line.
  static HRESULT SynchronizeSourceEFSActivityStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                    ZORBoolean& active, ZORBoolean& changed);
  static HRESULT SynchronizeSourceEFSModifiedStatus(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                    ZORBoolean& modified, ZORBoolean& changed);
  static HRESULT IsSynchronizedEFS(ZORBaseUnknown* efs, ZORBaseUnknown* source, ZORBoolean& synchronized);

  // --- The copies that an import has. `infos` gets those whose application data the caller then has to make
  // or renew, with their sources ---

  // Copies the elementary specifications of the source's dress-ups that the application accepts, for the
  // selected operands. S_FALSE when there is nothing to copy.
  static HRESULT CreateAllImportElementaryFuncSpecs(ZORBaseUnknown* import,
                                                    ZORSoftwareConfiguration* configuration,
                                                    const ZORFmIsSelectionImportContext& selection,
                                                    const ZORFmIsImportData& data, ZORBoolean forcedLink,
                                                    ZORFmIsEFSInfos& infos);
  // Removes copies whose source has gone or isn't to be copied any more, brings the active ones in line, and
  // makes those that are missing. `mode`: bits of ZORFmSynchroImportInfos; `operands`: null for all.
  static HRESULT SynchronizeAllImportElementaryFuncSpecs(
      ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
      ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, unsigned int mode,
      const ZORFmIsSourceStatus& status, const ZORListValZORUnicodeString* operands, ZORFmIsEFSInfos& infos);
  // Sorts the elementary specifications of the source's dress-ups as the application of the import wants it.
  // Those in `toDeactivate` are also in `toImport`.
  static HRESULT GetAllSourceElementaryFuncSpecs(ZORBaseUnknown* import,
                                                 ZORSoftwareConfiguration* configuration,
                                                 ZORBaseUnknown* source,
                                                 ZORListValZORBaseUnknown_var& toImport,
                                                 ZORListValZORBaseUnknown_var& notImported,
                                                 ZORListValZORBaseUnknown_var& toDeactivate);
  // Stores in each copy that it is made for the import, and for which specification its source was made.
  static HRESULT InitAllEFSFunctionalFatherContext(ZORBaseUnknown* import, const ZORFmIsEFSInfos& infos);
  // Whether the shape that the copy starts from is up to date. E_FAIL when the target has no element for a
  // new copy.
  static HRESULT ManageInputContextEFS(ZORBaseUnknown* efs, ZORBaseUnknown* targetCFS, ZORBoolean& isReady);

  // --- From a copy to its source ---

  // Finds the elementary specification that was copied, among the candidates (null: all that the application
  // accepts). S_OK and null when it isn't among them; E_FAIL without candidates.
  static HRESULT GetSourceElementaryFuncSpec(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                             ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                             ZORIElementaryFunctionalSpecification** original,
                                             const ZORListValZORBaseUnknown_var* candidates = nullptr);
  // Appends what the element offers to imports as sources. When `elements` is null, a list is made if there
  // is something to append. `kinds`: bits of ZORFmInternalFuncElemType. After a failure some sources may be
  // missing: then don't remove a copy whose source isn't listed.
  static HRESULT GetListOfSourceFuncElement(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var*& elements,
                                            const unsigned int& kinds);
  // Finds the source of an imported element among the candidates (null: all that the root offers). S_OK also
  // when it isn't there.
  static HRESULT GetSourceFuncElem(ZORBaseUnknown* imported, ZORBaseUnknown* root, const unsigned int& kinds,
                                   ZORBaseUnknown** source,
                                   const ZORListValZORBaseUnknown_var* candidates = nullptr);
  // The target's copy of `source`, the elementary specification of a dress-up; E_FAIL when there is none.
  static HRESULT RetrieveNewTargetElementaryFuncSpec(ZORBaseUnknown* target, ZORBaseUnknown* source,
                                                     ZORIElementaryFunctionalSpecification** copy);
};

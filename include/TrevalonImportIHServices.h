// Input handles that an import copies from its source: how they are made and brought in line, and what they
// remember of their sources. Applications fill these copies through ZOREFmImportMngtInputHandleAdpt.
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
  // --- All input handles of an import: it copies those of its source that its application accepts. `infos`
  // gets the copies whose application data the caller then has to make or renew, with their sources ---

  // S_FALSE when there is nothing to copy.
  static HRESULT CreateAllImportInputHandles(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                             const ZORFmIsSelectionImportContext& selection,
                                             const ZORFmIsImportData& data, ZORBoolean unread,
                                             ZORFmIsIHInfos& infos);
  // `mode`: bits of ZORFmSynchroImportInfos.
  static HRESULT SynchronizeAllImportInputHandles(ZORBaseUnknown* import,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                  ZORBaseUnknown* targetCFS, unsigned int mode,
                                                  unsigned char unread, ZORFmIsIHInfos& infos);
  // Appends the copies that know their source and, in parallel, the identifiers of the sources. `source`
  // isn't read, but mustn't be null.
  static HRESULT GetAllOldImportInputHandles(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                             ZORListValZORBaseUnknown_var& handles, ZOROmxAny& identifiers);
  // The copy that the target has of the input handle `source`; E_FAIL when there is none.
  static HRESULT RetrieveNewTargetInputHandle(ZORBaseUnknown* target, ZORBaseUnknown* source,
                                              ZORIFmInputHandle** copy);

  // --- What a copy remembers: its source, the faces and edges that the source had selected, and the source's
  // last change. The answer is S_FALSE when the copy doesn't remember what is asked for, except in
  // IsSynchronizedBrepsAttrKeys ---

  static HRESULT GetSourceIHIdentifier(ZORBaseUnknown* handle, ZOROmxAny& identifier);
  static HRESULT SetSourceIHIdentifier(ZORBaseUnknown* handle, const ZOROmxAny& identifier);
  static HRESULT GetIHListOfSourceBRepsIdentifier(ZORBaseUnknown* handle, ZOROmxAny& identifiers);
  static HRESULT SetIHListOfSourceBRepsIdentifier(ZORBaseUnknown* handle, const ZOROmxAny& identifiers);
  // Lists what an input handle selects at the moment, one entry for each attribute.
  static HRESULT CreateListOfSourceBRepsIdentifier(ZORBaseUnknown* handle, ZOROmxAny& identifiers);
  // Call it once the copy has its data: a copy without stamp counts as new.
  static HRESULT SetIHUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source);
  static HRESULT IsSynchronizedIHUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                             ZORBoolean& synchronized);
  static HRESULT SynchronizeIHUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source);
  static HRESULT IsSynchronizedBrepsAttrKeys(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                             ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
                                             ZORBoolean& synchronized);
  static HRESULT TouchForUndoRedoTransaction(ZORBaseUnknown* handle);

  // --- The attributes of a copy. `synchronizing` and `forced` aren't read ---

  // Selects on the import what the source selects. A new selection may be left out while its face or edge
  // isn't found: the next synchronization tries it again.
  static HRESULT ManageBrepsAttrKeys(ZORBaseUnknown* copy, ZORISpecObject* source, ZORICFS* sourceCFS,
                                     ZORICFS* targetCFS, ZORBoolean synchronizing, ZORBoolean forced);
  // Gives the copy the values of the source's exposed parameters.
  static HRESULT ManageExposedAttrKeys(ZORBaseUnknown* copy, ZORISpecObject* source, ZORBoolean synchronizing,
                                       ZORBoolean forced);

 private:
  static HRESULT GetAllSourceInputHandles(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                          ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& handles);
  // Appends those of the listed handles that the application accepts. `source`: the element that the
  // application is told as their origin.
  static HRESULT AppendInListAllSourceInputHandles(const ZORListValZORBaseUnknown_var& listed,
                                                   ZORBaseUnknown* import,
                                                   ZORSoftwareConfiguration* configuration,
                                                   ZORBaseUnknown* source,
                                                   ZORListValZORBaseUnknown_var& handles);
  static HRESULT CreateImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                         ZORBaseUnknown* targetCFS, ZORFmIsIHInfos& infos);
  static HRESULT DuplicateInputHandle(ZORBaseUnknown* targetCFS, ZORBaseUnknown* source,
                                      ZORBaseUnknown* import, ZORBoolean asInput, ZORBaseUnknown** copy);
  static HRESULT InitImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                       ZORFmIsIHInfos& infos);
  static HRESULT SynchronizeImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                              ZORBaseUnknown* copy, ZORBaseUnknown* sourceCFS,
                                              ZORBaseUnknown* targetCFS, unsigned int mode,
                                              ZORFmIsIHInfos& infos);
  static HRESULT RemoveImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* copy);

  // One attribute of a copy and of its source.
  struct ImportedAttribute;
  static HRESULT ManageBrepsAttrKey(const ImportedAttribute& attribute, ZOROmxAny& identifiers);
  static HRESULT ManageExposedAttrKey(const ImportedAttribute& attribute);
};

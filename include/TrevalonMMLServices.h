// Multi-model links lead from an import to its source: in the same part, in another part, or in an instance
// of another part in a product. The import refers to the input of its link. For a source in the same part,
// the input is the source itself, else a link feature beside the import.
//
// Objects are handed out with a reference.
#pragma once

#include "ZORFmImportType.h"
#include "ZORFmInputLinkMode.h"
#include "ZORFmMMLLevel.h"
#include "ZORFmMMLTypeSource.h"
#include "ZORFmPublicationNameMode.h"
#include "ZORLists.h"
#include "_SEQUENCE_octet.h"

class ZORError;
class ZORIContainer;
class ZORISpecAttrAccess;
class ZORMathTransformation;
class ZORPathElement;
struct ZORFmIsMMLContext;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsSourceImportInfos;

class TrevalonMMLServices {
 public:
  // --- The type of a link, stored with the import ---

  static HRESULT SetMMLTypeLink(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode,
                                const ZORFmMMLLevel& level);
  static HRESULT GetMMLTypeLink(ZORBaseUnknown* import, ZORFmInputLinkMode& mode, ZORFmMMLLevel& level);
  static ZORBoolean HasMMLTypeLinkAttribute(ZORBaseUnknown* import, ZORBoolean valued);
  // Removes the stored type.
  static HRESULT RazMMLTypeLink(ZORBaseUnknown* import);
  static HRESULT IsAMMLTypeLink(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode,
                                const ZORFmMMLLevel& level, ZORBoolean& answer);
  // The type as stored with the import, else found out by looking at the input.
  static HRESULT GetInputLinkMode(ZORBaseUnknown* import, ZORBaseUnknown* input, ZORFmInputLinkMode& mode,
                                  ZORFmMMLLevel& level);
  static HRESULT GetInputLinkModeMML(ZORBaseUnknown* import, ZORFmInputLinkMode& mode, ZORFmMMLLevel& level);
  // The type of the link as text: "Import" when it leads to an instance in a product, else "CCP".
  static HRESULT GetTypeMML(ZORBaseUnknown* import, ZORUnicodeString& type);
  // Whether the link leads to an instance in a product.
  static HRESULT IsAContextualImportMML(ZORBaseUnknown* import, ZORBoolean& answer);

  // --- The input ---

  // `external`: the input is an object outside of the document. The last flag isn't read.
  static HRESULT SetInput(ZORBaseUnknown* import, ZORBaseUnknown* input, ZORBoolean external,
                          ZORBoolean unread);
  // S_FALSE and null when the import has no input, or when an input outside of the document can't be reached.
  static HRESULT GetInput(ZORBaseUnknown* import, ZORBaseUnknown** input, ZORBoolean load);
  static ZORBoolean HasInput(ZORBaseUnknown* import);
  static ZORBoolean HasMML(ZORBaseUnknown* feature);
  // The attribute that holds the input: a feature of this document or, with `external`, an object outside of
  // it. The attribute for outside objects is added when it is missing.
  static HRESULT GetAttrKeyForInput(ZORBaseUnknown* import, ZORBoolean external, ZORISpecAttrAccess** access,
                                    ZORISpecAttrKey** key);
  // Whether the attribute is one for the import's input. With LocalInput, RefRefInput, RefInstInput or
  // PositionedRepRep as mode, the link must also have this mode. The second function, which takes a
  // name, says no for the attribute of inputs outside of the document.
  static HRESULT IsMMLInputLinkAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key, ZORBoolean& answer,
                                         const ZORFmInputLinkMode& mode);
  static HRESULT IsMMLInputLinkAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                         ZORBoolean& answer, const ZORFmInputLinkMode& mode);
  // Tells where the input lies, as bytes for ZORGetInfoOnLink; none without an input.
  static HRESULT GetInputModelLink(ZORBaseUnknown* import, _SEQUENCE_octet& link);

  // --- Whether the source has changed since the import took it over ---

  // SetUpdateStamp and SetUUIDUpdateStamp store the present stamp of the source in an attribute, each in a
  // form of its own. The questions below them tell whether the source has changed since. For a null source
  // SetUpdateStamp stores -1, SetUUIDUpdateStamp nothing.
  static HRESULT SetUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBaseUnknown* source);
  static HRESULT SetUUIDUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBaseUnknown* source);
  static HRESULT IsSynchronizedUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                           ZORBaseUnknown* source, ZORBoolean& synchronized);
  static HRESULT IsSynchronizedUUIDUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                               ZORBaseUnknown* source, ZORBoolean& synchronized);
  static HRESULT SetImportUpdateStamp(ZORBaseUnknown* import, ZORBaseUnknown* source);
  // S_FALSE when the import has no stamp of its source.
  static HRESULT IsSynchronizedImportUpdateStamp(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                 ZORBoolean& synchronized);
  static HRESULT InitUpdateStampMML(ZORBaseUnknown* import, ZORISpecObject* source);
  static HRESULT ExistSynchroError(ZORBaseUnknown* import, ZORBoolean& exists);
  // Whether the import is in step with its source. `second` always becomes FALSE.
  static HRESULT IsSynchronizedMML(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBoolean& synchronized,
                                   ZORBoolean& second);
  static HRESULT IsSynchronizedInput(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                     ZORBoolean& synchronized);
  // Brings the link itself up to date, not the source.
  static HRESULT SynchronizeMML(ZORBaseUnknown* import);
  static HRESULT SynchronizeInput(ZORBaseUnknown* import);

  // --- From the import to its source, and back ---

  // These fail when the source can't be reached. With `load`, the document of the source is opened if
  // necessary. A failure of GetSourceMML may leave the pointer as it was: preset it to null.
  static HRESULT GetSourceMML(ZORBaseUnknown* import, ZORBoolean load, ZORISpecObject** source,
                              ZORFmMMLTypeSource& kind);
  static HRESULT GetSourceMML(ZORBaseUnknown* import, ZORISpecObject** source, ZORBoolean load);
  static HRESULT ImportedFromMML(ZORBaseUnknown* import, ZORISpecObject** source);
  static HRESULT DirectlyImportedFromMML(ZORBaseUnknown* import, ZORISpecObject** element);
  static HRESULT GetPointedElementMML(ZORBaseUnknown* import, ZORBaseUnknown** element);
  static HRESULT GetRelayFeatureMML(ZORBaseUnknown* import, ZORBaseUnknown** relay);
  // Tells where the source lies, as bytes for ZORGetInfoOnLink, also while the source can't be reached. The
  // answer may be a failure although `link` is filled.
  static HRESULT GetSourceModelLinkMML(ZORBaseUnknown* import, _SEQUENCE_octet& link);
  // Gives the import that uses a link input. Fails when several imports use it, or none. An object that
  // answers ZORIFmImportMngt is handed out itself. S_FALSE for any other object.
  static HRESULT GetImportAssociatedToMMLInput(ZORBaseUnknown* input, ZORBaseUnknown** import);
  // Always gives null.
  static HRESULT GetImportFromLinkMML(ZORBaseUnknown* link, ZORBaseUnknown** import);

  // --- A link that is switched off keeps the import as it is ---

  static HRESULT GetActivityStatus(ZORBaseUnknown* import, ZORBoolean& active);
  static HRESULT GetActivityStatusMML(ZORBaseUnknown* import, ZORBoolean& active);
  static HRESULT SwapActivityStatus(ZORBaseUnknown* import, ZORBoolean active, ZORBoolean markNotUpToDate);
  static HRESULT SwapActivityMML(ZORBaseUnknown* import, ZORBoolean active);
  // Whether the link is switched with the activity of its import: always.
  static ZORBoolean ActivityMMLManagementAuthorized(ZORBaseUnknown*) { return TRUE; }

  // Whether the target may follow the candidate without closing a circle. The answer is no when the candidate
  // is the target or holds the target. It is also no when the candidate follows the target or what holds the
  // target, directly or through others. Whoever imports a set with a dress-up needs all of the set's body. So
  // when the candidate brings a dress-up into a set that others may import, the body of this set is searched,
  // too.
  //
  // S_FALSE when nobody can tell, as the source of an import on the way isn't loaded; `notLoaded` gets that
  // import. `mode` isn't read.
  static HRESULT HasNoMMLCycle(ZORBaseUnknown* target, ZORBaseUnknown* candidate, unsigned int mode,
                               ZORBoolean& noCycle, ZORBaseUnknown** notLoaded = nullptr);
  // Call it before an import in that place is linked to the source. Fails with error 0015 when links would
  // close a circle. While nobody can tell, it fails, too, but gives S_FALSE for an import that was linked
  // before.
  static HRESULT CheckNoMMLCycle(ZORBaseUnknown* place, ZORBaseUnknown* source, bool wasLinked = false);
  // Lets the link find out whether its source changed.
  static HRESULT ManageLinkMML(ZORBaseUnknown* import);
  // Always FALSE.
  static HRESULT IsLinkFrozen(ZORBaseUnknown* import, ZORBoolean& frozen);
  // Always gives 1.
  static HRESULT GetBRepAttributeStatusMML(ZORBaseUnknown* import, int& status);
  // Does nothing.
  static HRESULT SynchronizeBRepAttributesMML(ZORBaseUnknown* import);

  // --- Making and breaking links ---

  static HRESULT CreateMML(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORIContainer* container,
                           ZORFmIsMMLContext& context);
  static HRESULT CreateMML(ZORBaseUnknown* import, ZORBaseUnknown* source, const ZORFmInputLinkMode& mode);
  static HRESULT BreakLinkMML(ZORBaseUnknown* import);
  // Breaks the link of an import that leaves its father; with `keep` nothing happens.
  static HRESULT RemoveAllMML(ZORBaseUnknown* father, ZORBaseUnknown* import, int keep);
  static HRESULT ForceLoadMML(ZORBaseUnknown* import);
  // The icon with which the tree marks a link whose source is closed or gone. Fails when none is to be shown.
  static HRESULT GetAssociatedMaskMML(ZORBaseUnknown* import, ZORUnicodeString& mask);
  // For data that this system doesn't have: they always fail.
  static HRESULT GetAssociatedMaskMML_SourceVyxInQalData(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                         ZORFmInputLinkMode& mode, ZORUnicodeString& mask);
  static HRESULT ManageErrorForSourceVyxInQalData(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                  ZORFmInputLinkMode& mode);

  // --- Products and publications ---

  // Adds a product to the path, and all products above it. Fails for any other object.
  static HRESULT AddMMLObjectsToPath(ZORPathElement* path, ZORBaseUnknown* object);
  // For a link to another instance, makes the transformation from the source's product to the target's. Null
  // for other links.
  static HRESULT GetMMLTransfo(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  // Always gives null.
  static HRESULT GetProductTransfo(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  static HRESULT GetSourceProductMML(ZORBaseUnknown* import, ZORISpecObject** product);
  static HRESULT GetTargetProductMML(ZORBaseUnknown* import, ZORISpecObject** product);
  // Always fails.
  static HRESULT GetPathAndPublicationMML(ZORBaseUnknown* import, ZORListValZORUnicodeString& path,
                                          ZORUnicodeString& publication);
  static HRESULT GetPublicationNameMML(ZORBaseUnknown* import, const ZORFmPublicationNameMode& mode,
                                       ZORUnicodeString& name);
  static HRESULT IsAssociatedWithPublication(ZORBaseUnknown* import, ZORBoolean& answer);
  static HRESULT SetImportNameWithPublicationNameMMLIfNecessary(ZORBaseUnknown* import, ZORBoolean redraw);

  // --- Finding the link that an import needs for what the designer has selected ---

  static HRESULT GetMMLInfosFromPath(ZORFmIsSelectionImportContext& selection, ZORFmIsMMLContext& context,
                                     ZORError** error = nullptr);
  static HRESULT GetMMLContainer(ZORFmIsSelectionImportContext& selection, ZORIContainer** container);
  // Whether the source may be linked. A published one always may, others as the context or the user's setting
  // tells. `part` isn't read, but mustn't be null.
  static HRESULT IsAuthorizedSource(ZORBaseUnknown* part, ZORBoolean published, ZORFmIsMMLContext& context,
                                    ZORBoolean& authorized);
  static HRESULT CreateSelectionImportContext(const ZORFmIsSourceImportInfos& infos,
                                              ZORFmIsSelectionImportContext& selection);
  static HRESULT GetSourceImportInfos(ZORBaseUnknown* import, ZORBaseUnknown* copied, ZORBaseUnknown* source,
                                      ZORBaseUnknown* fallback, ZORFmIsSourceImportInfos& infos);
};

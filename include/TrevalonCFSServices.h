// Combining shapes: which one governs an element, what kind it is, whether two fit, what they hold.
// Everything that places, moves, imports or updates functional elements asks here.
//
// A combining shape is known by catalog, type, version and information key. A version of -1 is an unknown
// one. Applications tell about their types through ZORICFSInfos. `type` chooses among several combining
// shapes of an element; leave it empty for an element that has only one.
#pragma once

#include "ZORFMActionContext.h"
#include "ZORFmCFSCheck.h"
#include "ZORFmCompatibleCFSVersionMode.h"
#include "ZORFmDesignMode.h"
#include "ZORFmFuncBodyType.h"
#include "ZORICFSInfos.h"
#include "ZORLists.h"

class ZORI3DGeometricalElement;
class ZORICFS;
class ZORIFunctionalBody;

class TrevalonCFSServices {
 public:
  // --- Kinds of combining shapes ---

  // Makes the object in which the application tells about a type; fails when there is none.
  static HRESULT CreateCFSInfosObject(const ZORUnicodeString& type, ZORICFSInfos** infos);
  static ZORUnicodeString GetDefaultCFSType();
  // Newest version of a type, and the catalog that it is in. Version 0 for a type that no application
  // describes.
  static HRESULT GetBestSoFarCFSInfos(const ZORUnicodeString& type, ZORUnicodeString& catalog, int& version);
  static HRESULT GetBestSoFarCFSVersion(ZORBaseUnknown* element, int& version);
  // The version and key of the element itself; S_FALSE when it has none.
  static HRESULT GetVersion(ZORBaseUnknown* element, int& version);
  static HRESULT GetInformationKey(ZORBaseUnknown* element, ZORUnicodeString& key);
  // The version of the element's combining shape; `cfs` gets that shape, unless the element is one itself.
  static HRESULT GetCFSVersion(ZORBaseUnknown* element, int& version, ZORICFS** cfs,
                               const ZORUnicodeString& type);
  // The type of combining shape that the element needs. When it needs no particular type, the type of its
  // combining shape.
  static HRESULT GetCFSType(ZORBaseUnknown* element, ZORUnicodeString& type);
  // The client application that a type comes from; S_FALSE and empty for those of the system.
  static HRESULT GetExternalClientId(const ZORUnicodeString& type, ZORUnicodeString& clientId);
  static HRESULT GetExternalClientId(ZORBaseUnknown* element, ZORUnicodeString& clientId);

  // --- The combining shape of an element ---

  // Appends the combining shapes of the element that answer the interface; a null list is made with the first
  // one. The caller releases each entry and deletes the list. E_FAIL when there are none.
  static HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list, const IID& iid);
  // The element's combining shape. When several fit `type`, the first one is handed out with E_FAIL. When
  // there are several and `type` is empty, none is handed out.
  static HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs, const ZORUnicodeString& type);
  // The combining shape of a specification, and that of a second element or, without one, of the body.
  static HRESULT GetCFSs(ZORISpecObject* specification, ZORIFunctionalBody* body, ZORBaseUnknown* second,
                         ZORICFS** cfs, ZORICFS** secondCFS);
  // Bits of ZORFmCFSBehavior.
  static HRESULT GetCFSBehavior(ZORBaseUnknown* element, unsigned int& behavior);
  static HRESULT GetCFSResult(ZORBaseUnknown* element, ZORI3DGeometricalElement** result,
                              const ZORUnicodeString& type);
  // Appends the elements of the combining shape, as `searchMode` (bits of ZORFmSearch) chooses.
  static HRESULT GetCFSTools(ZORBaseUnknown* element, ZORListValZORISpecObject_var& tools,
                             unsigned int searchMode);
  // `connected` is TRUE for every element.
  static HRESULT ConnectedToCFS(ZORBaseUnknown* element, ZORBoolean& connected);
  // Whether the element lies in the combining shape `cfs`. When `cfs` is another element, its combining
  // shapes count; when it is null, any does.
  static HRESULT IsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* cfs);
  static HRESULT IsACFSOrIsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* cfs);
  // Whether the element lies in any combining shape, or contributes to `cfs` (null: that of the reference).
  // TRUE also for the reference itself.
  static HRESULT IsInOrImpactCFS(ZORBaseUnknown* reference, ZORBaseUnknown* element, ZORICFS* cfs,
                                 ZORBoolean& answer);

  // --- The combining shape that an element needs ---

  // The type that the element needs, and the versions that it accepts. S_FALSE when it needs no particular
  // one. If `check` asks for that, it fails when the specifications disagree, or when the combining shape
  // that the element has doesn't fit.
  static HRESULT GetDefaultCFSInfos(ZORBaseUnknown* element, ZORUnicodeString& catalog,
                                    ZORUnicodeString& type, int& minVersion, int& maxVersion,
                                    ZORFmCFSCheck check);
  // The same for a functional set or body, from its specifications. Those that don't fit are appended.
  static HRESULT GetDefaultCFSInfosMultiFuncSpecs(ZORBaseUnknown* element, ZORFmCFSCheck check,
                                                  ZORUnicodeString& catalog, ZORUnicodeString& type,
                                                  int& minVersion, int& maxVersion,
                                                  ZORListValZORBaseUnknown_var& failing);

  // --- Whether two combining shapes fit. Check the returned code, too: a misfit may be a failure ---

  // When `catalog2` is empty, it gets the catalog of `type2`, unless `catalog1` is empty, too.
  static HRESULT IsCompatibleCFSType(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                                     ZORUnicodeString& catalog2, const ZORUnicodeString& type2,
                                     ZORBoolean& compatible);
  static HRESULT IsCompatibleCFSVersion(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                                        int minVersion1, int maxVersion1, const ZORUnicodeString& catalog2,
                                        const ZORUnicodeString& type2, int minVersion2, int maxVersion2,
                                        ZORBoolean& compatible, ZORFmCompatibleCFSVersionMode mode);
  // Whether the source may go where the target is. `status`: bits of ZORFmFuncBodyStatus.
  static HRESULT IsCompatibleCFSVersion(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                        ZORBoolean& compatible, unsigned int status,
                                        ZORFMActionContext context);
  // The same for the element and each one in the list; it ends with the first that doesn't fit.
  static HRESULT CompareCFS(const ZORISpecObject_var& element, ZORListValZORBaseUnknown_var*& elements,
                            ZORBoolean& compatible);

  // --- New ones ---

  // Makes the combining shape of the body, and links it: one like that of the reference or, without
  // reference, one of `type`.
  static HRESULT InitializeCFS(ZORIFunctionalBody* body, ZORBaseUnknown* reference, ZORUnicodeString* catalog,
                               ZORUnicodeString* type, ZORUnicodeString* clientId);
  // Whether the element may lie right under a combining shape.
  static HRESULT IsAValidElemToAggregateInCFS(ZORBaseUnknown* element, ZORBaseUnknown* cfs,
                                              ZORBoolean& valid);

  // --- What combining shapes hold. When the element is no combining shape itself, all of its combining
  // shapes are asked. `type` isn't read ---

  static HRESULT HasCFEInCFS(ZORBaseUnknown* element, const ZORUnicodeString& operand, ZORBoolean& has,
                             const ZORUnicodeString& type);
  // Whether the combining shape has an element for each operand (null: any element at all). If not, `missing`
  // gets the operands that lack one, except for optional ones; the answer is S_FALSE when `element` is a
  // combining shape itself.
  static HRESULT HasCFEsInCFS(ZORBaseUnknown* element, const ZORListValZORUnicodeString* operands,
                              ZORBoolean& has, const ZORUnicodeString& type,
                              ZORListValZORUnicodeString* missing);
  static HRESULT IsEmptyCFS(ZORBaseUnknown* element, ZORBoolean& empty, const ZORUnicodeString& type);
  // Whether any specification of the body contributes.
  static HRESULT ExistContributionsInCFS(ZORBaseUnknown* element, ZORIFunctionalBody* body,
                                         ZORBoolean& exist);
  // Appends all that lies in the combining shape, at any depth, to the list of its kind. Each list may be
  // null, but not all.
  static HRESULT GetListOfFunctionalElementInCFS(ZORBaseUnknown* cfs,
                                                 ZORListValZORISpecObject_var* booleanOperations,
                                                 ZORListValZORISpecObject_var* cfes,
                                                 ZORListValZORISpecObject_var* contributions);
  static HRESULT RemoveAllCFEsInCFS(ZORBaseUnknown* element);
  static HRESULT HideCFSParameters(ZORBaseUnknown* element);

  // --- Operand names, appended ---

  // The operands that the combining shape itself tells.
  static HRESULT GetCFSListOperands(ZORBaseUnknown* element, ZORListValZORUnicodeString& operands);
  // The operands that the application tells for the type.
  static HRESULT GetCFSOperandsName(const ZORUnicodeString& type, int version,
                                    const ZORUnicodeString& informationKey,
                                    ZORICFSInfos::FM_CFSOperandsContext context,
                                    ZORListValZORUnicodeString& operands);
  static HRESULT GetCFSOperandsName(ZORBaseUnknown* element, ZORICFSInfos::FM_CFSOperandsContext context,
                                    ZORListValZORUnicodeString& operands);
  // The operands of newer versions for which this combining shape has elements already: it took
  // specifications that need them.
  static HRESULT ListOperandsOfNewerElements(ZORBaseUnknown* cfs, ZORICFSInfos::FM_CFSOperandsContext context,
                                             ZORListValZORUnicodeString& operands);
  // The operands that an import lists, and those whose geometry it takes.
  static HRESULT GetCFSOperandsNameForImport(const ZORUnicodeString& type, int version,
                                             const ZORUnicodeString& informationKey,
                                             ZORListValZORUnicodeString& operands,
                                             ZORListValZORUnicodeString& toImport);
  static HRESULT GetCFSOperandsNameForImport(ZORBaseUnknown* element, ZORListValZORUnicodeString& operands,
                                             ZORListValZORUnicodeString& toImport, ZORUnicodeString& type,
                                             int& version, ZORUnicodeString& informationKey);

  // --- What a type allows: asked of the element's combining shape, else of the type; both may be missing ---

  // `mask`: bits of ZORFmBagRepType.
  static HRESULT BagRepTypeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                         unsigned int& mask);
  static HRESULT GetDesignModeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                            ZORFmDesignMode& mode);
  static HRESULT GetFuncBodyType(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                 ZORFmFuncBodyType& bodyType);
  // The mask that the element was marked with, else the one that its type allows.
  static HRESULT GetBagRepType(ZORBaseUnknown* element, unsigned int& mask);
  static HRESULT GetPropertyBagRepType(ZORBaseUnknown* element, unsigned int& mask);
  // Marks the element with the mask that the type of the source (null: its own) allows. S_FALSE when it is
  // marked already: then it keeps its mark.
  static HRESULT SetPropertyBagRepType(ZORBaseUnknown* element, ZORBaseUnknown* source);
  // While locked, an element doesn't fill an empty combining shape.
  static HRESULT ForceLockInitEmptyCFSFlag(ZORBaseUnknown* element);
  static HRESULT GetInitEmptyCFSLockedFlag(ZORBaseUnknown* element, ZORBoolean& locked);

 private:
  static HRESULT IsAValidOrviBuildingsElemToAggregateInCFS(ZORBaseUnknown* element, ZORBaseUnknown* cfs,
                                                           ZORBoolean& valid);
};

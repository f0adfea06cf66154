// Combining shapes: which one governs an element, what kind it is, whether two fit, what they hold.
// Used all over the library, for example to place, move or import functional elements.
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
  // Tells the newest version of a type, and its catalog. For a type that no application describes, the
  // version is 0.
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
  // The client id of the application that owns the type; S_FALSE and empty when it has none.
  static HRESULT GetExternalClientId(const ZORUnicodeString& type, ZORUnicodeString& clientId);
  static HRESULT GetExternalClientId(ZORBaseUnknown* element, ZORUnicodeString& clientId);

  // --- The combining shape of an element ---

  // Appends the combining shapes of the element that answer the interface; a null list is made with the first
  // one. The caller releases each entry and deletes the list. E_FAIL when the element has no combining shape.
  static HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list, const IID& iid);
  // The element's combining shape. When several fit `type`, the first one is handed out with E_FAIL. When
  // there are several and `type` is empty, none is handed out.
  static HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs, const ZORUnicodeString& type);
  // The combining shape of a specification, and that of a second element or, without one, of the body.
  static HRESULT GetCFSs(ZORISpecObject* specification, ZORIFunctionalBody* body, ZORBaseUnknown* second,
                         ZORICFS** cfs, ZORICFS** secondCFS);
  // Which links the element's combining shape allows from its contributions to their results, as bits of
  // ZORFmCFSBehavior.
  static HRESULT GetCFSBehavior(ZORBaseUnknown* element, unsigned int& behavior);
  static HRESULT GetCFSResult(ZORBaseUnknown* element, ZORI3DGeometricalElement** result,
                              const ZORUnicodeString& type);
  // Appends the elements that the combining shape has for its operands, as `searchMode` (bits of ZORFmSearch)
  // chooses.
  static HRESULT GetCFSTools(ZORBaseUnknown* element, ZORListValZORISpecObject_var& tools,
                             unsigned int searchMode);
  // `connected` is TRUE for every element.
  static HRESULT ConnectedToCFS(ZORBaseUnknown* element, ZORBoolean& connected);
  // Whether the element lies in the combining shape `cfs` (null: in any). When `cfs` is a body: whether the
  // element is one of its combining shapes, or lies in one.
  static HRESULT IsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* cfs);
  static HRESULT IsACFSOrIsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* cfs);
  // Whether the element is the reference, lies in any combining shape, or is a specification or result to
  // connect whose combining shape is `cfs` (null: that of the reference).
  static HRESULT IsInOrImpactCFS(ZORBaseUnknown* reference, ZORBaseUnknown* element, ZORICFS* cfs,
                                 ZORBoolean& answer);

  // --- The combining shape that an element needs ---

  // The type that the element needs, and the versions that it accepts. Unless `check` is
  // ZORFmCFSCheck_DefaultInfos, both must fit the combining shape that the element has, and `type` gets the
  // type of this shape. With ZORFmCFSCheck_WithAllSpecs, the specifications of a set must also agree.
  // S_FALSE: the element tells no particular type.
  static HRESULT GetDefaultCFSInfos(ZORBaseUnknown* element, ZORUnicodeString& catalog,
                                    ZORUnicodeString& type, int& minVersion, int& maxVersion,
                                    ZORFmCFSCheck check);
  // The type and versions that a functional set or body needs, as its specifications tell. With
  // ZORFmCFSCheck_WithAllSpecs, the specifications of a set that don't fit are appended to `failing`.
  static HRESULT GetDefaultCFSInfosMultiFuncSpecs(ZORBaseUnknown* element, ZORFmCFSCheck check,
                                                  ZORUnicodeString& catalog, ZORUnicodeString& type,
                                                  int& minVersion, int& maxVersion,
                                                  ZORListValZORBaseUnknown_var& failing);

  // --- Whether two combining shapes fit. Check the returned code, too: a misfit may be a failure ---

  // Whether `type2` accepts what is made for `type1`. When only `catalog2` is empty, it gets the catalog that
  // the application tells for `type2`.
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
  // Whether the element may go where each one in the list is. For an empty list, the answer is no.
  static HRESULT CompareCFS(const ZORISpecObject_var& element, ZORListValZORBaseUnknown_var*& elements,
                            ZORBoolean& compatible);

  // --- New ones ---

  // Makes the combining shape of a body that has none yet, of the type that the reference has or needs.
  // Without reference, `type` tells the type.
  static HRESULT InitializeCFS(ZORIFunctionalBody* body, ZORBaseUnknown* reference, ZORUnicodeString* catalog,
                               ZORUnicodeString* type, ZORUnicodeString* clientId);
  // Whether the element may lie right under a combining shape.
  static HRESULT IsAValidElemToAggregateInCFS(ZORBaseUnknown* element, ZORBaseUnknown* cfs,
                                              ZORBoolean& valid);

  // --- What combining shapes hold. For an element that is no combining shape itself, the answer is yes when
  // it is yes for one of its combining shapes. `type` isn't read ---

  static HRESULT HasCFEInCFS(ZORBaseUnknown* element, const ZORUnicodeString& operand, ZORBoolean& has,
                             const ZORUnicodeString& type);
  // Whether the combining shape has an element for each operand. If not, `missing` gets the operands that
  // lack one, except for optional ones, and the answer is S_FALSE for an `element` that is a combining shape
  // itself. Without operands: whether the combining shape has any element.
  static HRESULT HasCFEsInCFS(ZORBaseUnknown* element, const ZORListValZORUnicodeString* operands,
                              ZORBoolean& has, const ZORUnicodeString& type,
                              ZORListValZORUnicodeString* missing);
  static HRESULT IsEmptyCFS(ZORBaseUnknown* element, ZORBoolean& empty, const ZORUnicodeString& type);
  // Whether any specification of the body contributes. The element must have exactly one combining shape.
  static HRESULT ExistContributionsInCFS(ZORBaseUnknown* element, ZORIFunctionalBody* body,
                                         ZORBoolean& exist);
  // Appends the boolean operations, elements and contributions in the combining shape, at any depth. Each
  // list may be null, but not all.
  static HRESULT GetListOfFunctionalElementInCFS(ZORBaseUnknown* cfs,
                                                 ZORListValZORISpecObject_var* booleanOperations,
                                                 ZORListValZORISpecObject_var* cfes,
                                                 ZORListValZORISpecObject_var* contributions);
  static HRESULT RemoveAllCFEsInCFS(ZORBaseUnknown* element);
  static HRESULT HideCFSParameters(ZORBaseUnknown* element);

  // --- Operand names: begin with empty lists ---

  // The operands that the combining shape itself tells.
  static HRESULT GetCFSListOperands(ZORBaseUnknown* element, ZORListValZORUnicodeString& operands);
  // The operands that the application tells for the type.
  static HRESULT GetCFSOperandsName(const ZORUnicodeString& type, int version,
                                    const ZORUnicodeString& informationKey,
                                    ZORICFSInfos::FM_CFSOperandsContext context,
                                    ZORListValZORUnicodeString& operands);
  // The operands that the application tells for the element's combining shape. Operands that its own version
  // lacks, but the newest version of its type has, are added if the combining shape has elements for them.
  static HRESULT GetCFSOperandsName(ZORBaseUnknown* element, ZORICFSInfos::FM_CFSOperandsContext context,
                                    ZORListValZORUnicodeString& operands);
  // A combining shape may have elements for operands that its own version lacks, but the newest version of
  // its type has. Appends these operands.
  static HRESULT ListOperandsOfNewerElements(ZORBaseUnknown* cfs, ZORICFSInfos::FM_CFSOperandsContext context,
                                             ZORListValZORUnicodeString& operands);
  // The operands that an import can have, and those whose geometry it takes.
  static HRESULT GetCFSOperandsNameForImport(const ZORUnicodeString& type, int version,
                                             const ZORUnicodeString& informationKey,
                                             ZORListValZORUnicodeString& operands,
                                             ZORListValZORUnicodeString& toImport);
  static HRESULT GetCFSOperandsNameForImport(ZORBaseUnknown* element, ZORListValZORUnicodeString& operands,
                                             ZORListValZORUnicodeString& toImport, ZORUnicodeString& type,
                                             int& version, ZORUnicodeString& informationKey);

  // --- What a type allows. The element's combining shape tells it, else `type`. Both may be missing ---

  // How a 3D view may show a functional body of this type: `mask` gets bits of ZORFmBagRepType.
  static HRESULT BagRepTypeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                         unsigned int& mask);
  static HRESULT GetDesignModeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                            ZORFmDesignMode& mode);
  static HRESULT GetFuncBodyType(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                 ZORFmFuncBodyType& bodyType);
  // How a 3D view may show the element: the mask that it was marked with, else the one that its type allows.
  static HRESULT GetBagRepType(ZORBaseUnknown* element, unsigned int& mask);
  static HRESULT GetPropertyBagRepType(ZORBaseUnknown* element, unsigned int& mask);
  // Marks the element with the mask that the type of the source (null: its own) allows. S_FALSE when it is
  // marked already: then it keeps its mark.
  static HRESULT SetPropertyBagRepType(ZORBaseUnknown* element, ZORBaseUnknown* source);
  // A specification that is locked leaves an empty combining shape empty.
  static HRESULT ForceLockInitEmptyCFSFlag(ZORBaseUnknown* element);
  static HRESULT GetInitEmptyCFSLockedFlag(ZORBaseUnknown* element, ZORBoolean& locked);

 private:
  static HRESULT IsAValidOrviBuildingsElemToAggregateInCFS(ZORBaseUnknown* element, ZORBaseUnknown* cfs,
                                                           ZORBoolean& valid);
};

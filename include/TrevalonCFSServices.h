// Combining shapes: which one governs an element, what kind it is, whether two fit, what they hold.
// Everything that places, moves, imports or updates functional elements asks here.
//
// A combining shape is known by catalog, type, version and information key. A version of -1 is an unknown
// one. Applications tell about their types through ZORICFSInfos. `type` chooses among several combining
// shapes of an element; an empty one takes the only one.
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

  // The application's object for a type; fails when it has none.
  static HRESULT CreateCFSInfosObject(const ZORUnicodeString& type, ZORICFSInfos** infos);
  static ZORUnicodeString GetDefaultCFSType();
  // Newest version of a type, and the catalog that it is in.
  static HRESULT GetBestSoFarCFSInfos(const ZORUnicodeString& type, ZORUnicodeString& catalog, int& version);
  static HRESULT GetBestSoFarCFSVersion(ZORBaseUnknown* element, int& version);
  // The version and key of the element itself; S_FALSE when it has none.
  static HRESULT GetVersion(ZORBaseUnknown* element, int& version);
  static HRESULT GetInformationKey(ZORBaseUnknown* element, ZORUnicodeString& key);
  // The version of the element's combining shape; `cfs` gets that shape, unless the element is one itself.
  static HRESULT GetCFSVersion(ZORBaseUnknown* element, int& version, ZORICFS** cfs,
                               const ZORUnicodeString& type);
  // The type that the element has, or would get.
  static HRESULT GetCFSType(ZORBaseUnknown* element, ZORUnicodeString& type);
  // The client application that a type comes from; S_FALSE and empty for those of the system.
  static HRESULT GetExternalClientId(const ZORUnicodeString& type, ZORUnicodeString& clientId);
  static HRESULT GetExternalClientId(ZORBaseUnknown* element, ZORUnicodeString& clientId);

  // --- The combining shape of an element ---

  // Appends the combining shapes that govern the element, if they answer the interface; the first makes a
  // null list. The caller releases each entry and deletes the list. E_FAIL without any.
  static HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list, const IID& iid);
  // The single one. Where several fit, the first is handed out with E_FAIL.
  static HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs, const ZORUnicodeString& type);
  // The combining shape of a specification, and that of a second element or, without one, of the body.
  static HRESULT GetCFSs(ZORISpecObject* specification, ZORIFunctionalBody* body, ZORBaseUnknown* second,
                         ZORICFS** cfs, ZORICFS** secondCFS);
  // Bits of ZORFmCFSBehavior.
  static HRESULT GetCFSBehavior(ZORBaseUnknown* element, unsigned int& behavior);
  static HRESULT GetCFSResult(ZORBaseUnknown* element, ZORI3DGeometricalElement** result,
                              const ZORUnicodeString& type);
  // Appends the elements of its operands, as `searchMode` (bits of ZORFmSearch) chooses.
  static HRESULT GetCFSTools(ZORBaseUnknown* element, ZORListValZORISpecObject_var& tools,
                             unsigned int searchMode);
  // TRUE for every element.
  static HRESULT ConnectedToCFS(ZORBaseUnknown* element, ZORBoolean& connected);
  // Whether the element lies under that combining shape (or one of that other element), or under any when
  // null.
  static HRESULT IsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* cfs);
  static HRESULT IsACFSOrIsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* cfs);
  // Whether the element lies in any, or contributes to the given one (null: that of the reference).
  static HRESULT IsInOrImpactCFS(ZORBaseUnknown* reference, ZORBaseUnknown* element, ZORICFS* cfs,
                                 ZORBoolean& answer);

  // --- The combining shape that an element needs ---

  // Type, and versions that it accepts. S_FALSE when none is asked for; a failure when its specifications
  // disagree or, as `check` tells, when the combining shape that it has doesn't fit.
  static HRESULT GetDefaultCFSInfos(ZORBaseUnknown* element, ZORUnicodeString& catalog,
                                    ZORUnicodeString& type, int& minVersion, int& maxVersion,
                                    ZORFmCFSCheck check);
  // The same for a functional set or body, from its specifications. Those that don't fit are appended.
  static HRESULT GetDefaultCFSInfosMultiFuncSpecs(ZORBaseUnknown* element, ZORFmCFSCheck check,
                                                  ZORUnicodeString& catalog, ZORUnicodeString& type,
                                                  int& minVersion, int& maxVersion,
                                                  ZORListValZORBaseUnknown_var& failing);

  // --- Whether two fit. Ask for result and flag: what doesn't fit may also be an error ---

  // An empty second catalog is filled from its type.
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
  // The same for the element with each of the list; ends with the first that doesn't fit.
  static HRESULT CompareCFS(const ZORISpecObject_var& element, ZORListValZORBaseUnknown_var*& elements,
                            ZORBoolean& compatible);

  // --- New ones ---

  // Creates and links the body's combining shape: like the reference's, or of the type.
  static HRESULT InitializeCFS(ZORIFunctionalBody* body, ZORBaseUnknown* reference, ZORUnicodeString* catalog,
                               ZORUnicodeString* type, ZORUnicodeString* clientId);
  // Whether the element may lie right under a combining shape.
  static HRESULT IsAValidElemToAggregateInCFS(ZORBaseUnknown* element, ZORBaseUnknown* cfs,
                                              ZORBoolean& valid);

  // --- What combining shapes hold. For another element, all of its own are asked; types aren't looked at ---

  static HRESULT HasCFEInCFS(ZORBaseUnknown* element, const ZORUnicodeString& operand, ZORBoolean& has,
                             const ZORUnicodeString& type);
  // Whether there is an element for each operand (null: for any); else what is missing is appended, but for
  // optional ones, with S_FALSE when the element is a combining shape itself.
  static HRESULT HasCFEsInCFS(ZORBaseUnknown* element, const ZORListValZORUnicodeString* operands,
                              ZORBoolean& has, const ZORUnicodeString& type,
                              ZORListValZORUnicodeString* missing);
  static HRESULT IsEmptyCFS(ZORBaseUnknown* element, ZORBoolean& empty, const ZORUnicodeString& type);
  // Whether any specification of the body contributes.
  static HRESULT ExistContributionsInCFS(ZORBaseUnknown* element, ZORIFunctionalBody* body,
                                         ZORBoolean& exist);
  // Appends to the lists. Each may be null, but not all.
  static HRESULT GetListOfFunctionalElementInCFS(ZORBaseUnknown* cfs,
                                                 ZORListValZORISpecObject_var* booleanOperations,
                                                 ZORListValZORISpecObject_var* cfes,
                                                 ZORListValZORISpecObject_var* contributions);
  static HRESULT RemoveAllCFEsInCFS(ZORBaseUnknown* element);
  static HRESULT HideCFSParameters(ZORBaseUnknown* element);

  // --- Operand names, appended ---

  // As the combining shape describes itself.
  static HRESULT GetCFSListOperands(ZORBaseUnknown* element, ZORListValZORUnicodeString& operands);
  // As the application tells for the type.
  static HRESULT GetCFSOperandsName(const ZORUnicodeString& type, int version,
                                    const ZORUnicodeString& informationKey,
                                    ZORICFSInfos::FM_CFSOperandsContext context,
                                    ZORListValZORUnicodeString& operands);
  static HRESULT GetCFSOperandsName(ZORBaseUnknown* element, ZORICFSInfos::FM_CFSOperandsContext context,
                                    ZORListValZORUnicodeString& operands);
  // Operands that only newer versions name, but which the shape has elements for: it took what needs them.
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

  // Bits of ZORFmBagRepType.
  static HRESULT BagRepTypeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                         unsigned int& mask);
  static HRESULT GetDesignModeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                            ZORFmDesignMode& mode);
  static HRESULT GetFuncBodyType(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                 ZORFmFuncBodyType& bodyType);
  // What the element was marked with, else what is allowed.
  static HRESULT GetBagRepType(ZORBaseUnknown* element, unsigned int& mask);
  static HRESULT GetPropertyBagRepType(ZORBaseUnknown* element, unsigned int& mask);
  // Marks the element with what the source (null: itself) allows, once: S_FALSE when it is marked already.
  static HRESULT SetPropertyBagRepType(ZORBaseUnknown* element, ZORBaseUnknown* source);
  // While locked, an element doesn't fill an empty combining shape.
  static HRESULT ForceLockInitEmptyCFSFlag(ZORBaseUnknown* element);
  static HRESULT GetInitEmptyCFSLockedFlag(ZORBaseUnknown* element, ZORBoolean& locked);

 private:
  static HRESULT IsAValidOrviBuildingsElemToAggregateInCFS(ZORBaseUnknown* element, ZORBaseUnknown* cfs,
                                                           ZORBoolean& valid);
};

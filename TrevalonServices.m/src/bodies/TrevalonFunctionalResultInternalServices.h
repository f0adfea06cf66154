// Functional results and sub results, as the library itself asks for them.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORFmResultType.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORICFS;
class ZORIFunctionalBody;
class ZORIFunctionalSubResult;

class TrevalonFunctionalResultInternalServices {
 public:
  // Whether the object is a functional result of the result type; E_FAIL for one without combining shape.
  static HRESULT IsAFunctionalResult(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // Makes a result under the tool, linked to the combining shape. Catalog and startup may be null: then it is
  // a solid one.
  static HRESULT CreateFuncResult(ZORICFS* cfs, ZORISpecObject* tool, ZORUnicodeString* catalog,
                                  ZORUnicodeString* startup, ZORISpecObject** result);
  // S_FALSE when it is none.
  static HRESULT IsAFunctionalSubResult(ZORBaseUnknown* object, ZORBoolean& answer,
                                        const ZORFmResultType& type);

  // --- Sub results of a combining shape or functional specification (the owner) ---

  // Makes a sub result, placed by the reference or else by the functional body, and enters it in the owner's
  // list. Catalog and startup may be null: then the owner tells them.
  static HRESULT CreateFunctionalSubResult(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                           ZORBaseUnknown* reference, ZORMbiPositionForInsertion position,
                                           ZORIFunctionalSubResult** result, const ZORUnicodeString* catalog,
                                           const ZORUnicodeString* startup);
  // Puts the sub result into a tool, which is made for it where need be. E_NOTIMPL: not beside that
  // reference.
  static HRESULT InsertFunctionalSubResultInSpecView(ZORBaseUnknown* owner, ZORBaseUnknown* reference,
                                                     ZORMbiPositionForInsertion position,
                                                     ZORIFunctionalSubResult* result,
                                                     ZORISpecObject** fatherTool);
  // The one set that holds the surfacic sub results of the owner. It stands in the owner's list, too.
  static HRESULT CreateOrRetrieveFunctionalSubResultGeomSet(ZORBaseUnknown* owner, ZORIFunctionalBody* body,
                                                            ZORBoolean asFunctionalSet, ZORISpecObject** set);
  // A sub result of another owner leaves that one's list; S_FALSE when this owner lists it already. A father
  // tool that is a functional set is listed, too.
  static HRESULT RegisterInSubResultList(ZORBaseUnknown* owner, ZORBaseUnknown* result,
                                         ZORISpecObject* fatherTool);
  // After its owner has moved to another functional body, a sub result that lies in a set goes to the one for
  // sub results there. Where there can't be one, it stays.
  static void FollowOwner(ZORIFunctionalSubResult* result);
  // Appends the sub results of the owner; S_FALSE when there are none.
  static HRESULT GetListOfFunctionalSubResults(ZORBaseUnknown* owner, ZORListValZORBaseUnknown_var& results);
  static HRESULT GetListOfFunctionalSubResults(ZORBaseUnknown* owner,
                                               const ZORListValZORUnicodeString& operands,
                                               ZORListValZORBaseUnknown_var& results);
  // Bits of ZORFmFuncSubResultBehavior, as the owner wants them and the switches allow, for an owner or a sub
  // result. The owner is handed out when asked for.
  static HRESULT GetFuncSubResultBehavior(ZORBaseUnknown* element, unsigned int& behavior,
                                          ZORBaseUnknown** owner);

  // --- The link of a sub result to its operand: an element of the combining shape, or a result to connect
  // ---

  // Key of the attribute that holds the link, with a reference; may be null.
  static ZORISpecAttrKey* GetFunctionalSubResultOperandNameKey(ZORBaseUnknown* result);
  static HRESULT ManageFunctionalSubResultOperandName(ZORIFunctionalSubResult* result,
                                                      const ZORUnicodeString& operand);
  static HRESULT ManageSubResultLink(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                     ZORIFunctionalSubResult* result, const ZORISpecAttrKey* key);
  // An optimized link is neutral as long as the operand is empty: what happens to it then concerns nobody.
  static HRESULT OptimizeLinkToBucketOrFRTC(ZORIFunctionalSubResult* result, unsigned int behavior);
  // `force` optimizes a link that wasn't.
  static HRESULT OptimizeLinkToBucketOrFRTC(ZORIFunctionalSubResult* result, const ZORISpecAttrKey* key,
                                            ZORBaseUnknown* linked, unsigned int behavior, ZORBoolean force);
  // Whether the link was ever optimized; if so, also whether it has the quality.
  static HRESULT HasOptimizedLinkToBucketOrFRTC(ZORIFunctionalSubResult* result, ZORBoolean& optimized,
                                                ZORAttrInOut quality, ZORBoolean& hasQuality);

 private:
  // Both set up the display of a new sub result, which may have none.
  static HRESULT CreateVisu(ZORBaseUnknown* result);
  static HRESULT DefineBagRepType(ZORBaseUnknown* result, ZORBaseUnknown* owner);

  static HRESULT InstanciateFunctionalSubResult(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                                ZORIFunctionalSubResult** result,
                                                const ZORUnicodeString* catalog,
                                                const ZORUnicodeString* startup);
  static HRESULT GetInfoForFunctionalSubResult(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                               ZORUnicodeString& catalog, ZORUnicodeString& startup,
                                               ZORUnicodeString& clientId);
  static HRESULT GetSubResultListAttrKey(ZORBaseUnknown* owner, ZORISpecAttrKey** key, ZORBoolean create);
};

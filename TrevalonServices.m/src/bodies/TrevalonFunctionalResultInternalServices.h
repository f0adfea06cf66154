// Functional results and sub results: services that only the library itself uses.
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
  // Whether the object is a functional result of the result type; E_FAIL for a result that has no combining
  // shape.
  static HRESULT IsAFunctionalResult(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // Makes a result under the tool, linked to the combining shape. Without catalog and startup, it is a result
  // for a solid.
  static HRESULT CreateFuncResult(ZORICFS* cfs, ZORISpecObject* tool, ZORUnicodeString* catalog,
                                  ZORUnicodeString* startup, ZORISpecObject** result);
  // Whether the object is a functional sub result of the result type; S_FALSE when it isn't.
  static HRESULT IsAFunctionalSubResult(ZORBaseUnknown* object, ZORBoolean& answer,
                                        const ZORFmResultType& type);

  // --- Sub results of a combining shape or functional specification (the owner) ---

  // Makes a sub result and enters it in the owner's list. Without reference, the sub result goes to the place
  // that the owner wants. A reference is only accepted for a solid: it must be an ordered geometrical set,
  // where the solid gets a new body. Without catalog and startup, the owner tells the type of the sub result.
  static HRESULT CreateFunctionalSubResult(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                           ZORBaseUnknown* reference, ZORMbiPositionForInsertion position,
                                           ZORIFunctionalSubResult** result, const ZORUnicodeString* catalog,
                                           const ZORUnicodeString* startup);
  // Puts the sub result into a tool, which is made for it where need be. E_NOTIMPL or E_FAIL when it can't go
  // to this reference.
  static HRESULT InsertFunctionalSubResultInSpecView(ZORBaseUnknown* owner, ZORBaseUnknown* reference,
                                                     ZORMbiPositionForInsertion position,
                                                     ZORIFunctionalSubResult* result,
                                                     ZORISpecObject** fatherTool);
  // Finds or makes the set that surfacic sub results of the owner share. The set stands in the owner's list
  // of sub results, too. `asFunctionalSet`: a new set is a functional set in the body, else a plain
  // geometrical set.
  static HRESULT CreateOrRetrieveFunctionalSubResultGeomSet(ZORBaseUnknown* owner, ZORIFunctionalBody* body,
                                                            ZORBoolean asFunctionalSet, ZORISpecObject** set);
  // Adds the sub result to the owner's list, and takes it out of the list of its former owner. S_FALSE when
  // it is listed already. A father tool that is a functional set is listed, too.
  static HRESULT RegisterInSubResultList(ZORBaseUnknown* owner, ZORBaseUnknown* result,
                                         ZORISpecObject* fatherTool);
  // To be called when the owner lies in another functional body than before. A sub result in a functional set
  // goes to the set for sub results in the new body. If no such set can be made, the sub result isn't moved.
  static void FollowOwner(ZORIFunctionalSubResult* result);
  // Appends the sub results of the owner; S_FALSE when there are none.
  static HRESULT GetListOfFunctionalSubResults(ZORBaseUnknown* owner, ZORListValZORBaseUnknown_var& results);
  static HRESULT GetListOfFunctionalSubResults(ZORBaseUnknown* owner,
                                               const ZORListValZORUnicodeString& operands,
                                               ZORListValZORBaseUnknown_var& results);
  // What the owner wants for its sub results, in bits of ZORFmFuncSubResultBehavior. The bit for optimized
  // links is set, unless the owner asks for plain links. `element` is the owner, or one of its sub results;
  // `owner` may be null.
  static HRESULT GetFuncSubResultBehavior(ZORBaseUnknown* element, unsigned int& behavior,
                                          ZORBaseUnknown** owner);

  // --- The link of a sub result to what it shows: an element or a result to connect ---

  // Gives the key of the attribute that links the sub result to what it shows. Despite the function's name,
  // this isn't the attribute with the operand's name. The key may be null; the caller releases it.
  static ZORISpecAttrKey* GetFunctionalSubResultOperandNameKey(ZORBaseUnknown* result);
  // Stores which operand the sub result shows.
  static HRESULT ManageFunctionalSubResultOperandName(ZORIFunctionalSubResult* result,
                                                      const ZORUnicodeString& operand);
  // Links the sub result to what it shows. For a combining shape, this is its element for the operand. For a
  // specification, it is the result to connect, unless the specification names an inner shape to show.
  static HRESULT ManageSubResultLink(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                     ZORIFunctionalSubResult* result, const ZORISpecAttrKey* key);
  // Makes an optimized link neutral when the operand has no shape to show: changes of the operand don't
  // matter then. Makes the link an input again when there is a shape.
  static HRESULT OptimizeLinkToBucketOrFRTC(ZORIFunctionalSubResult* result, unsigned int behavior);
  // Decides whether the link in the attribute `key`, which leads to `linked`, is neutral or an input. With
  // `force`, a link that wasn't optimized before becomes an optimized one if there is no shape behind it and
  // `behavior` asks for optimized links.
  static HRESULT OptimizeLinkToBucketOrFRTC(ZORIFunctionalSubResult* result, const ZORISpecAttrKey* key,
                                            ZORBaseUnknown* linked, unsigned int behavior, ZORBoolean force);
  // Whether the link is an optimized one, which is neutral while its operand is empty, and whether its
  // present quality is `quality`. S_FALSE for a link that isn't optimized.
  static HRESULT HasOptimizedLinkToBucketOrFRTC(ZORIFunctionalSubResult* result, ZORBoolean& optimized,
                                                ZORAttrInOut quality, ZORBoolean& hasQuality);

 private:
  // The two functions below set up how the 3D view shows a new sub result.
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

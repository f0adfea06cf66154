// Makes, tests and places functional bodies and main functional sets, for the library's own use. Other code
// makes them through ZORIFunctionalPart, and finds an element's body with TrevalonFunctionalBodyServices.
#pragma once

#include "ZORFmCreationMode.h"
#include "ZORFmDesignMode.h"
#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORICFS;
class ZORIDescendants;
class ZORIFunctionalBody;
class ZORIPrtPart;

class TrevalonFunctionalBodyInternalServices {
 public:
  // --- Kinds ---

  // Whether the element is a main functional set of the result type or, for the type FunctionalBody, a
  // functional body of the old form.
  static HRESULT IsAMainFuncSet(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);
  // Tells the result type of a functional body: Solid, Surfacic, WithoutResult or, for a body of the old
  // form, FunctionalBody. Elements that are no functional body have the type None.
  static HRESULT GetMainFuncSetResultType(ZORBaseUnknown* element, ZORFmResultType& type);

  // --- Functional bodies ---

  static HRESULT CreateFuncBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                ZORIFunctionalBody** body);
  static HRESULT InsertFuncBodyAtValidPosition(ZORBaseUnknown* body, ZORBaseUnknown* context,
                                               ZORFmDesignMode mode, ZORBaseUnknown* destination);
  // S_OK if the body has no combining shape yet, else E_FAIL.
  static HRESULT ValidFunctionalBody(ZORBaseUnknown* body);
  // Calls ZORICFS::PrepareFunctionalBody for each combining shape of the element's body, with the functional
  // body of `reference`. `reference` may be null.
  static HRESULT PrepareFunctionalBody(ZORBaseUnknown* element, ZORBaseUnknown* reference);

  // --- Main functional sets ---

  // Makes a main functional set with its combining shape and, when it has a result, its root functional set.
  // A failure leaves nothing in the part. `status` isn't read.
  static HRESULT CreateMainFuncSet(ZORBaseUnknown* context, ZORBaseUnknown* reference,
                                   ZORBaseUnknown* designElement, ZORUnicodeString* catalog,
                                   ZORUnicodeString* type, ZORUnicodeString* clientId,
                                   const unsigned int& status, const ZORFmCreationMode& mode,
                                   ZORIFunctionalBody** body);
  static HRESULT GetRootFunctionalSet(ZORBaseUnknown* mainSet, ZORISpecObject** rootSet);
  static HRESULT SetRootFunctionalSet(ZORBaseUnknown* mainSet, ZORISpecObject* rootSet);

  // --- Where a main functional set goes. The reference is what the designer points at: an element, a tool, a
  // path or nothing. Positions count from 1; -1 tells that no place is given ---

  // Finds a tool that can hold the set's result. `fromReference` tells whether the reference is a tool, or a
  // path with a tool on it. When no tool is found, `tool` is null, and the answer is S_FALSE or, in two
  // cases, E_FAIL: when the set lies in a tool already, and when the reference gave a tool and `type` names
  // one kind of result, such as Solid. `position` usually gets -1. But when a geometrical set can't hold the
  // result, and the set around it is taken instead, `position` gets the place of the refused set there.
  static HRESULT GetValidFatherToolForMainFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* context,
                                                  ZORICFS* cfs, ZORFmDesignMode mode,
                                                  ZORBaseUnknown* reference, const ZORFmResultType& type,
                                                  ZORISpecObject** tool, ZORBoolean& fromReference,
                                                  int& position);
  static HRESULT IsFatherAuthorizedForMainFuncSet(ZORBaseUnknown* element, const ZORUnicodeString& cfsType,
                                                  ZORBaseUnknown* tool, ZORFmResultType type,
                                                  ZORFmDesignMode mode, ZORBoolean& authorized);
  static HRESULT CreateOrRetrieveFatherMainFuncSet(ZORBaseUnknown* mainSet, ZORBaseUnknown* context,
                                                   ZORICFS* cfs, ZORFmDesignMode mode,
                                                   ZORBaseUnknown* reference,
                                                   const ZORFmCreationMode& creation, ZORISpecObject** father,
                                                   ZORFmResultType& type, ZORBoolean& created, int& position);
  static HRESULT InsertMainFuncSetAtValidPosition(ZORBaseUnknown* mainSet, ZORBaseUnknown* context,
                                                  ZORICFS* cfs, ZORFmDesignMode mode,
                                                  ZORBaseUnknown* reference,
                                                  const ZORFmCreationMode& creation);

 private:
  static HRESULT CreateAndLinkMainFuncSet(ZORBaseUnknown* context, ZORICFS* cfs, ZORFmDesignMode mode,
                                          ZORBaseUnknown* reference, const ZORFmCreationMode& creation,
                                          ZORISpecObject** mainSet);
  // Makes the main functional set that the combining shape asks for, at its place in the tree.
  static HRESULT InstanciateMainFuncSet(ZORBaseUnknown* context, ZORICFS* cfs, ZORFmDesignMode mode,
                                        ZORBaseUnknown* reference, const ZORFmCreationMode& creation,
                                        ZORISpecObject** mainSet);
  static HRESULT LinkMainFuncSetWithCFS(ZORBaseUnknown* mainSet, ZORICFS* cfs);
  static HRESULT DefineBagRepType(ZORBaseUnknown* mainSet, ZORBaseUnknown* cfs);
  static HRESULT CreateVisu(ZORBaseUnknown* context, ZORBaseUnknown* mainSet);

  // Finds the only tool right under the part that would accept the main functional set. Leaves out the tool
  // `excluded`; when `excluded` is null, leaves out the current tool instead. E_FAIL when there are several
  // such tools, or none.
  static HRESULT GetUniqueFatherValidTool(ZORBaseUnknown* element, ZORICFS* cfs, ZORIPrtPart* part,
                                          ZORISpecObject* excluded, const ZORFmResultType& type,
                                          ZORISpecObject** tool);
  // "None" in a name stands for main functional sets without result, and functional bodies of the old form.
  static HRESULT GetMainFuncSetNoneFather(ZORBaseUnknown* element, ZORBaseUnknown* context, ZORICFS* cfs,
                                          ZORFmDesignMode mode, ZORBaseUnknown* reference,
                                          ZORFmResultType type, ZORISpecObject** father, int& position);
  // `bodiesFirst`: the element is a functional body of the old form, which goes behind the other functional
  // bodies.
  static HRESULT GetMainFuncSetNonePosition(ZORBaseUnknown* element, ZORISpecObject* part,
                                            ZORBaseUnknown* reference, ZORBoolean bodiesFirst, int& position);
  static HRESULT GetMainFuncSetPositionInTree(ZORBaseUnknown* element, ZORBoolean& bodiesFirst);
  static HRESULT InsertMainFuncSetNoneAtValidPosition(ZORBaseUnknown* element, ZORBaseUnknown* context,
                                                      ZORFmDesignMode mode, ZORBaseUnknown* reference,
                                                      ZORFmResultType type, ZORBoolean bodiesFirst);
  static HRESULT InsertInPart(ZORBaseUnknown* mainSet, ZORISpecObject* part, ZORBaseUnknown* reference);
  static HRESULT InsertSolidInTool(ZORBaseUnknown* mainSet, ZORISpecObject* tool);
  static HRESULT InsertInTool(ZORIDescendants* tool, ZORBaseUnknown* reference, ZORBaseUnknown* child);
};

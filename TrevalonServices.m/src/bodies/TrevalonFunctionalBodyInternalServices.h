// Functional bodies and main functional sets, as the library itself makes, tests and places them. New ones
// come from the part's functional view; which body an element has, TrevalonFunctionalBodyServices tells.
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

  // Whether the element is a main functional set, or a functional body, of the result type.
  static HRESULT IsAMainFuncSet(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);
  // Solid, surfacic, without result or functional body; none for anything else.
  static HRESULT GetMainFuncSetResultType(ZORBaseUnknown* element, ZORFmResultType& type);

  // --- Functional bodies ---

  static HRESULT CreateFuncBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                ZORIFunctionalBody** body);
  static HRESULT InsertFuncBodyAtValidPosition(ZORBaseUnknown* body, ZORBaseUnknown* context,
                                               ZORFmDesignMode mode, ZORBaseUnknown* destination);
  // S_OK while the body has no combining shape yet.
  static HRESULT ValidFunctionalBody(ZORBaseUnknown* body);
  // Each combining shape of the element's body makes itself ready for what comes from the reference's.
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
  // path or nothing; positions count from 1, -1 means the end ---

  // The tool that can hold its result. S_FALSE without tool when the designer chose none and none will do.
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

  // The one tool of the part, but for the excluded one, that would accept the main functional set.
  static HRESULT GetUniqueFatherValidTool(ZORBaseUnknown* element, ZORICFS* cfs, ZORIPrtPart* part,
                                          ZORISpecObject* excluded, const ZORFmResultType& type,
                                          ZORISpecObject** tool);
  // "None" in a name stands for main functional sets without result, and functional bodies.
  static HRESULT GetMainFuncSetNoneFather(ZORBaseUnknown* element, ZORBaseUnknown* context, ZORICFS* cfs,
                                          ZORFmDesignMode mode, ZORBaseUnknown* reference,
                                          ZORFmResultType type, ZORISpecObject** father, int& position);
  // `bodiesFirst`: functional bodies stand together, before the part's main body.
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

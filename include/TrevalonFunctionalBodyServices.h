// Functional bodies: which one holds an element, which is current in the part, and the one that will receive
// a new element, made when there is none. A functional body is whatever answers ZORIFunctionalBody: the
// feature of that name, or a main functional set.
#pragma once

#include "ZORFMActionContext.h"
#include "ZORFmCreationMode.h"
#include "ZORFmDesignMode.h"
#include "ZORFmFuncElemType.h"
#include "ZORFmResultType.h"
#include "ZORIFmInit.h"
#include "ZORLists.h"
#include "ZORMbiPointedSpecType.h"

class ZORICFS;
class ZORIFunctionalBody;
using ZORIFunctionalBody_var = ZORHandle<ZORIFunctionalBody>;
class ZORIFunctionalSet;
class ZORIFunctionalSpecification;
using ZORIFunctionalSpecification_var = ZORHandle<ZORIFunctionalSpecification>;
class ZORIMechanicalTool;
class ZORIPrtPart;

class TrevalonFunctionalBodyServices {
 public:
  // --- The body that receives an element. `status`: bits of ZORFmFuncBodyStatus ---

  // Finds or makes the body that receives the source. The first case that applies decides:
  // - The destination (an element, tool or path) leads to a functional body. Then
  //   CreateOrRetrieveFunctionalBody0 decides whether this body is taken.
  // - The destination leads to a tool that can hold the result, `mode` allows new bodies, and `source` or
  //   `type` is given. Then a new body is made in this tool.
  // - The current body can receive the source, `status` lacks OnlyTarget, and `mode` isn't Create. Then the
  //   current body is taken.
  // - Otherwise a new body is made. If `mode` allows none, the answer is S_OK and null.
  // `catalog`, `type` and `clientId` tell which combining shape a new body gets; without `type`, the source
  // decides. When ValidTargetFuncBody fails for a body, this operation fails, too.
  static HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                                ZORBaseUnknown* source, unsigned int status,
                                                const ZORFmCreationMode& mode, ZORIFunctionalBody** body,
                                                ZORBoolean& created, ZORUnicodeString* catalog = nullptr,
                                                ZORUnicodeString* type = nullptr,
                                                ZORUnicodeString* clientId = nullptr,
                                                ZORFMActionContext action = ZORFMActionContext_Dressup);
  // Hands out the body `target` if ValidTargetFuncBody says that it can receive the source. If it can't, a
  // new body is made or, when `mode` allows none, the answer is S_OK and null. But this operation fails
  // instead if the versions of the combining shapes don't fit, or if `status` has neither
  // WithSameVersionLevel nor WithCompatibleVersionLevel. It also fails when ValidTargetFuncBody fails.
  // `targetSet`: the chosen set in the body, or null.
  static HRESULT CreateOrRetrieveFunctionalBody0(ZORBaseUnknown* context, ZORIFunctionalBody* target,
                                                 ZORBaseUnknown* source, unsigned int status,
                                                 const ZORFmCreationMode& mode, ZORIFunctionalBody** body,
                                                 ZORBoolean& created, ZORUnicodeString* catalog,
                                                 ZORUnicodeString* type, ZORUnicodeString* clientId,
                                                 ZORFMActionContext action, ZORIFunctionalSet* targetSet);
  // Tells by `valid` whether the target's body can receive the source. For some reasons against it, the
  // operation fails, as when the types of their combining shapes don't fit. A body without combining shape
  // gets one for the source.
  static HRESULT ValidTargetFuncBody(ZORBaseUnknown* target, ZORBaseUnknown* source, unsigned int status,
                                     ZORBoolean& valid, ZORFMActionContext action,
                                     ZORIFunctionalSet* targetSet);
  // Makes a body in the part of the context.
  static HRESULT CreateFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* source, unsigned int status,
                                      ZORIFunctionalBody** body, ZORUnicodeString* catalog,
                                      ZORUnicodeString* type, ZORUnicodeString* clientId,
                                      ZORBaseUnknown* destinationTool);
  // Prepares the combining shape for a specification that has got a new father in the body. `mode`: bits of
  // TrevalonPrepareFuncBody.
  static HRESULT PrepareFunctionalBodyForAppend(ZORIFunctionalSpecification* specification, ZORICFS* cfs,
                                                ZORIFunctionalBody* body,
                                                const ZORIFmInit::FMAggregation& aggregation,
                                                unsigned int mode, ZORIFunctionalBody* otherBody);

  // --- From an element to its body ---

  static HRESULT GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body);
  // The functional body around the element, or the element itself if it is one. E_FAIL unless this body is a
  // main functional set of the result type; with ZORFmResultType_Unchecked any functional body will do. If
  // the element is a solid body that a specification holds, the answer is the functional body that has its
  // result in this solid body; `type` doesn't matter then.
  static HRESULT GetMainFunctionalSet(ZORBaseUnknown* element, ZORISpecObject** mainSet,
                                      const ZORFmResultType& type);
  // What holds the functional elements of the body: its root functional set, or the body itself.
  static HRESULT RetrieveFuncBodyAggregator(ZORIFunctionalBody* body, ZORISpecObject** aggregator);
  static HRESULT IsInFunctionalBody(ZORBaseUnknown* element, ZORBoolean& answer);
  static HRESULT IsInAMainFuncSet(ZORBaseUnknown* element, ZORBoolean& answer);
  static HRESULT IsInAMainFuncSetWithResult(ZORBaseUnknown* element, ZORBoolean& answer);
  // Whether the element itself is a main functional set of the result type.
  static HRESULT IsAMainFuncSetWithResult(ZORBaseUnknown* element, ZORBoolean& answer,
                                          const ZORFmResultType& type);
  // Whether both elements belong to the same functional body. `firstBody` and `secondBody` get the body of
  // each element, if they aren't null.
  static HRESULT IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same,
                                      ZORIFunctionalBody** firstBody = nullptr,
                                      ZORIFunctionalBody** secondBody = nullptr);

  // --- Links that leave the body ---

  // Appends what the element points at outside of its functional body, but not the source of an import. Each
  // feature is listed once; a null list is made with the first one. `mode`: bits of ZORFmSpecLinkAnalyze.
  // `reference`: null, or an element of the same body.
  //
  // The optional lists tell more about each feature: the first attribute that points at it, the functional
  // body that the link leads to (null when it leads to none), and a status. The caller deletes the list of
  // bodies, which is made when null. These are the values in `statuses`:
  // 2: The feature lies outside of the body.
  // 3: The feature stands in an attribute that may point at other bodies. It can also lie inside of the body.
  //    Without `statuses`, links through such an attribute are left out.
  // 4: The support lies outside: the feature in whose result a BRep selects its cell.
  // 5: A feature that made this cell lies outside.
  //
  // BReps are only looked at if `mode` has CheckNecessaryFeatureForBRep. `breps` then gets those whose
  // support or makers lie outside, `brepIndexes` the position of the feature that each belongs to.
  //
  // `referenceBody` gets the functional body of the element. An element inside a template of a user-defined
  // feature has none: then `referenceBody` gets the set of templates.
  static HRESULT GetExternalFuncBodyPointedSpecs(
      ZORBaseUnknown* element, ZORBaseUnknown* reference, const ZORMbiPointedSpecType& pointedType,
      const ZORFmFuncElemType& type, ZORListValZORBaseUnknown_var*& pointed, const char* interfaceName,
      const unsigned int& mode, ZORListValZORUnicodeString* names = nullptr,
      ZORRawCollint* nameIndexes = nullptr, ZORListValZORBaseUnknown_var** bodies = nullptr,
      ZORRawCollint* statuses = nullptr, ZORBaseUnknown** referenceBody = nullptr,
      ZORListValZORBaseUnknown_var* breps = nullptr, ZORRawCollint* brepIndexes = nullptr);
  // Whether the specification declares that the attribute may point at other bodies.
  static HRESULT IsExternalFuncBodyAttrKey(ZORBaseUnknown* specification, ZORISpecAttrKey* key,
                                           ZORBoolean& answer);

  // --- The current body of a part ---

  static HRESULT GetCurrentFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body,
                                          ZORFmDesignMode mode);
  static HRESULT DefineCurrentFuncBody(ZORIFunctionalBody* body);
  static HRESULT IsCurrentFuncBody(ZORBaseUnknown* element, ZORBoolean& isCurrent);
  // Finds the current body and, when asked for, the tool of its result and its combining shape. E_FAIL when
  // one of them is missing, or when this tool is a geometrical set. If there is no current body, but a new
  // one can have its solid in the current tool, `tool` gets the current tool, and the answer is S_FALSE.
  static HRESULT GetFunctionalBodyFromCurTool(ZORIPrtPart* part, ZORIFunctionalBody** body,
                                              ZORIMechanicalTool** tool, ZORICFS** cfs);

  // --- What bodies hold. `status`: bits of ZORFmFuncBodyStatus ---

  // Tells what the element demands of a body that is to receive it, in bits of ZORFmFuncBodyStatus.
  static unsigned int GetFunctionalBodyStatus(ZORBaseUnknown* element);
  // With OnlyWithGlobalFeature, global specifications don't count, unless OnlyEmpty_FuncBody is set, too.
  static HRESULT IsEmptyFunctionalBody(ZORIFunctionalBody* body, unsigned int status, ZORBoolean& empty);
  // Whether the specification is the only one in the body (null: its own body). With OnlyWithGlobalFeature,
  // it is enough that at most one specification in the body isn't global.
  static HRESULT IsLastFuncSpecInFuncBody(const ZORIFunctionalSpecification_var& specification,
                                          const ZORIFunctionalBody_var& body, unsigned int status,
                                          ZORBoolean& last);
};

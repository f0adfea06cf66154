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

  // Finds the body that the destination (an element, a tool or a path) leads to, else the current one. When
  // neither fits, it makes a new body if `mode` allows that; catalog, type and client choose the combining
  // shape of the new body. The combining shape is then ready for the source. When none fits and none may be
  // made, the answer is S_OK and null. It is a failure when the destination has a body that doesn't fit,
  // unless `status` asks for a version and the version fits.
  static HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                                ZORBaseUnknown* source, unsigned int status,
                                                const ZORFmCreationMode& mode, ZORIFunctionalBody** body,
                                                ZORBoolean& created, ZORUnicodeString* catalog = nullptr,
                                                ZORUnicodeString* type = nullptr,
                                                ZORUnicodeString* clientId = nullptr,
                                                ZORFMActionContext action = ZORFMActionContext_Dressup);
  // The same for a given body, `target`, and for a set in it when one was chosen.
  static HRESULT CreateOrRetrieveFunctionalBody0(ZORBaseUnknown* context, ZORIFunctionalBody* target,
                                                 ZORBaseUnknown* source, unsigned int status,
                                                 const ZORFmCreationMode& mode, ZORIFunctionalBody** body,
                                                 ZORBoolean& created, ZORUnicodeString* catalog,
                                                 ZORUnicodeString* type, ZORUnicodeString* clientId,
                                                 ZORFMActionContext action, ZORIFunctionalSet* targetSet);
  // Whether the target's body can receive the source. A body without combining shape gets one for it.
  static HRESULT ValidTargetFuncBody(ZORBaseUnknown* target, ZORBaseUnknown* source, unsigned int status,
                                     ZORBoolean& valid, ZORFMActionContext action,
                                     ZORIFunctionalSet* targetSet);
  // Makes a body in the part of the context.
  static HRESULT CreateFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* source, unsigned int status,
                                      ZORIFunctionalBody** body, ZORUnicodeString* catalog,
                                      ZORUnicodeString* type, ZORUnicodeString* clientId,
                                      ZORBaseUnknown* destinationTool);
  // Prepares the combining shape for a specification that has joined the body. `mode`: bits of
  // TrevalonPrepareFuncBody.
  static HRESULT PrepareFunctionalBodyForAppend(ZORIFunctionalSpecification* specification, ZORICFS* cfs,
                                                ZORIFunctionalBody* body,
                                                const ZORIFmInit::FMAggregation& aggregation,
                                                unsigned int mode, ZORIFunctionalBody* otherBody);

  // --- From an element to its body ---

  static HRESULT GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body);
  // The functional body around the element, or the element itself if it is one. E_FAIL unless this body is a
  // main functional set of the result type; with ZORFmResultType_Unchecked any functional body will do. For a
  // tool that a specification holds, the functional body that has its result there, whatever its type.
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
  // The bodies are handed out when asked for.
  static HRESULT IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same,
                                      ZORIFunctionalBody** firstBody = nullptr,
                                      ZORIFunctionalBody** secondBody = nullptr);

  // --- Links that leave the body ---

  // Appends the features of other bodies that the element points at, each once; a null list is made with the
  // first one. `mode`: bits of ZORFmSpecLinkAnalyze. `reference`: null, or an element of the same body.
  //
  // The optional lists tell more about each feature: the first attribute that points at it, its body (in a
  // list that is made when null) and a status. 2: it lies in another body. 3: the attribute may leave the
  // body; without `statuses` such features are left out. 4 and 5: only the support or the makers of a BRep
  // lie in another body. `breps` gets these BReps, `brepIndexes` the position of the feature that each
  // belongs to.
  //
  // An element inside a template of a user-defined feature has no body: `referenceBody` is the set of
  // templates.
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
  // The current body and, when asked for, the tool of its result and its combining shape. Without a current
  // body, `tool` gets the current tool, with S_FALSE, if a new body can have its result there; else E_FAIL.
  static HRESULT GetFunctionalBodyFromCurTool(ZORIPrtPart* part, ZORIFunctionalBody** body,
                                              ZORIMechanicalTool** tool, ZORICFS** cfs);

  // --- What bodies hold. `status`: bits of ZORFmFuncBodyStatus ---

  // What the element asks of the body that receives it.
  static unsigned int GetFunctionalBodyStatus(ZORBaseUnknown* element);
  // With OnlyWithGlobalFeature, global specifications don't count, unless OnlyEmpty_FuncBody is set, too.
  static HRESULT IsEmptyFunctionalBody(ZORIFunctionalBody* body, unsigned int status, ZORBoolean& empty);
  // Whether the specification is the last one in the body (null: its own body). With OnlyWithGlobalFeature,
  // global specifications may be there besides.
  static HRESULT IsLastFuncSpecInFuncBody(const ZORIFunctionalSpecification_var& specification,
                                          const ZORIFunctionalBody_var& body, unsigned int status,
                                          ZORBoolean& last);
};

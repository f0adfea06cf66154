// Moves one functional element: finds out which body and father the target means, and carries out the moves
// that don't lead to another body.
#include "TrevalonChangePositionServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "HostFrame.h"
#include "NewFather.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using BasicMoves = TrevalonChangePositionBasicServices;
using Bodies = TrevalonFunctionalBodyServices;
using Errors = TrevalonErrorObjServices;

HRESULT RefuseMove(ZORBaseUnknown* element) {
  return ReturnNewError(&Errors::NewError_0020_ChangeFuncSetKO, element, " Change Position not Authorized ");
}
HRESULT RefuseMoveOfBody(ZORBaseUnknown* body) {
  const auto newError = [&](const char* file, int line, const char* text) {
    return Errors::NewError_0022_ChangeFuncBodyKO(file, line, body, text);
  };
  return ReturnNewError(newError, " Change Position not Authorized ");
}

bool IsAGeometricalSet(ZORBaseUnknown* object) {
  return Says(&TrevalonBasicServices::IsAGeometricalSetOrAnOrderedGeometricalSet, object);
}

// The place that the designer has chosen as target.
struct Target {
  ZORIFunctionalBody_var body;
  ZORISpecObject_var reference;  // the set, specification or tool aimed at; null: the body itself
  bool takesBodies = false;      // the target is a geometrical set outside of functional bodies

  HRESULT Read(ZORISpecObject* target, ZORBaseUnknown* element) {
    if (!target) return E_FAIL;
    body = target;
    if (body) return S_OK;
    const bool isFunctional = ZORIFunctionalSpecification_var(target) || ZORIFunctionalSet_var(target);
    const bool isGeometricalSet = !isFunctional && IsAGeometricalSet(target);
    if (isFunctional || isGeometricalSet) {
      reference = target;
      takesBodies = isGeometricalSet && !Says(&Bodies::IsInFunctionalBody, target);
      return takesBodies ? S_OK : Bodies::GetFunctionalBody(target, &body.Receive());
    }
    // An ordinary body means the functional body that has its result there. For any other target `body` stays
    // null, and the move is refused later.
    if (!Says(&TrevalonBasicServices::IsASolidBody, target)) return S_OK;
    ZORBoolean created = FALSE;
    const HRESULT found = Bodies::CreateOrRetrieveFunctionalBody(
        target, target, element,
        ZORFmFuncBodyStatus_OnlyTarget | ZORFmFuncBodyStatus_WithCompatibleVersionLevel,
        ZORFmCreationMode_Retrieve, &body.Receive(), created);
    if (body) reference = target;
    return found;
  }
};

bool IsWithoutResult(ZORBaseUnknown* body) { return IsAMainSet(body, ZORFmResultType_WithoutResult); }

// Checks that the target's body can take the element.
HRESULT CheckOtherBody(const ZORIFunctionalBody_var& body, const ZORIFunctionalBody_var& targetBody,
                       ZORBaseUnknown* element, ZORFMChangePositionInfos& infos) {
  // These two bodies were compared for another element before.
  if (body == infos.LeftBody.Get() && targetBody == infos.EnteredBody.Get()) return S_OK;
  // CheckNewFather looks for circles of import links later, for the exact place of the element. A search here
  // would go through the whole old body when a dress-up moves, and find imports that stay there.
  const unsigned int status =
      Without(Bodies::GetFunctionalBodyStatus(element), ZORFmFuncBodyStatus_DetectMMLCycle);
  ZORBoolean valid = FALSE;
  if (Failed(Bodies::ValidTargetFuncBody(targetBody, element, status, valid, ZORFMActionContext_Dressup,
                                         nullptr))) {
    return E_FAIL;
  }
  if (!valid) return RefuseMove(element);
  infos.LeftBody = body.Get();
  infos.EnteredBody = targetBody.Get();
  return S_OK;
}

// The set that holds the element; null when there is none. A set gives itself, and a main set with result
// gives its root set.
ZORIFunctionalSet_var SetAround(ZORBaseUnknown* element) {
  ZORIFunctionalSet_var set;
  TrevalonFunctionalSetServices::RetrieveFuncSetAggregator(element, &set.Receive());
  return set;
}

// Hands out the body or, for an element outside of functional bodies, its father.
HRESULT HandOutBody(const ZORIFunctionalBody_var& body, ZORISpecObject* element, ZORISpecObject** handedOut) {
  ZORISpecObject_var found = body ? ZORISpecObject_var(body) : FatherOf(element);
  return handedOut && found ? HandOut(found, handedOut) : S_OK;
}

}  // namespace

HRESULT TrevalonChangePositionServices::ChangePosition(ZORISpecObject* element, ZORISpecObject* target,
                                                       const ZORBoolean& sameBodyOnly,
                                                       ZORISpecObject** oldBody, ZORISpecObject** newBody,
                                                       ZORICFS** newCFS, ZORMbiPositionForInsertion position,
                                                       ZORFMChangePositionInfos& infos) {
  if (oldBody) *oldBody = nullptr;
  if (newBody) *newBody = nullptr;
  if (newCFS) *newCFS = nullptr;
  if (!element) return ArgumentError();
  if (element->IsEqual(target)) return S_FALSE;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const HRESULT moved = InHostFrame([&]() -> HRESULT {
    const ZORIFunctionalBody_var body = BodyOf(element);
    Target aimed;
    if (!body || Failed(aimed.Read(target, element))) return E_FAIL;

    HRESULT result = E_FAIL;
    if (aimed.body == body) {
      result = ChangePositionInTheFuncBody(body, element, aimed.body, aimed.reference, position, infos);
    } else if (aimed.takesBodies && body == element && IsWithoutResult(body)) {
      result = ChangePositionForMainFuncSetNone(body, target, aimed.reference, position, infos);
    } else if (!aimed.body || IsWithoutResult(body) || sameBodyOnly) {
      // Only a body without result is moved to a place outside of functional bodies. What lies in it can't
      // leave it.
      return RefuseMove(element);
    } else {
      result = CheckOtherBody(body, aimed.body, element, infos);
      if (Succeeded(result)) {
        result = ChangeFuncBody(body, element, aimed.body, aimed.reference, newCFS, position, infos);
      }
    }
    if (Failed(result)) return result;
    HandOutBody(body, element, oldBody);
    if (!sameBodyOnly) HandOutBody(aimed.body, target, newBody);
    return result;
  });
  // A move that failed without an error gets a general one.
  const bool isTold = Succeeded(moved) || ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, moved);
  return isTold ? moved : RefuseMove(element);
}

// Moves the element to another place in its functional body. Sets move by other rules than what lies in them.
HRESULT TrevalonChangePositionServices::ChangePositionInTheFuncBody(
    ZORIFunctionalBody* body, ZORISpecObject* element, ZORIFunctionalBody* targetBody,
    ZORISpecObject* reference, ZORMbiPositionForInsertion position, ZORFMChangePositionInfos& infos) {
  if (!body || !element || !targetBody) return ArgumentError();
  ZORISpecObject_var aimedAt(targetBody);
  if (reference && Failed(RetrieveValidFather(reference, targetBody, FM_ValidFather_OfTarget, position,
                                              &aimedAt.Receive()))) {
    return E_FAIL;
  }
  const ZORIFunctionalSet_var set = SetAround(element), targetSet = SetAround(aimedAt);
  if (set && targetSet) {
    // For an element that is a set, SetAround gives the element itself: sets are handled below.
    if (!(set == element)) {
      return set == targetSet
                 ? ChangePositionInTheFuncSet(set, element, reference, position, infos)
                 : ChangeFuncSetInSameFuncBody(set, element, targetSet, reference, position, infos);
    }
    if (set == targetSet) return RefuseMove(element);
    return ChangeFuncSetPositionInTheFuncBody(body, element, targetSet, reference, position, infos);
  }
  // Specifications that lie directly under their body, as in one of the old form, only change their order.
  if (set || (reference && targetSet) || !body->IsEqual(targetBody)) return E_FAIL;
  return BasicMoves::ChangePositionInSameFather(ZORISpecObject_var(body), element, reference, position);
}

HRESULT TrevalonChangePositionServices::ChangePositionInTheFuncSet(ZORIFunctionalSet* set,
                                                                   ZORISpecObject* element,
                                                                   ZORISpecObject* reference,
                                                                   ZORMbiPositionForInsertion position,
                                                                   ZORFMChangePositionInfos&) {
  const ZORISpecObject_var father(set);
  return father ? BasicMoves::ChangePositionInSameFather(father, element, reference, position) : E_FAIL;
}

// Moves an element that is no set itself to another set of the same functional body.
HRESULT TrevalonChangePositionServices::ChangeFuncSetInSameFuncBody(
    ZORIFunctionalSet* oldSet, ZORISpecObject* element, ZORIFunctionalSet* newSet, ZORISpecObject* reference,
    ZORMbiPositionForInsertion position, ZORFMChangePositionInfos& infos) {
  if (!oldSet || !element || !newSet) return ArgumentError();
  ZORBoolean authorized = FALSE;
  if (Failed(ChangePositionAuthorized(element, newSet, FALSE, authorized, infos))) return E_FAIL;
  return authorized ? MoveUnder(ZORISpecObject_var(newSet), element, reference, position)
                    : RefuseMove(element);
}

// Moves an element that is a set to another place in its functional body.
HRESULT TrevalonChangePositionServices::ChangeFuncSetPositionInTheFuncBody(
    ZORIFunctionalBody* body, ZORISpecObject* element, ZORIFunctionalSet* targetSet,
    ZORISpecObject* reference, ZORMbiPositionForInsertion position, ZORFMChangePositionInfos& infos) {
  if (!body || !element || !targetSet) return ArgumentError();
  ZORBoolean authorized = FALSE;
  if (Failed(ChangePositionAuthorized(element, targetSet, FALSE, authorized, infos))) return E_FAIL;
  if (!authorized) return RefuseMove(element);

  const ZORISpecObject_var father = FatherOf(element), newFather(targetSet);
  if (!father || !newFather) return E_FAIL;
  if (father == newFather) {
    return BasicMoves::ChangePositionInSameFather(father, element, reference, position);
  }
  // A set can't go into itself.
  ZORBoolean liesInside = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregatedBy(reference ? reference : newFather.Get(), element,
                                                   liesInside))) {
    return E_FAIL;
  }
  return liesInside ? RefuseMove(element) : MoveUnder(newFather, element, reference, position);
}

HRESULT TrevalonChangePositionServices::ChangePositionForMainFuncSetNone(ZORIFunctionalBody* body,
                                                                         ZORISpecObject* target,
                                                                         ZORISpecObject*,
                                                                         ZORMbiPositionForInsertion position,
                                                                         ZORFMChangePositionInfos& infos) {
  if (!body || !target) return ArgumentError();
  if (!IsAGeometricalSet(target)) return RefuseMoveOfBody(body);
  ZORBoolean authorized = FALSE;
  if (Failed(ChangePositionAuthorized(body, target, TRUE, authorized, infos))) return E_FAIL;
  return authorized ? MoveUnder(target, ZORISpecObject_var(body), nullptr, position) : RefuseMoveOfBody(body);
}

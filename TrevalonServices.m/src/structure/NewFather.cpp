/*
 * Checks whether a father may take an element, and moves the element only when he may: MoveUnder
 * looks up the present father, asks CheckNewFather and then leaves the move itself to
 * ChangePositionInOtherFather.
 */
#include "NewFather.h"

#include "Ancestors.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonPrepareFuncBody.h"

HRESULT CheckNewFather(ZORISpecObject* father, ZORISpecObject* element) {
  const auto refuse = [&](const char* why) -> HRESULT {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0033_ImpossibleInsertion, father, element, why);
  };
  if (!TrevalonBasicServices::IsInSameSpecContainer(father, element)) {
    return refuse(" Change Position not Authorized (Not Same Container)");
  }
  ZORBoolean authorized = FALSE;
  // A failed query isn't a refusal, so it returns E_FAIL without making error 0033.
  if (Failed(TrevalonChangePositionServices::IsAuthorizedFuncElemForAggreg(father, element, authorized))) {
    return E_FAIL;
  }
  return authorized ? S_OK
                    : refuse(" Change Position not Authorized (IsAuthorizedFuncElemForAggreg = FALSE)");
}

HRESULT MoveUnder(ZORISpecObject* newFather, ZORISpecObject* element, ZORISpecObject* reference,
                  ZORMbiPositionForInsertion position) {
  const ZORISpecObject_var oldFather = FatherOf(element);
  if (!oldFather || !newFather) return E_FAIL;
  const HRESULT checked = CheckNewFather(newFather, element);
  if (Failed(checked)) return checked;
  // The two null pointers stand for no selected list and no body. Without a body, the move is
  // treated as a change of father and not as a change of functional body.
  return TrevalonChangePositionBasicServices::ChangePositionInOtherFather(
      oldFather, element, newFather, reference, position, nullptr, nullptr, TrevalonPrepareFuncBody_Default);
}

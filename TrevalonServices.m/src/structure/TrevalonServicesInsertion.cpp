// Finds what receives a pasted element, and the feature that the designer works on after an insertion.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "PlaceInPart.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonServices.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"

namespace {

using Sets = TrevalonFunctionalSetServices;

// Finds the set that the target means. A set outside of the pasted element means itself. The pasted element,
// or a set inside it, means the set around the pasted element; without `strict`, a pasted set means itself.
// For any other target, S_OK and null.
HRESULT FindTargetSet(ZORBaseUnknown* target, ZORBaseUnknown* newElement, ZORBoolean strict,
                      ZORIFunctionalSet_var& set) {
  if (target->IsEqual(newElement)) return Sets::GetFatherFunctionalSet(target, &set.Receive(), strict);
  const ZORIFunctionalSet_var itself(target);
  if (!itself) return S_OK;
  ZORBoolean isInNewElement = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregatedBy(target, newElement, isInNewElement))) return E_FAIL;
  if (isInNewElement) return Sets::GetFatherFunctionalSet(newElement, &set.Receive(), strict);
  set = itself;
  return S_OK;
}

// What the designer works in: the current feature if it is a set, else the set around it or its main set. In
// a body of the old form, the current feature in any case. Null outside of functional bodies.
ZORBaseUnknown_var CurrentPlace(const ZORISpecObject_var& current) {
  if (ZORIFunctionalSet_var(current)) return current;
  if (const ZORIFunctionalSet_var set = AncestorOf<ZORIFunctionalSet>(current); set) return set;
  const ZORIFunctionalBody_var body = BodyOf(current);
  if (!body) return nullptr;
  return ZORIFunctionalSet_var(body) ? ZORBaseUnknown_var(body) : ZORBaseUnknown_var(current);
}

}  // namespace

// Finds the functional set that receives the pasted element, else finds or makes a functional body for it.
HRESULT TrevalonServices::CreateOrRetrieveValidRootFuncElem(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                                            ZORMbiPositionForInsertion position,
                                                            ZORBaseUnknown* newElement, unsigned int status,
                                                            const ZORFmCreationMode& mode,
                                                            ZORISpecObject** root, ZORBoolean& bodyCreated) {
  bodyCreated = FALSE;
  if (!source || !target || !newElement || !root) return ArgumentError();
  *root = nullptr;
  // When the target is the pasted element, a place inside it means this element. Any other place means the
  // set around the element.
  const ZORBoolean strict = position == ZORMbiPositionForInsertion_Inside ? FALSE : TRUE;
  ZORIFunctionalSet_var set;
  if (Failed(FindTargetSet(target, newElement, strict, set))) return E_FAIL;

  const ZORIFunctionalBody_var targetBody = set ? BodyOf(set) : nullptr;
  ZORBoolean isValid = FALSE;
  if (targetBody && Failed(TrevalonFunctionalBodyServices::ValidTargetFuncBody(
                        targetBody, newElement, status, isValid, ZORFMActionContext_Dressup, nullptr))) {
    return E_FAIL;
  }
  if (!isValid) {
    const bool isBeside =
        position != ZORMbiPositionForInsertion_Default && position != ZORMbiPositionForInsertion_Inside;
    if (ZORIBasicTool_var(target) && isBeside) return E_FAIL;  // a new body goes into a tool, not beside it
    ZORIFunctionalBody_var body;
    TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody(source, target, newElement, status, mode,
                                                                   &body.Receive(), bodyCreated);
    ZORISpecObject_var found(body);
    return found ? HandOut(found, root) : E_FAIL;
  }
  ZORIFunctionalSet_var above;  // the place after a set lies in the set around it
  if (position == ZORMbiPositionForInsertion_After) {
    Sets::GetFatherFunctionalSet(set, &above.Receive(), strict);
  }
  ZORISpecObject_var found(above ? above : set);
  return HandOut(found, root);
}

// Keeps the current feature if the element was inserted where the designer works, else gives the set or tool
// that took the element in.
HRESULT TrevalonServices::GetInWorkObjectAfterInsertion(ZORBaseUnknown* inserted, ZORISpecObject** inWork) {
  if (!inserted || !inWork) return ArgumentError();
  *inWork = nullptr;
  ZORISpecObject_var current;
  if (Failed(TrevalonBasicServices::GetCurrentFeature(inserted, &current.Receive()))) {
    return GetExternalTool(inserted, inWork);
  }
  if (!current) return E_FAIL;
  const ZORBaseUnknown_var currentPlace = CurrentPlace(current);
  if (!currentPlace) return GetExternalTool(inserted, inWork);
  ZORBoolean isInside = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregatedBy(inserted, currentPlace, isInside))) return E_FAIL;
  if (isInside) return HandOut(current, inWork);

  ZORISpecObject_var set(AncestorOf<ZORIFunctionalSet>(inserted));
  if (!set) return GetExternalTool(inserted, inWork);
  if (IsARootSet(set)) set = MainSetOf(set);
  return set ? HandOut(set, inWork) : E_FAIL;
}

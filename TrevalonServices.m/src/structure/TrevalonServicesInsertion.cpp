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

// Finds the set that is meant as target for a copy of `original`. If the target is a set outside of
// `original`, this set itself is meant. If the target is `original` or a set in it, the set around `original`
// is meant; without `strict`, `original` itself if it is a set. For any other target, S_OK and null.
HRESULT FindTargetSet(ZORBaseUnknown* target, ZORBaseUnknown* original, ZORBoolean strict,
                      ZORIFunctionalSet_var& set) {
  if (target->IsEqual(original)) return Sets::GetFatherFunctionalSet(target, &set.Receive(), strict);
  const ZORIFunctionalSet_var itself(target);
  if (!itself) return S_OK;
  ZORBoolean isInOriginal = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregatedBy(target, original, isInOriginal))) return E_FAIL;
  if (isInOriginal) return Sets::GetFatherFunctionalSet(original, &set.Receive(), strict);
  set = itself;
  return S_OK;
}

// What the designer works in: the current feature if it is a set, else the set around it or its main set.
// Where there is no such set, as in a body of the old form, the current feature itself. Null outside of
// functional bodies.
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
                                                            ZORBaseUnknown* original, unsigned int status,
                                                            const ZORFmCreationMode& mode,
                                                            ZORISpecObject** root, ZORBoolean& bodyCreated) {
  bodyCreated = FALSE;
  if (!source || !target || !original || !root) return ArgumentError();
  *root = nullptr;
  // A set receives its own copy only when the place is inside the target.
  const ZORBoolean strict = position == ZORMbiPositionForInsertion_Inside ? FALSE : TRUE;
  ZORIFunctionalSet_var set;
  if (Failed(FindTargetSet(target, original, strict, set))) return E_FAIL;

  const ZORIFunctionalBody_var targetBody = set ? BodyOf(set) : nullptr;
  ZORBoolean isValid = FALSE;
  if (targetBody && Failed(TrevalonFunctionalBodyServices::ValidTargetFuncBody(
                        targetBody, original, status, isValid, ZORFMActionContext_Dressup, nullptr))) {
    return E_FAIL;
  }
  if (!isValid) {
    const bool isBeside =
        position != ZORMbiPositionForInsertion_Default && position != ZORMbiPositionForInsertion_Inside;
    if (ZORIBasicTool_var(target) && isBeside) return E_FAIL;  // a new body goes into a tool, not beside it
    ZORIFunctionalBody_var body;
    TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody(source, target, original, status, mode,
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

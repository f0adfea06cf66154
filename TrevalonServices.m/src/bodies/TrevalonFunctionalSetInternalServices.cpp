/*
 * Recognises functional sets and makes new ones. A new set passes through fixed steps: it is made
 * as a feature, ordered like its father, put into the tree, announced for display and, on request,
 * made current. The first step that fails ends the creation, and the set is kept only after the
 * last one. The father decides both the ordering and the way of insertion, while the reference
 * only gives the position.
 */
#include "TrevalonFunctionalSetInternalServices.h"

#include "ArgumentError.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "PlaceInPart.h"
#include "ResultKinds.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"

namespace {

using InternalBodies = TrevalonFunctionalBodyInternalServices;

bool IsASet(ZORBaseUnknown* element) {
  return Says(&TrevalonFunctionalSetInternalServices::IsAFunctionalSet, element, ZORFmResultType_Any);
}

// Finds the kind of tool that tells whether the father's children are ordered. For a functional body, this is
// the kind of the tool that holds its result. In a body without result, or of the old form, children aren't
// ordered. Any other functional set is a tool itself.
HRESULT ToolTypeOf(ZORBaseUnknown* father, ZORMbiToolType& type) {
  // The body test has to come first: a main functional set is a body and a functional set at once,
  // and its kind must come from the tool that holds its result.
  if (!ZORIFunctionalBody_var(father)) {
    return ZORIFunctionalSet_var(father) ? TrevalonBasicServices::GetToolType(father, type) : E_FAIL;
  }
  ZORFmResultType resultType = ZORFmResultType_None;
  if (Failed(TrevalonFunctionalResultServices::GetResultType(father, resultType, ""))) return E_FAIL;
  switch (resultType) {
    case ZORFmResultType_WithoutResult:
    case ZORFmResultType_FunctionalBody:
      type = ZORMbiToolType_GeometricalSet;
      return S_OK;
    case ZORFmResultType_Solid:
    case ZORFmResultType_Surfacic:
      return TrevalonFunctionalResultServices::GetFuncResultFatherToolType(father, type);
    default:
      return E_FAIL;
  }
}

// Makes the set an ordered one if its father is ordered.
HRESULT OrderLikeFather(ZORBaseUnknown* set, ZORBaseUnknown* father) {
  ZORMbiToolType type = ZORMbiToolType_None;
  if (Failed(ToolTypeOf(father, type))) return E_FAIL;
  switch (type) {
    case ZORMbiToolType_GeometricalSet:
    case ZORMbiToolType_MechanicalTool:
      return S_OK;
    case ZORMbiToolType_OrderedGeometricalSet:
    case ZORMbiToolType_HybridBody:
      return TrevalonBasicServices::ForceOrderedGeometricalSet(set);
    // A kind outside the four above, None included, stops the creation before the set is inserted.
    default:
      return E_FAIL;
  }
}

HRESULT InsertSet(const ZORISpecObject_var& set, ZORBaseUnknown* father, ZORBaseUnknown* reference) {
  const bool isInMainSet = IsAMainSet(father, ZORFmResultType_WithResult);
  // The main functional set holds its root set in an attribute of its own, not among its ordered children.
  if (isInMainSet && IsARootSet(set)) {
    return InternalBodies::SetRootFunctionalSet(father, set);
  }
  const ZORIDescendants_var children(father);
  if (!children || (!isInMainSet && !IsASet(father))) return E_FAIL;
  // The father isn't among its own children, so this case must be settled before the position is
  // looked up.
  if (reference->IsEqual(father)) return TrevalonBasicServices::AppendChild(father, set);
  // Positions count from 1, and a lower number means that the reference is no direct child of the
  // father. With five children, a reference at 2 puts the set at 3, and a reference at 5 has it
  // appended.
  const int position = children->GetPosition(ZORISpecObject_var(reference));
  if (position < 1) return E_FAIL;
  return position == children->GetNumberOfChildren()
             ? TrevalonBasicServices::AppendChild(father, set)
             : TrevalonBasicServices::AddChildAtPosition(father, set, position + 1);
}

}  // namespace

HRESULT TrevalonFunctionalSetInternalServices::IsAFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer,
                                                                const ZORFmResultType& type) {
  answer = FALSE;
  if (!object) return ArgumentError();
  static const ResultKinds kinds{{"FunctionalSet", {ZORFmResultType_Any, ZORFmResultType_WithoutResult}},
                                 {"RootFunctionalSet", {ZORFmResultType_RootSet}}};
  return kinds.Test(object, type, answer);
}

HRESULT TrevalonFunctionalSetInternalServices::CreateFunctionalSet(
    ZORBaseUnknown* father, ZORBaseUnknown* reference, ZORUnicodeString* catalog, ZORUnicodeString* type,
    ZORUnicodeString* clientId, ZORIFunctionalSet** set, const ZORBoolean& makeCurrent) {
  // Catalog and type count only as a pair. If just one of them is given, it is ignored, and so is
  // the client id.
  const bool isTypeGiven = catalog && type;
  if (!father || !reference || !set || (isTypeGiven && !clientId)) return ArgumentError();
  *set = nullptr;
  MadeFeature made(isTypeGiven ? NewFeature(father, *catalog, *type, *clientId)
                               : NewFeature(father, "TrevalonFeatures.feat", "FunctionalSet", ""));
  // A client's own type must answer to ZORIFunctionalSet as well, or the creation fails here.
  ZORIFunctionalSet_var found(made.Get());
  if (!found || Failed(OrderLikeFather(found, father)) || Failed(InsertSet(made.Get(), father, reference)) ||
      Failed(TrevalonBaseUIServices::SendNotificationToCreate3DVisu(reference)) ||
      (makeCurrent && Failed(TrevalonBasicServices::SetCurrentFeature(found, father)))) {
    return E_FAIL;
  }
  // Must stay behind the last step that can fail, so that a failed creation leaves with the
  // feature not kept.
  made.Keep();
  return HandOut(found, set);
}

#include "ZOREDescendantsFMAdpt.h"

#include <algorithm>
#include <string>

#include "Ancestors.h"
#include "Answers.h"
#include "Features.h"
#include "HostFrame.h"
#include "KeptPlace.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "ZORError.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORICst.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORKeySetMechMod.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrorServices.h"

namespace {

using Moves = TrevalonChangePositionBasicServices;

// Normally a refused child just stays where it is. A debug switch makes each refusal raise an error.
bool RaisesRefusals() { return TrevalonDynamicFlagsServices::CheckAggregationForDebug(); }

void RaiseRefusal(ZORBaseUnknown* father, const ZORISpecObject_var& child, const std::string& why) {
  if (!RaisesRefusals()) return;
  ZORError::Throw(
      TrevalonErrorObjServices::NewError_0038_ImpossibleAggregation(__FILE__, __LINE__, father, child, why),
      __FILE__, __LINE__);
}

void RaiseIfFailed(HRESULT result, const std::string& operation) {
  if (Succeeded(result) || !RaisesRefusals()) return;
  ZORError::Throw(TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, operation + " KO"),
                  __FILE__, __LINE__);
}

}  // namespace

// --- Changes ---

// Leaves the operation to another feature if the child belongs there, as GetWorkObject tells. False when the
// child belongs under this feature.
template <class Operation>
bool ZOREDescendantsFMAdpt::SendOn(const ZORISpecObject_var& child, Operation&& operation) {
  const ZORISpecObject_var holder = GetWorkObject(child);
  const ZORIDescendants_var descendants(holder);
  if (!descendants || holder->IsEqual(this)) return false;
  operation(*descendants);
  return true;
}

// Makes the change in the list of children, if the child is authorized here.
template <class Change>
void ZOREDescendantsFMAdpt::ChangeList(const char* operation, const ZORISpecObject_var& child,
                                       Change&& change) {
  const ZORISpecAttrAccess_var access(this);
  const ZORISpecAttrKey_var key = GetAggregationListKey();
  if (!access || !key || !child) return RaiseIfFailed(E_FAIL, operation);

  ZORBoolean authorized = FALSE;
  if (Failed(IsAuthorized(child, authorized))) {
    return RaiseRefusal(this, child, std::string(operation) + " KO : IsAuthorized retur E_FAIL");
  }
  if (!authorized) {
    return RaiseRefusal(this, child, std::string(operation) + " KO : Not authorized Element");
  }
  RaiseIfFailed(change(*access, key), operation);
}

// Puts a new child at this position. The `operation` is only named in errors.
void ZOREDescendantsFMAdpt::TakeIn(const char* operation, const ZORISpecObject_var& child, int position) {
  // Shapes that come from another functional body need a whole move, which also connects them here.
  if (ComesFromOtherBody(child)) return RaiseIfFailed(MoveOver(child, position), operation);
  // The kind must be read while the child still lies in its old place.
  const ZORIFmInit::FMAggregation kind = AppendTypeOf(child);
  const ZORISpecObject_var oldFather = child ? FatherOf(child) : nullptr;
  const KeptPlace oldPlace(child);
  ChangeList(operation, child, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey* key) {
    const HRESULT inserted = access.InsertSpecObject(key, child, position);
    if (Failed(inserted)) return inserted;
    // Updates the ghost marks of the sets that the child has left. The sets that hold it now get theirs in
    // AppendCompleted.
    if (oldFather && !oldFather->IsEqual(this) &&
        Failed(TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(
            oldFather, child, ZORIFmInit::FMAggregation_RemoveOtherFather))) {
      ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);  // the child is taken in all the same
    }
    const HRESULT completed = AppendCompleted(child, kind);
    return Failed(completed) ? oldPlace.TakeBack(completed) : completed;
  });
}

// Whether the child brings its shapes from another functional body to this one.
bool ZOREDescendantsFMAdpt::ComesFromOtherBody(const ZORISpecObject_var& child) {
  const bool hasShapes = ZORIFunctionalSpecification_var(child) ||
                         (ZORIFunctionalSet_var(child) && !ZORIFunctionalBody_var(child));
  const bool holdsSuch = ZORIFunctionalSet_var(this) || ZORIFunctionalBody_var(this);
  const ZORIFunctionalBody_var oldBody =
      hasShapes && holdsSuch ? AncestorOf<ZORIFunctionalBody>(child) : nullptr;
  return oldBody && !(oldBody == BodyOf(this));
}

HRESULT ZOREDescendantsFMAdpt::MoveOver(const ZORISpecObject_var& child, int position) {
  ZORFMChangePositionInfos infos;
  infos.StopAtFirstInvalidElement();
  const HRESULT moved =
      TrevalonChangePositionServices::ChangePosition(child, ZORISpecObject_var(this), FALSE, nullptr, nullptr,
                                                     nullptr, ZORMbiPositionForInsertion_Inside, infos);
  if (Failed(moved)) return moved;
  // The child is in its new body already, so that a failure to put it into its place doesn't matter.
  InHostFrame([&] {
    ChangePosition(child, position);
    return S_OK;
  });
  return moved;
}

void ZOREDescendantsFMAdpt::Append(const ZORISpecObject_var& child) {
  if (SendOn(child, [&](ZORIDescendants& holder) { holder.Append(child); })) return;
  TakeIn("Append", child, GetNumberOfChildren() + 1);
}

void ZOREDescendantsFMAdpt::Prepend(const ZORISpecObject_var& child) {
  if (SendOn(child, [&](ZORIDescendants& holder) { holder.Prepend(child); })) return;
  TakeIn("Prepend", child, 1);
}

void ZOREDescendantsFMAdpt::AddChild(const ZORISpecObject_var& child, int position) {
  if (position == 0) return;
  if (position == 1) return Prepend(child);
  if (SendOn(child, [&](ZORIDescendants& holder) { holder.AddChild(child, position); })) return;
  TakeIn("AddChild", child, position);
}

void ZOREDescendantsFMAdpt::ChangePosition(const ZORISpecObject_var& child, int position) {
  if (SendOn(child, [&](ZORIDescendants& holder) { holder.ChangePosition(child, position); })) return;
  ChangeList("ChangePosition", child, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey* key) {
    const int place = std::clamp(position, 1, std::max(1, access.GetListSize(key)));
    if (GetPosition(child) == place) return S_OK;
    const KeptPlace oldPlace(child);
    const HRESULT moved = access.MoveSpecObject(key, child, place);
    const HRESULT completed = Failed(moved) ? moved : ModifyCompleted(child);
    return Failed(completed) ? oldPlace.TakeBack(completed) : completed;
  });
}

void ZOREDescendantsFMAdpt::RemoveChild(const ZORISpecObject_var& child) {
  if (SendOn(child, [&](ZORIDescendants& holder) { holder.RemoveChild(child); })) return;
  const ZORISpecObject_var father = child ? FatherOf(child) : nullptr;
  const ZORISpecObject_var feature(this);
  if (!father || !feature || !father->IsEqual(feature)) return RaiseIfFailed(E_FAIL, "RemoveChild");
  // The child's sub results may lie elsewhere, and would show nothing without it.
  Features partialResults;
  TrevalonCCPServices::AppendFunctionalSubResults(child, partialResults);
  TrevalonBasicServices::RemoveFeatures(partialResults);
  feature->Remove(child, 0);
  RaiseIfFailed(RemoveCompleted(child), "RemoveChild");
}

// --- Completion of changes ---

ZORIFmInit::FMAggregation ZOREDescendantsFMAdpt::AppendTypeOf(const ZORISpecObject_var& child) {
  const ZORIFmInit::FMAggregation kind = GetAppendType();
  const ZORIFunctionalBody_var body = AncestorOf<ZORIFunctionalBody>(child);
  // A child that stays in its functional body isn't new there.
  const bool staysInBody = kind == ZORIFmInit::FMAggregation_Append && body && body == BodyOf(this);
  return staysInBody ? ZORIFmInit::FMAggregation_AppendOtherFather : kind;
}

HRESULT ZOREDescendantsFMAdpt::AppendCompleted(const ZORISpecObject_var& child,
                                               const ZORIFmInit::FMAggregation& kind) {
  const HRESULT completed = Moves::AppendSpecCompleted(this, child, GetAutoNameFather(), nullptr, kind,
                                                       nullptr, TrevalonPrepareFuncBody_Default, nullptr);
  return Failed(completed) ? completed : Finish(child, FMDescendants_Mode_Insertion);
}

HRESULT ZOREDescendantsFMAdpt::ModifyCompleted(const ZORISpecObject_var& child) {
  const HRESULT completed = Moves::ModifySpecCompleted(this, child, ZORIFmInit::FMAggregation_Modify);
  return Failed(completed) ? completed : Finish(child, FMDescendants_Mode_ChangePosition);
}

HRESULT ZOREDescendantsFMAdpt::RemoveCompleted(const ZORISpecObject_var& child) {
  if (Failed(Finish(child, FMDescendants_Mode_Removal))) return E_FAIL;
  return Moves::RemoveSpecCompleted(this, child, GetRemoveType(), nullptr);
}

HRESULT ZOREDescendantsFMAdpt::Finish(const ZORISpecObject_var& child, FMDescendants_Mode mode) {
  const HRESULT finished = FinalTreatment(child, mode);
  return finished == E_NOTIMPL ? S_OK : finished;
}

// --- Reading ---

int ZOREDescendantsFMAdpt::GetPosition(const ZORISpecObject_var& child) {
  const ZORISpecAttrAccess_var access(this);
  const ZORISpecAttrKey_var key = GetAggregationListKey();
  return access && key && child ? access->LocateSpecObject(key, child) : 0;
}

ZORISpecObject_var ZOREDescendantsFMAdpt::GetChildAtPosition(int position) {
  const ZORISpecAttrAccess_var access(this);
  const ZORISpecAttrKey_var key = GetAggregationListKey();
  ZORISpecObject_var child;
  if (access && key && position >= 1) access->GetSpecObject(key, position, child.Receive());
  return child;
}

int ZOREDescendantsFMAdpt::GetNumberOfChildren() {
  const ZORISpecAttrAccess_var access(this);
  const ZORISpecAttrKey_var key = GetAggregationListKey();
  return access && key ? access->GetListSize(key) : 0;
}

void ZOREDescendantsFMAdpt::GetDirectChildren(const char* interfaceName,
                                              ZORListValZORISpecObject_var& children) {
  GetDirectChildren0(interfaceName, GetAggregationListKey(), children);
  GetDirectChildren0(interfaceName, GetComponentListKey(), children);
}

void ZOREDescendantsFMAdpt::GetDirectChildren0(const char* interfaceName, const ZORISpecAttrKey_var& key,
                                               ZORListValZORISpecObject_var& children) {
  const ZORISpecAttrAccess_var access(this);
  if (!access || !key) return;
  OwnedList<ZORListValZORBaseUnknown_var> found;
  access->GetListSpecObject(key, interfaceName, found.Receive());
  for (const ZORISpecObject_var child : found) {
    if (child) children.Append(child);
  }
}

void ZOREDescendantsFMAdpt::GetAllChildren(const char* interfaceName,
                                           ZORListValZORISpecObject_var& children) {
  const IID* const iid = interfaceName ? TrevalonBasicServices::GetIIDFromClassId(interfaceName) : nullptr;
  const ZORISpecObject_var feature(this);
  if (!iid || !feature) return;
  ZORListValZORISpecObject_var components;
  feature->ListComponents(components);
  for (const ZORISpecObject_var& component : components) {
    const ZORIDescendants_var descendants(component);
    if (!descendants) continue;  // only components that can have children are listed
    descendants->GetAllChildren(interfaceName, children);
    if (Answers(component, *iid)) children.Append(component);
  }
}

// --- What derived classes change ---

ZORISpecObject_var ZOREDescendantsFMAdpt::GetWorkObject(const ZORISpecObject_var& child) {
  // A constraint doesn't belong among functional elements: it goes to another feature, if a derived class
  // tells one. Everything else stays here.
  return ZORICst_var(child) ? GetToolForInsertion(child) : nullptr;
}

ZORISpecObject_var ZOREDescendantsFMAdpt::GetToolForInsertion(const ZORISpecObject_var&) { return nullptr; }

ZORISpecObject_var ZOREDescendantsFMAdpt::GetAutoNameFather() {
  ZORISpecObject_var father;
  TrevalonAliasBasicServices::GetAutoNameFather(this, &father.Receive());
  return father;
}

ZORISpecObject_var ZOREDescendantsFMAdpt::GetConnectorFatherEvt() { return this; }

ZORISpecAttrKey_var ZOREDescendantsFMAdpt::GetAggregationListKey() {
  const ZORISpecAttrAccess_var access(this);
  return access ? ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(access) : nullptr;
}

ZORISpecAttrKey_var ZOREDescendantsFMAdpt::GetComponentListKey() {
  return KeyNamed(ZORISpecAttrAccess_var(this), ZORMbiAttribute_Components);
}

HRESULT ZOREDescendantsFMAdpt::IsAuthorized(const ZORISpecObject_var& child, ZORBoolean& authorized) {
  return TrevalonChangePositionServices::IsAuthorizedFuncElemForAggreg(this, child, authorized);
}

HRESULT ZOREDescendantsFMAdpt::FinalTreatment(const ZORISpecObject_var&, FMDescendants_Mode) {
  return E_NOTIMPL;
}

ZORIFmInit::FMAggregation ZOREDescendantsFMAdpt::GetAppendType() { return ZORIFmInit::FMAggregation_Append; }

ZORIFmInit::FMAggregation ZOREDescendantsFMAdpt::GetRemoveType() { return ZORIFmInit::FMAggregation_Remove; }

ZORISpecObject_var ZOREDescendantsFMAdpt::GetResultTool() {
  ZORISpecObject_var tool;
  ZORBoolean created = FALSE;
  TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
      this, &tool.Receive(), ZORFmCreationMode_RetrieveOrCreate, created, "", nullptr);
  return tool;
}

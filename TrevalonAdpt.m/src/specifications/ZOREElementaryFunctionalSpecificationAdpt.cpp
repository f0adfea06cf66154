#include "ZOREElementaryFunctionalSpecificationAdpt.h"

#include <algorithm>

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "Features.h"
#include "IsPicked.h"
#include "IsUnder.h"
#include "KeepWhere.h"
#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "TrevalonBRepServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIContribution.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORIUDFFunctionalSpecification.h"

class ZORIFunctionalDressupSpecification;

using Elementary = TrevalonEFSInternalServices;

namespace {

// Lists the specifications that move together with `specification`: the selected ones, the instance of a
// template around `specification`, and those directly in a listed instance.
Features ListMovingSpecifications(ZORBaseUnknown* specification, const ZORFMChangePositionInfos& infos) {
  Features selected;
  for (const ZORBaseUnknown_WR& element : infos.SelectedSpecs) selected.Append(element);
  if (const auto around = AncestorOf<ZORIUDFFunctionalSpecification>(specification)) selected.Append(around);
  Features moving = selected;
  for (const ZORBaseUnknown_var& each : selected) {
    OwnedList<Features> inside;
    ListSpecificationsInInstance(each, inside);
    moving.Append(*inside);
  }
  return moving;
}

// Whether the selection means all edges where two groups of features meet, and all these features move, too.
// Such a selection has no label. A label is the name of a picked face, edge or vertex; it also tells the
// results on which the selection lies.
bool LiesBetweenMoving(const ZORBaseUnknown_var& edge, const Features& moving) {
  const auto moves = [&](int group) {
    ZORListValZORISpecObject_var blocks;
    TrevalonBRepServices::GetEdgesAllInit(edge, group, blocks);
    return blocks.Size() && std::ranges::all_of(blocks, [&](const ZORISpecObject_var& block) {
             return std::ranges::any_of(moving, [&](const auto& each) { return IsOrLiesIn(block, each); });
           });
  };
  return moves(1) && moves(2) && !IsPicked(edge);
}

// Lists those of the moving specifications that make the edges.
Features ListMakers(const Features& edges, const Features& moving) {
  Features supports, makers;
  for (const ZORIMfBRep_var edge : edges) {
    if (edge) edge->GetSupportFeatures(supports);
  }
  for (const ZORBaseUnknown_var& each : supports) {
    const ZORBaseUnknown_var maker = AncestorOf<ZORIFunctionalSpecification>(each);
    if (maker && moving.Locate(maker) && !makers.Locate(maker)) makers.Append(maker);
  }
  return makers;
}

// Whether the edges lie on results of these specifications.
bool StandOn(const Features& edges, const Features& specifications) {
  ZORRawCollint edgePositions, specificationPositions;
  ZORListValZORUnicodeString operands;
  Features results;
  return Succeeded(TrevalonBRepServices::RetrieveListOfFRTCSupportInLabel(
      edges, specifications, edgePositions, specificationPositions, operands, results));
}

}  // namespace

// --- Operand and result ---

HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetBucketName(ZORUnicodeString& name) const {
  return Elementary::GetElementaryFuncSpecOperandName(GetImpl(), name);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::SetBucketName(const ZORUnicodeString& name) {
  return Elementary::SetElementaryFuncSpecOperandName(this, name);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetFRTC(ZORISpecObject** frtc) const {
  return Elementary::GetElementaryFuncSpecFRTC(GetImpl(), frtc);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetFunctionalSpecification(
    ZORIFunctionalSpecification** specification) const {
  if (!specification) return ArgumentError();
  return TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(GetImpl(), specification);
}

HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetContribution(ZORIContribution** contribution) const {
  if (!contribution) return ArgumentError();
  *contribution = nullptr;
  ZORUnicodeString operand;
  ZORISpecObject_var feature;
  if (Failed(GetBucketName(operand)) ||
      Failed(TrevalonContributionServices::GetContribution(GetImpl(), operand, &feature.Receive()))) {
    return E_FAIL;
  }
  ZORIContribution_var found(feature);
  return found ? HandOut(found, contribution) : E_FAIL;
}

// --- Input context ---

// The input context is the feature whose solid the elementary specification starts from.
HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetInputContextAttrKey(ZORISpecAttrKey** key) const {
  return Elementary::GetElementaryFuncSpecInputContextAttrKey(GetImpl(), key);
}

HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetInputContext(ZORISpecObject** context) const {
  if (!context) return ArgumentError();
  *context = nullptr;
  const ZORISpecAttrAccess_var access(GetImpl());
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetInputContextAttrKey(&key.Receive())) || !key) return E_FAIL;
  access->GetSpecObject(key, 0, *context);
  return *context ? S_OK : E_FAIL;
}

HRESULT ZOREElementaryFunctionalSpecificationAdpt::SetInputContext(ZORISpecObject* context,
                                                                   ZORISpecAttrKey* key) {
  return Elementary::SetElementaryFuncSpecInputContextAttribute(this, context, key);
}

HRESULT ZOREElementaryFunctionalSpecificationAdpt::UnsetInputContextAttribute() {
  const ZORISpecAttrAccess_var access(this);
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetInputContextAttrKey(&key.Receive())) || !key) return E_FAIL;
  return access->UnsetValue(key);
}

// Makes the selection lie on the solid that the elementary specification starts from.
HRESULT ZOREElementaryFunctionalSpecificationAdpt::SwapBRepSupportOnElementaryFuncSpecInputContext(
    ZORIMfBRep* brep) {
  if (!brep) return ArgumentError();
  ZORISpecAttrKey_var key;
  if (Failed(GetInputContextAttrKey(&key.Receive())) || !key) return E_FAIL;
  return TrevalonBRepServices::SetBRepSupport(brep, this, key);
}

// --- Input handle, BReps, father context ---

HRESULT ZOREElementaryFunctionalSpecificationAdpt::LinkToInputHandle(ZORIFmInputHandle* handle) {
  return Elementary::LinkEFSToInputHandle(this, handle);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::UnlinkToInputHandle(ZORIFmInputHandle* handle) {
  return Elementary::UnlinkEFSToInputHandle(this, handle);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetInputHandle(ZORIFmInputHandle** handle) const {
  return Elementary::GetEFSInputHandle(GetImpl(), handle);
}

HRESULT ZOREElementaryFunctionalSpecificationAdpt::LinkInputBrep(ZORIMfBRep* brep) {
  return Elementary::LinkEFSInputBrep(this, brep);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::UnlinkInputBrep(ZORIMfBRep* brep) {
  return brep ? Elementary::UnlinkEFSInputBrep(this, brep) : ArgumentError();
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::UnlinkAllInputBreps() {
  return Elementary::UnlinkEFSInputBrep(this, nullptr);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetListOfInputBrep(
    ZORListValZORBaseUnknown_var*& breps) const {
  return Elementary::GetEFSListOfInputBreps(GetImpl(), breps);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::SetListOfBRepsToOperate(
    ZORListValZORBaseUnknown_var* breps) {
  return Elementary::SetEFSListOfBRepsToOperate(this, breps);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetListOfBRepsToOperate(
    ZORListValZORBaseUnknown_var*& breps) const {
  return Elementary::GetEFSListOfBRepsToOperate(GetImpl(), breps);
}

// The father context is the specification that this elementary one was made for. In an import, it is the
// import or one of its pieces.
HRESULT ZOREElementaryFunctionalSpecificationAdpt::SetFunctionalFatherContext(ZORISpecObject* context) {
  return Elementary::SetEFSFunctionalFatherContext(this, context);
}
HRESULT ZOREElementaryFunctionalSpecificationAdpt::GetFunctionalFatherContext(
    ZORISpecObject** context) const {
  return Elementary::GetEFSFunctionalFatherContext(GetImpl(), context);
}

// --- What may be done with the specification ---

HRESULT ZOREElementaryFunctionalSpecificationAdpt::IsAMultiOperandsEFS(ZORBoolean& answer) const {
  // Only elementary imports have several operands.
  ZORBoolean isEFS = FALSE;
  return Elementary::IsAElementaryFuncSpec(GetImpl(), isEFS, answer);
}

HRESULT ZOREElementaryFunctionalSpecificationAdpt::IsModifiable(ZORIFmLocalModifier*,
                                                                ZORBoolean& answer) const {
  answer = FALSE;
  return S_OK;
}

// The elementary specifications of a dress-up may only go to another functional body together with the
// results on which their BReps stand. All other elementary specifications may always go.
HRESULT ZOREElementaryFunctionalSpecificationAdpt::ChangeFuncBodyAuthorized(
    ZORBaseUnknown*, ZORBaseUnknown*, const ZORFMChangePositionInfos& infos, ZORBoolean& authorized) const {
  authorized = FALSE;
  ZORIFunctionalSpecification_var specification;
  if (Failed(GetFunctionalSpecification(&specification.Receive())) || !specification) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> breps;
  const bool isDressup = Answers(specification, ZORInterfaceId<ZORIFunctionalDressupSpecification>);
  if (isDressup && Failed(GetListOfInputBrep(breps.Receive()))) return E_FAIL;
  if (!breps.Get()) {
    authorized = TRUE;
    return S_OK;
  }

  const Features moving = ListMovingSpecifications(specification, infos);
  ZORListValZORBaseUnknown_var labelled = *breps;
  KeepWhere(labelled, [&](const ZORBaseUnknown_var& brep) { return !LiesBetweenMoving(brep, moving); });
  if (!labelled.Size()) {
    authorized = TRUE;
    return S_OK;
  }
  // For speed, only the few moving specifications that make the edges are asked first. If the edges don't lie
  // on their results, all that move are asked.
  authorized = StandOn(labelled, ListMakers(labelled, moving)) || StandOn(labelled, moving) ? TRUE : FALSE;
  return S_OK;
}

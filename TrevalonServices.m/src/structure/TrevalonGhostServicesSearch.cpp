// What is local and what is a ghost in a part, read from the marks of its functional sets.
#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "GhostMark.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonServices.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalTool.h"

namespace {

using Found = ZORListValZORISpecObject_var;

constexpr GhostMark Ghost = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Ghost;
constexpr GhostMark Mixed = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Mixed;
constexpr GhostMark NoGhost = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;

template <class Handle>
HRESULT ForEachBody(ZORBaseUnknown* part, Handle&& handle) {
  const ZORIFunctionalPart_var functional(part);
  OwnedList<Features> bodies;
  if (functional) functional->ListFunctionalBodies(bodies.Receive());
  return bodies.Size() ? ForEach(*bodies, handle) : E_FAIL;
}

// A specification whose own body is worked on is no ghost to the designer.
bool HoldsLocalWork(ZORBaseUnknown* specification) {
  ZORIMechanicalTool_var tool;
  if (Failed(TrevalonServices::GetAggregatedBody(specification, &tool.Receive())) || !tool) return false;
  const ZORIFunctionalBody_var body = BodyOf(tool);
  GhostMark mark = Mixed;
  return !body || Failed(ReadGhostMark(body, mark)) || mark == Mixed;
}

HRESULT AppendSpecification(ZORBaseUnknown* specification, bool ghosts, Found& found) {
  if (TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(specification)) return S_OK;
  ZORBoolean isGhost = FALSE;
  if (Failed(TrevalonBasicServices::IsGhost(specification, isGhost))) return E_FAIL;
  if ((isGhost != FALSE) == ghosts && !(isGhost && HoldsLocalWork(specification)))
    found.Append(specification);
  return S_OK;
}

HRESULT AppendFrom(ZORBaseUnknown* set, bool ghosts, Found& found) {
  GhostMark mark = NoGhost;
  if (Failed(ReadGhostMark(set, mark))) return E_FAIL;
  if (mark != Mixed) {
    const bool isWanted = ghosts ? mark == Ghost : mark == NoGhost && !ZORIFunctionalBody_var(set);
    if (isWanted) found.Append(set);
    return S_OK;
  }
  OwnedList<Features> children;
  TrevalonServices::ListDirectFunctionalChildren(set, children.Receive(), ZORISpecObject::ClassName(),
                                                 ZORFmFuncElemType_InSet);
  return ForEach(*children, [&](ZORBaseUnknown& child) {
    if (ZORIFunctionalSet_var(&child)) return AppendFrom(&child, ghosts, found);
    return ZORIFunctionalSpecification_var(&child) ? AppendSpecification(&child, ghosts, found) : S_OK;
  });
}

}  // namespace

HRESULT TrevalonGhostServices::GetAllLocalWorkElementFromPart(ZORIPrtPart* part, const ZORBoolean& ghosts,
                                                              Found& elements) {
  if (!part) return ArgumentError();
  elements.RemoveAll();
  return ForEachBody(part, [&](ZORBaseUnknown& body) { return AppendFrom(&body, ghosts, elements); });
}

HRESULT TrevalonGhostServices::GetGhostSFSFromPart(ZORIPrtPart* part, Found& bodies) {
  if (!part) return ArgumentError();
  bodies.RemoveAll();
  return ForEachBody(part, [&](ZORBaseUnknown& body) {
    GhostMark mark = NoGhost;
    const HRESULT read = ReadGhostMark(&body, mark);
    if (mark != NoGhost) bodies.Append(&body);
    return read;
  });
}

// Lists the ghosts of a part, or the elements on which the designer works while the others are ghosts. The
// marks of the functional sets tell where to look.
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

// Whether the specification holds a body in which only some specifications are ghosts. Then the designer
// works in this body, and the specification that holds it doesn't count as a ghost. The answer is also yes
// when no functional body makes the held body, or when the mark of the functional body can't be read.
bool HoldsLocalWork(ZORBaseUnknown* specification) {
  ZORIMechanicalTool_var tool;
  if (Failed(TrevalonServices::GetAggregatedBody(specification, &tool.Receive())) || !tool) return false;
  const ZORIFunctionalBody_var body = BodyOf(tool);
  GhostMark mark = Mixed;
  return !body || Failed(ReadGhostMark(body, mark)) || mark == Mixed;
}

HRESULT AppendIfWanted(ZORBaseUnknown* specification, bool wantsGhosts, Found& found) {
  if (TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(specification)) return S_OK;
  ZORBoolean isGhost = FALSE;
  if (Failed(TrevalonBasicServices::IsGhost(specification, isGhost))) return E_FAIL;
  if ((isGhost != FALSE) == wantsGhosts && !(isGhost && HoldsLocalWork(specification)))
    found.Append(specification);
  return S_OK;
}

// Appends the whole set or body if all in it is wanted, else what is wanted in it. A body without ghosts
// gives nothing, as nobody works locally there.
HRESULT AppendWantedFrom(ZORBaseUnknown* set, bool wantsGhosts, Found& found) {
  GhostMark mark = NoGhost;
  if (Failed(ReadGhostMark(set, mark))) return E_FAIL;
  if (mark != Mixed) {
    const bool isWanted = wantsGhosts ? mark == Ghost : mark == NoGhost && !ZORIFunctionalBody_var(set);
    if (isWanted) found.Append(set);
    return S_OK;
  }
  OwnedList<Features> children;
  TrevalonServices::ListDirectFunctionalChildren(set, children.Receive(), ZORISpecObject::ClassName(),
                                                 ZORFmFuncElemType_InSet);
  return ForEach(*children, [&](ZORBaseUnknown& child) {
    if (ZORIFunctionalSet_var(&child)) return AppendWantedFrom(&child, wantsGhosts, found);
    return ZORIFunctionalSpecification_var(&child) ? AppendIfWanted(&child, wantsGhosts, found) : S_OK;
  });
}

}  // namespace

HRESULT TrevalonGhostServices::GetAllLocalWorkElementFromPart(ZORIPrtPart* part, const ZORBoolean& ghosts,
                                                              Found& elements) {
  if (!part) return ArgumentError();
  elements.RemoveAll();
  return ForEachBody(part, [&](ZORBaseUnknown& body) { return AppendWantedFrom(&body, ghosts, elements); });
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

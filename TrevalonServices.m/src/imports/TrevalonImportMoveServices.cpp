#include "TrevalonImportMoveServices.h"

#include <algorithm>
#include <memory>

#include "ArgumentError.h"
#include "Attribute.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "KeptFlag.h"
#include "SourceStamp.h"
#include "SourceState.h"
#include "TouchContributions.h"
#include "TrevalonBasicServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORAllShown.h"
#include "ZORIBasicTool.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMf3DAxisSystem.h"
#include "ZORMathAxis.h"
#include "ZORMathTransformation.h"
#include "ZORMbiErrorServices.h"

namespace {

using ImportAttributes = TrevalonImportAttributesServices;
using Modes = std::initializer_list<ZORFmInputLinkMode>;

// The attribute that marks an import which its application has moved, until its results have followed.
constexpr const char* OnItsWayAttribute = "_MML_IsOnItsWay";

// Receives a transformation that is handed out by pointer, and deletes it in the end.
class OwnedTransformation {
 public:
  ~OwnedTransformation() { delete m_transformation; }
  OwnedTransformation() = default;
  OwnedTransformation(const OwnedTransformation&) = delete;
  OwnedTransformation& operator=(const OwnedTransformation&) = delete;

  ZORMathTransformation** Receive() { return &m_transformation; }
  const ZORMathTransformation* Get() const { return m_transformation; }

 private:
  ZORMathTransformation* m_transformation = nullptr;
};

HRESULT HasLinkMode(ZORBaseUnknown* import, Modes modes, ZORBoolean& answer) {
  answer = FALSE;
  if (!import) return ArgumentError();
  ZORFmInputLinkMode mode = ZORFmInputLinkMode_Unknown;
  const HRESULT read = TrevalonImportServices::GetInputLinkMode(import, mode);
  if (Succeeded(read)) answer = std::ranges::find(modes, mode) != modes.end();
  return read;
}

// Reads the transformation that takes the axes of the part to this axis system.
HRESULT ReadMoveTo(const ZORISpecObject_var& system, ZORMathTransformation& move) {
  const ZORIMf3DAxisSystem_var access(system);
  ZORMathAxis axis;
  if (!access || Failed(access->GetAxis(axis))) return E_FAIL;
  move.Set(ZORMathOIJK, axis);
  return S_OK;
}

bool IsSamePlace(ZORBaseUnknown* import, const ZORMathTransformation* first,
                 const ZORMathTransformation* second) {
  ZORBoolean same = FALSE;
  if (!first || !second) return first == second;
  return Succeeded(TrevalonGeometryServices::IsSameTransfo(import, *first, *second, same)) && same;
}

// Takes the results of the source once more. Fails for an import that is off or frozen, as it takes nothing.
// After a success, `error` may hold a warning. The caller flushes the error or hands it on.
HRESULT TakeResultsAgain(ZORBaseUnknown* import, ZORError*& error) {
  ZORError *raised = nullptr, *told = nullptr;
  const HRESULT taken = InHostFrame(raised, [&] {
    if (FollowsItsSource(import)) return TrevalonImportServices::SynchronizeResult(import, TRUE, told);
    told = TrevalonErrorServices::CreateErrSynchroInconsistent(import);
    return E_FAIL;
  });
  error = raised ? raised : told;
  return taken;
}

// Whether the import follows a source that is in error: then it must wait until the source is repaired.
bool WaitsForItsSource(ZORBaseUnknown* import) {
  ZORISpecObject_var source;
  if (FollowsItsSource(import)) TrevalonMMLServices::GetSourceMML(import, &source.Receive(), FALSE);
  // The import takes the source as others see it, with what is hidden for local work.
  const ZORAllShown shown(source);
  return source && IsInError(source);
}

}  // namespace

HRESULT TrevalonImportMoveServices::CalculateFRTCTransfo(const ZORMathTransformation* user,
                                                         const ZORMathTransformation* link,
                                                         const ZORMathTransformation* positioning,
                                                         ZORMathTransformation** result,
                                                         ZORBoolean withPositioning) {
  if (!result) return ArgumentError();
  *result = nullptr;
  if (!withPositioning) return TrevalonBasicServices::ComposeTransfo(user, link, result);
  OwnedTransformation linked;
  if (Failed(TrevalonBasicServices::ComposeTransfo(user, link, linked.Receive()))) return E_FAIL;
  return TrevalonBasicServices::ComposeTransfo(positioning, linked.Get(), result);
}

HRESULT TrevalonImportMoveServices::GetTransfoOfResults(ZORBaseUnknown* import,
                                                        ZORMathTransformation** transformation) {
  if (!import || !transformation) return ArgumentError();
  *transformation = nullptr;
  OwnedTransformation user, link, positioning;
  if (Failed(ImportAttributes::GetUserTransfoForFRTCInCache(import, user.Receive())) ||
      Failed(ImportAttributes::GetMMLTransfoForFRTCInCache(import, link.Receive())) ||
      Failed(ImportAttributes::GetPositioningMatrix(import, positioning.Receive()))) {
    return E_FAIL;
  }
  return CalculateFRTCTransfo(user.Get(), link.Get(), positioning.Get(), transformation, TRUE);
}

// An import moves with the products at the ends of its link when the link has one of these modes.
HRESULT TrevalonImportMoveServices::IsMovable(ZORBaseUnknown* import, ZORBoolean& movable) {
  return HasLinkMode(import,
                     {ZORFmInputLinkMode_RefInstInput, ZORFmInputLinkMode_PositionedRepRep,
                      ZORFmInputLinkMode_PositionedDatumTempoInput},
                     movable);
}

// An import without a link of its own has the mode Unknown.
HRESULT TrevalonImportMoveServices::IsMovableGeom(ZORBaseUnknown* import, ZORBoolean& movable) {
  return HasLinkMode(import, {ZORFmInputLinkMode_PositionedDatumTempoInput, ZORFmInputLinkMode_Unknown},
                     movable);
}

// Whether the import has been moved, but its results haven't followed yet.
HRESULT TrevalonImportMoveServices::IsMoved(ZORBaseUnknown* import, ZORBoolean& moved) {
  moved = FALSE;
  if (!import) return ArgumentError();
  moved = Attribute(import, OnItsWayAttribute).IsValued();
  if (moved) return S_OK;
  ZORBoolean movable = FALSE;
  if (Failed(IsMovable(import, movable))) return E_FAIL;
  if (!movable) return S_OK;

  OwnedTransformation stored, now;
  if (Failed(ImportAttributes::GetMMLTransfoForFRTCInCache(import, stored.Receive()))) return S_FALSE;
  // While the assembly isn't open, the link has no transformation: then the import counts as unmoved.
  TrevalonMMLServices::GetMMLTransfo(import, now.Receive());
  if (!stored.Get() || !now.Get()) return S_FALSE;
  ZORBoolean same = TRUE;
  const HRESULT compared = TrevalonGeometryServices::IsSameTransfo(import, *stored.Get(), *now.Get(), same);
  moved = !same;
  return compared;
}

// Takes the results of the source once more, as the products at the ends of the link may have moved. Does
// nothing for an import that doesn't move with products.
HRESULT TrevalonImportMoveServices::Move(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  ZORBoolean movable = FALSE;
  if (Failed(IsMovable(import, movable))) return E_FAIL;
  return movable ? TrevalonImportServices::Synchronize(import, TRUE) : S_OK;
}

HRESULT TrevalonImportMoveServices::SetUserTransfo(ZORBaseUnknown* import,
                                                   const ZORMathTransformation* transformation) {
  if (!import) return ArgumentError();
  OwnedTransformation former;
  if (Failed(ImportAttributes::GetUserTransfoForFRTCInCache(import, former.Receive()))) return E_FAIL;
  if (IsSamePlace(import, former.Get(), transformation)) return S_OK;
  if (Failed(ImportAttributes::SetUserTransfoForFRTCInCache(import, transformation))) return E_FAIL;
  if (WaitsForItsSource(import)) {
    // Without its stamp, the import counts as out of step until an update has taken the source.
    SourceStamp(import, LinkStamp).Forget(import);
    return WriteFlag(import, OnItsWayAttribute, TRUE);
  }
  // Moves all results at once. Otherwise each of them would only move with the next change of its own source.
  ZORError *error = nullptr, *errorOfReturn = nullptr;
  const HRESULT taken = TakeResultsAgain(import, error);
  if (Failed(taken)) {
    // Some results may have moved before one failed: moves all of them back.
    ImportAttributes::SetUserTransfoForFRTCInCache(import, former.Get());
    TakeResultsAgain(import, errorOfReturn);
    if (errorOfReturn) errorOfReturn->Flush();
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  }
  if (error) error->Flush();
  // So far only the results have moved. Marks the import itself as changed, too, so that other imports that
  // have it as source follow.
  TrevalonBasicServices::SwapNotUpToDate(import);
  return taken;
}

void TrevalonImportMoveServices::HasArrived(ZORBaseUnknown* import) {
  const Attribute isOnItsWay(import, OnItsWayAttribute);
  if (isOnItsWay.IsValued()) isOnItsWay.access->UnsetValue(isOnItsWay.key);
}

HRESULT TrevalonImportMoveServices::MoveGeom(ZORBaseUnknown* import,
                                             const ZORMathTransformation* transformation) {
  if (!import || !transformation) return ArgumentError();
  ZORBoolean movable = FALSE;
  if (Failed(IsMovableGeom(import, movable))) return E_FAIL;
  if (!movable) return S_FALSE;
  const HRESULT moved = TrevalonGeometryServices::MoveGeom(import, transformation);
  if (Failed(moved) || Failed(ImportAttributes::SetPositioningMatrix(import, transformation, TRUE))) {
    return E_FAIL;
  }
  // Marks the import as changed, too, so that other imports that have it as source follow.
  return Failed(TouchContributionsOf(import)) || Failed(TrevalonBasicServices::SwapNotUpToDate(import))
             ? E_FAIL
             : moved;
}

// --- Axis systems inside an import, and the move that they tell

HRESULT TrevalonImportMoveServices::HasPositionedAxis(ZORBaseUnknown* feature, ZORBoolean& has) {
  has = FALSE;
  if (!feature) return ArgumentError();
  const Attribute axes(feature, "PositionedAxis");
  if (!axes.access) return E_FAIL;
  has = axes.IsValued();
  // S_FALSE tells that features of this type have no such axis systems.
  return axes ? S_OK : S_FALSE;
}

// Finds the set with the axis systems: the one that the import holds or, if the import is a set itself, the
// import.
HRESULT TrevalonImportMoveServices::GetPositionedSet(ZORBaseUnknown* feature, ZORIBasicTool** set) {
  if (!feature || !set) return ArgumentError();
  *set = nullptr;
  const Attribute axes(feature, "PositionedAxis");
  if (!axes) return E_FAIL;
  if (!axes.IsValued()) return S_FALSE;
  const ZORISpecObject_var held = axes.GetFeature();
  if (!held) return E_FAIL;
  ZORIBasicTool_var tool(feature);
  if (!tool) tool = held;
  return HandOut(tool, set) == S_OK ? S_OK : E_FAIL;
}

HRESULT TrevalonImportMoveServices::GetListOfPositionedAxis(ZORBaseUnknown* feature,
                                                            ZORListValZORISpecObject_var& axes,
                                                            ZORBoolean onlyInactive) {
  axes.RemoveAll();
  if (!feature) return ArgumentError();
  ZORIBasicTool_var set;
  const HRESULT found = GetPositionedSet(feature, &set.Receive());
  if (found == S_FALSE) return S_FALSE;
  const ZORIDescendants_var children(set);
  if (!set || !children) return E_FAIL;
  ZORListValZORISpecObject_var systems;
  children->GetDirectChildren(ZORIMf3DAxisSystem::ClassName(), systems);
  if (!systems.Size()) return E_FAIL;
  if (!onlyInactive) {
    axes.Append(systems);
    return S_OK;
  }
  return ForEach(systems, [&](ZORISpecObject& system) {
    const ZORIMechanicalProperties_var properties(&system);
    if (!properties) return E_FAIL;
    if (properties->IsInactive()) axes.Append(&system);
    return S_OK;
  });
}

// Gives the transformation from the first axis system of the import to the last. Only axis systems
// that are switched off count.
HRESULT TrevalonImportMoveServices::GetPositionedAxisTransfo(ZORBaseUnknown* feature,
                                                             ZORMathTransformation** transformation) {
  if (!feature || !transformation) return ArgumentError();
  *transformation = nullptr;
  ZORListValZORISpecObject_var axes;
  const HRESULT listed = GetListOfPositionedAxis(feature, axes, TRUE);
  if (Failed(listed)) return E_FAIL;
  if (!axes.Size()) return listed == S_FALSE ? S_FALSE : E_FAIL;
  ZORMathTransformation first, last, back;
  if (Failed(ReadMoveTo(axes[1], first)) || Failed(ReadMoveTo(axes[axes.Size()], last)) ||
      Failed(first.ComputeInverse(back))) {
    return E_FAIL;
  }
  const ZORMathTransformation move = last * back;
  if (move.IsIdentity()) return S_FALSE;
  *transformation = new ZORMathTransformation(move);
  return S_OK;
}

// The current feature of a part, which tells where new features are put, and chains of shapes.
#include "ArgumentError.h"
#include "HostFrame.h"
#include "InsertionOperation.h"
#include "KeptCurrentFeature.h"
#include "PlaceInPart.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalTool.h"
#include "ZORIPrtManagement.h"
#include "ZORIPrtPart.h"
#include "ZORIPrtProceduralView.h"
#include "ZORIQORProceduralView.h"
#include "ZORIQORTool.h"
#include "ZORIShapeFeatureBody.h"
#include "ZORISpecObject.h"

namespace {

ZORISpecObject_var CurrentFeatureOf(const ZORIPrtPart_var& part) {
  ZORISpecObject_var current;
  if (part) part->GetCurrentFeature(current.Receive());
  return current;
}

// Returns the feature to make current: for a root functional set its functional body, else the feature
// itself.
ZORISpecObject_var WhatToMakeCurrent(const ZORISpecObject_var& feature) {
  if (!feature || !IsARootSet(feature)) return feature;
  return BodyOf(feature);
}

// Returns what the feature goes behind or into: the last shape of the reference's chain or, without one, the
// reference itself. For a boolean operation, the reference is also returned when the last shape is the
// contribution of a dress-up.
ZORISpecObject_var LastShapeOrTool(ZORBaseUnknown* feature, const ZORISpecObject_var& reference) {
  const ZORIMechanicalTool_var tool(reference);
  ZORISpecObject_var last;
  if (tool) tool->GetCurrentFeature(last.Receive());
  if (!last) return reference;
  ZORBoolean isBoolean = FALSE;
  ZORBoolean isDressup = FALSE;
  TrevalonBasicServices::IsABooleanOperation(feature, isBoolean);
  if (isBoolean) {
    TrevalonContributionInternalServices::IsAContribution(last, isDressup, ZORFmResultType_Dressup);
  }
  return isDressup ? reference : last;
}

// Puts the feature behind the reference, or into it. Solids form a chain of shapes, surfaces only get a place
// in the tree. A feature that is neither needs no place.
HRESULT InsertInView(ZORBaseUnknown* feature, ZORBaseUnknown* reference, ZORBoolean follow,
                     ZORBoolean inCFSView, ZORMbiPositionForInsertion position) {
  if (const ZORIPrtProceduralView_var view(feature); view) {
    ZORISpecObject_var beside(reference);
    if (position == ZORMbiPositionForInsertion_IntoTool) beside = LastShapeOrTool(feature, beside);
    if (inCFSView) return TrevalonCFSInternalServices::InsertInCFSView(feature, beside);
    view->Insert(beside);
    return S_OK;
  }
  const ZORIQORProceduralView_var view(feature);
  return view ? view->Insert(ZORIDescendants_var(reference), follow, nullptr) : S_OK;
}

using Neighbour = ZORIShapeFeatureBody_var (ZORIShapeFeatureBody::*)();

HRESULT GetNeighbour(ZORBaseUnknown* feature, ZORBaseUnknown** shape, Neighbour neighbour) {
  *shape = nullptr;
  const ZORIShapeFeatureBody_var chained(feature);
  if (!chained) return E_FAIL;
  ZORBaseUnknown_var found = (chained->*neighbour)();
  return found ? HandOut(found, shape) : E_FAIL;
}

}  // namespace

HRESULT TrevalonBasicServices::GetCurrentFeature(ZORBaseUnknown* object, ZORISpecObject** feature) {
  if (!object || !feature) return ArgumentError();
  *feature = CurrentFeatureOf(PartOf(object)).Detach();
  return S_OK;
}

HRESULT TrevalonBasicServices::SetCurrentFeature(ZORBaseUnknown* feature, ZORBaseUnknown* context) {
  if (!feature) return ArgumentError();
  const ZORIPrtPart_var part = PartOf(context ? context : feature);
  const ZORIPrtManagement_var management(part);
  const ZORISpecObject_var asked(feature);
  if (!management || !asked) return S_OK;
  if (CurrentFeatureOf(part) == asked) return S_FALSE;

  const ZORISpecObject_var wanted = WhatToMakeCurrent(asked);
  if (!wanted) return S_OK;
  management->SetCurrentFeature(wanted);
  // If the current feature is a root set now, the functional body of this set becomes current instead.
  const ZORISpecObject_var taken = CurrentFeatureOf(part);
  const ZORISpecObject_var instead = WhatToMakeCurrent(taken);
  if (instead && !(instead == taken)) management->SetCurrentFeature(instead);
  return S_OK;
}

HRESULT TrevalonBasicServices::IsCurrentFeature(ZORBaseUnknown* feature, ZORBoolean& current,
                                                ZORBoolean orUnder) {
  current = FALSE;
  if (!feature) return ArgumentError();
  ZORISpecObject_var present;
  if (Failed(GetCurrentFeature(feature, &present.Receive())) || !present) return S_FALSE;
  current = present == feature ? TRUE : FALSE;
  return current || orUnder != TRUE ? S_OK : IsAggregatedBy(feature, present, current);
}

HRESULT TrevalonBasicServices::ManageCurrentFeatureForRemoveChild(ZORBaseUnknown* father,
                                                                  ZORBaseUnknown* child) {
  if (!father || !child) return ArgumentError();
  if (!TrevalonDynamicFlagsServices::HybridBodyAndOGSForDebug()) return S_FALSE;
  ZORBoolean current = FALSE;
  if (Failed(IsCurrentFeature(child, current, TRUE))) return S_OK;
  return current ? SetCurrentFeature(father, nullptr) : S_FALSE;
}

HRESULT TrevalonBasicServices::InsertInProceduralView(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                                      ZORBoolean noOperation, ZORBoolean follow,
                                                      ZORBoolean inCFSView,
                                                      ZORMbiPositionForInsertion position) {
  if (!feature) return ArgumentError();
  KeptCurrentFeature kept(feature, follow);
  return kept.Restore(InHostFrame([&] {
    InsertionOperation operation;
    const HRESULT opened = noOperation ? S_OK : operation.Open();
    return Failed(opened) ? opened : InsertInView(feature, reference, follow, inCFSView, position);
  }));
}

HRESULT TrevalonBasicServices::ExtractFromProceduralView(ZORBaseUnknown* feature, ZORBoolean follow) {
  if (!feature) return ArgumentError();
  const ZORIShapeFeatureBody_var shape(feature);
  if (!shape || (!shape->GetPreviousShape() && !shape->GetNextShape())) return S_FALSE;
  KeptCurrentFeature kept(feature, follow);
  return kept.Restore(InHostFrame([&] {
    if (const ZORIPrtProceduralView_var view(feature); view) view->Remove();
    return S_OK;
  }));
}

HRESULT TrevalonBasicServices::GetNextShape(ZORBaseUnknown* feature, ZORBaseUnknown** next) {
  if (!feature || !next) return ArgumentError();
  return GetNeighbour(feature, next, &ZORIShapeFeatureBody::GetNextShape);
}

HRESULT TrevalonBasicServices::GetPreviousShape(ZORBaseUnknown* feature, ZORBaseUnknown** previous) {
  if (!feature || !previous) return ArgumentError();
  return GetNeighbour(feature, previous, &ZORIShapeFeatureBody::GetPreviousShape);
}

HRESULT TrevalonBasicServices::ForceOrderedGeometricalSet(ZORBaseUnknown* set) {
  if (!set) return ArgumentError();
  const ZORIQORTool_var tool(set);
  return tool ? tool->SetOrdered(1) : E_FAIL;
}

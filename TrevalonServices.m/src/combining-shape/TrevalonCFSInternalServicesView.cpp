// Inserts features among the shapes that a combining shape works with. Solids form a chain there: each starts
// from the result of the shape before it.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "LateTypes.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORIBooleanOperation.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIDescendants.h"
#include "ZORIGenericBooleanOperationCFS.h"
#include "ZORIMechanicalFeature.h"
#include "ZORIMechanicalTool.h"
#include "ZORIQORTool.h"
#include "ZORIShapeFeatureBody.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORIShapeInOutPlugs.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttribute.h"
#include "ZORTrace.h"

namespace {

// --- Where a feature goes beside its reference ---

using Condition = ZORBoolean (*)(ZORBaseUnknown* feature);

struct Insertion {
  ZORISpecObject_var father;
  ZORISpecObject_var previous;
  ZORISpecObject_var next;
  int position = 0;  // among the father's children, from 1; 0: none
};

struct Siblings {
  ZORIDescendants_var children;
  int position;  // position of the reference among the children, or that behind the last child

  // The nearest child that `suits` on one side of the reference (-1: before it, 1: behind it). The feature
  // itself doesn't count.
  ZORISpecObject_var Nearest(int side, Condition suits, ZORBaseUnknown* feature) const {
    const int count = children->GetNumberOfChildren();
    for (int at = position + side; at >= 1 && at <= count; at += side) {
      ZORISpecObject_var child = children->GetChildAtPosition(at);
      if (child && suits(child) && !child->IsEqual(feature)) return child;
    }
    return nullptr;
  }
};

constexpr Condition IsAnyShape = &TrevalonBasicServices::IsAShapeFeature;
constexpr Condition IsSolidShape = &TrevalonBasicServices::IsASolidShapeFeature;

// The feature comes right behind the reference.
Insertion FindPlaceBesideSolidShape(const ZORISpecObject_var& reference, const ZORISpecObject_var& father,
                                    const Siblings& siblings) {
  Insertion insertion{father, reference, ZORIShapeFeatureBody_var(reference)->GetNextShape()};
  if (father) insertion.position = siblings.position + 1;
  return insertion;
}

// Finds the place in the body `tool`. If `tool` lies in another body, the feature's neighbours in the chain
// are the shapes before and behind `tool`; else the feature becomes the first in `tool`.
Insertion FindPlaceInTool(ZORBaseUnknown* feature, const ZORISpecObject_var& tool,
                          const ZORISpecObject_var& father, const Siblings& siblings) {
  if (ZORIMechanicalTool_var(father) && siblings.position) {
    return {tool, siblings.Nearest(-1, IsSolidShape, feature), siblings.Nearest(1, IsAnyShape, feature),
            siblings.position + 1};
  }
  ZORISpecObject_var first;
  ZORIMechanicalTool_var(tool)->GetFirstFeature(first.Receive());
  return {tool, nullptr, first, 1};
}

Insertion FindPlaceBesideSibling(ZORBaseUnknown* feature, const ZORISpecObject_var& father,
                                 const Siblings& siblings, Condition suits) {
  return {father, siblings.Nearest(-1, suits, feature), siblings.Nearest(1, suits, feature),
          siblings.position + 1};
}

// The feature goes before all other shapes that lie right under the combining shape.
Insertion FindPlaceInCFS(ZORBaseUnknown* feature, const ZORISpecObject_var& cfs) {
  ZORListValZORISpecObject_var shapes;
  if (const ZORIDescendants_var children(cfs); children) {
    children->GetDirectChildren(ZORIShapeFeatureBody::ClassName(), shapes);
  }
  const bool isFirst = shapes.Size() && shapes[1]->IsEqual(feature);
  return {cfs, nullptr, shapes[isFirst ? 2 : 1], 1};
}

// The feature comes behind the surfaces that the element holds already.
Insertion FindPlaceInSurfacicElement(ZORBaseUnknown* feature, const ZORISpecObject_var& element) {
  const ZORIDescendants_var children(element);
  if (!children) return {};
  const int end = children->GetNumberOfChildren() + 1;
  return {element, Siblings{children, end}.Nearest(-1, IsAnyShape, feature), nullptr, end};
}

// The reference is either the place that the feature goes into, such as a combining shape, or its neighbour
// there.
Insertion FindPlaceBesideReference(ZORBaseUnknown* feature, const ZORISpecObject_var& reference) {
  if (ZORICFS_var(reference)) return FindPlaceInCFS(feature, reference);
  if (ZORICFE_var(reference) && !ZORIMechanicalTool_var(reference))
    return FindPlaceInSurfacicElement(feature, reference);
  const ZORISpecObject_var father = FatherOf(reference);
  Siblings siblings{father, 0};
  if (siblings.children) siblings.position = siblings.children->GetPosition(reference);

  if (IsSolidShape(reference) && ZORIShapeFeatureBody_var(reference)) {
    return FindPlaceBesideSolidShape(reference, father, siblings);
  }
  if (ZORIMechanicalTool_var(reference)) return FindPlaceInTool(feature, reference, father, siblings);
  if (!siblings.children) return {};
  if (ZORIQORTool_var(reference)) return FindPlaceBesideSibling(feature, father, siblings, IsAnyShape);
  if (ZORI3DGeometricalElement_var(reference))
    return FindPlaceBesideSibling(feature, father, siblings, IsSolidShape);
  return {};
}

// --- Plugs ---

// Connects the inputs of `to` with the outputs of the feature before it, `from`. Answers false, and connects
// nothing, when their numbers differ or there are none.
bool PlugPairs(ZORIShapeInOutPlugs& from, ZORISpecObject* to, bool& hasOutputs) {
  ZORListValZORISpecAttribute_var inputs, outputs;
  from.GetLinkPlugs(to, inputs, outputs);
  hasOutputs = outputs.Size() != 0;
  if (!inputs.Size() || inputs.Size() != outputs.Size()) return false;
  for (int i = 1; i <= inputs.Size(); ++i) inputs[i]->Connect(outputs[i]);
  return true;
}

void SetInputValues(ZORIShapeInOutPlugs& plugs, ZORISpecObject* feature) {
  ZORListValZORISpecAttribute_var inputs;
  plugs.GetInputPlugs(inputs);
  for (const ZORISpecAttribute_var& input : inputs) input->SetValue(feature);
}

ZORISpecObject_var OutputOf(const ZORISpecObject_var& feature) {
  const ZORIShapeInOutAccess_var access(feature);
  ZORISpecObject_var output;
  if (access) access->GetResultOut(output.Receive());
  return output;
}

// Gives the combining shape the result of the last shape. A last shape without output is the result itself.
void SetResultOfCFS(ZORISpecObject_var last, ZORISpecObject& cfs) {
  for (ZORIShapeFeatureBody_var shape(last); shape; shape = shape->GetNextShape()) last = shape;
  ZORISpecAttribute_var result;
  if (Failed(cfs.GetAttribute(ZORMbiAttribute_ResultOUT, result.Receive())) || !result) return;
  ZORListValZORISpecAttribute_var outputs;
  if (const ZORIShapeInOutPlugs_var plugs(last); plugs) plugs->GetOutputPlugs(outputs);
  if (outputs.Size()) {
    result->Connect(outputs[1]);
  } else {
    result->SetValue(last);
  }
}

}  // namespace

HRESULT TrevalonCFSInternalServices::InsertInCFSView(ZORBaseUnknown* feature, ZORBaseUnknown* reference) {
  if (!feature) return ArgumentError();
  if (feature->IsEqual(reference)) return S_FALSE;  // a feature can't go beside itself
  ZORISpecObject_var father, previous, next;
  int position = 0;
  if (Failed(GetInsertionContext(feature, reference, &father.Receive(), &previous.Receive(), &next.Receive(),
                                 position)) ||
      !father) {
    return E_FAIL;
  }
  // `next` may be the feature itself, if it stands there already. The feature leaves its chain first, so the
  // shape behind it becomes `next`.
  if (next && next->IsEqual(feature)) next = ZORIShapeFeatureBody_var(feature)->GetNextShape();
  TrevalonBasicServices::ExtractFromProceduralView(feature, FALSE);
  const HRESULT plugged = PlugFeatures(feature, previous, next);
  return Failed(plugged) ? plugged : AggregateFeature(feature, father, previous, next, position);
}

HRESULT TrevalonCFSInternalServices::GetInsertionContext(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                                         ZORISpecObject** father, ZORISpecObject** previous,
                                                         ZORISpecObject** next, int& position) {
  if (!feature || !reference || !father || !previous || !next) return E_FAIL;
  *father = *previous = *next = nullptr;
  position = 0;
  return InHostFrame([&] {
    Insertion insertion = FindPlaceBesideReference(feature, reference);
    *father = insertion.father.Detach();
    *previous = insertion.previous.Detach();
    *next = insertion.next.Detach();
    position = insertion.position;
    return S_OK;
  });
}

// Puts the feature into the chain, between `previous` and `next`.
HRESULT TrevalonCFSInternalServices::PlugFeatures(ZORBaseUnknown* feature, ZORISpecObject* previous,
                                                  ZORISpecObject* next) {
  const ZORISpecObject_var inserted(feature->GetImpl());
  if (!inserted) return E_FAIL;
  const ZORIShapeInOutPlugs_var plugs(inserted);
  if (!plugs) return S_OK;
  // A feature without outputs is itself the input of the feature behind it.
  bool hasOutputs = false;
  if (const ZORIShapeInOutPlugs_var previousPlugs(previous); previousPlugs) {
    if (!PlugPairs(*previousPlugs, inserted, hasOutputs) && !hasOutputs) SetInputValues(*plugs, previous);
  }
  if (const ZORIShapeInOutPlugs_var nextPlugs(next); nextPlugs) {
    if (!PlugPairs(*plugs, next, hasOutputs)) SetInputValues(*nextPlugs, OutputOf(inserted));
  }
  return S_OK;
}

// Puts the feature under `father` in the tree, behind `previous`. Without `previous`, a feature that has a
// father already goes to `position`, which counts from 1; a new one becomes the first or the last child.
HRESULT TrevalonCFSInternalServices::AggregateFeature(ZORBaseUnknown* feature, ZORISpecObject* father,
                                                      ZORISpecObject* previous, ZORISpecObject* next,
                                                      int position) {
  const ZORISpecObject_var inserted(feature);
  const ZORIMechanicalFeature_var mechanical(inserted);
  if (!mechanical) return E_FAIL;
  const ZORISpecObject_var oldFather = FatherOf(inserted);
  // A new feature has no old place that it must leave, so adding it is all.
  if (!oldFather) {
    if (!position) return TrevalonBasicServices::AppendChild(father, inserted);
    if (previous) {
      return TrevalonBasicServices::AddChild(father, inserted, previous, ZORMbiPositionForInsertion_After);
    }
    return next ? TrevalonBasicServices::PrependChild(father, inserted)
                : TrevalonBasicServices::AppendChild(father, inserted);
  }
  if (father && !(oldFather == father) && Failed(mechanical->ChangeMechanicalFather(father))) return E_FAIL;
  if (previous && Failed(mechanical->InsertAfter(previous))) return E_FAIL;
  // AddChildAtPosition and UpdateFatherToolPlugs fail also when nothing has to change: for a feature that is
  // at its place, and for one that isn't the last of its tool. So their answers don't count.
  if (!previous) TrevalonBasicServices::AddChildAtPosition(father, inserted, position);
  if (IsSolidShape(inserted)) {
    if (ZORICFS_var(father)) SetResultOfCFS(inserted, *father);
    TrevalonChangePositionBasicServices::UpdateFatherToolPlugs(
        inserted, father, TrevalonChangePositionBasicServices::FMFatherToolAction_Arrived);
  }
  return FatherOf(inserted) == father ? S_OK : E_FAIL;
}

// Makes `feature` the auto-name father of the element: a feature after which the element could be named. If
// `feature` is null, the element gets that of the combining shape or, if this has none, the part. It is no
// failure when the element gets none.
HRESULT TrevalonCFSInternalServices::AppendSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                                              ZORISpecObject* feature,
                                                              const ZORIFmInit::FMAggregation& kind) {
  if (!cfs || !element) return ArgumentError();
  return Failed(TrevalonAliasBasicServices::SetAutoNameFatherIfNeccessary(cfs, element, feature, kind))
             ? E_FAIL
             : S_OK;
}

// When an element has left a combining shape, nothing has to be done: only the arguments are checked.
HRESULT TrevalonCFSInternalServices::RemoveSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                                              const ZORIFmInit::FMAggregation&) {
  return cfs && element ? S_OK : ArgumentError();
}

// Right under a combining shape, only elements and boolean operations may lie, and features of two types of
// one application.
HRESULT TrevalonCFSServices::IsAValidElemToAggregateInCFS(ZORBaseUnknown* element, ZORBaseUnknown* cfs,
                                                          ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  if (!ZORICFE_var(element) && !ZORIGenericBooleanOperationCFS_var(element) &&
      !ZORIBooleanOperation_var(element)) {
    return IsAValidOrviBuildingsElemToAggregateInCFS(element, cfs, valid);
  }
  valid = TRUE;
  return S_OK;
}

// Accepts features of two types in a combining shape, though they are neither elements nor operations. A
// warning is traced.
HRESULT TrevalonCFSServices::IsAValidOrviBuildingsElemToAggregateInCFS(ZORBaseUnknown* element,
                                                                       ZORBaseUnknown*, ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  if (!IsAKindOf(element, "OrviArchiCutter") && !IsAKindOf(element, "OrviArchiSlice")) return E_FAIL;
  ZORTrace(
      ZORTraceKind::Warning,
      "****NECESSARY MIGRATION*** The feature you are trying to aggregate inside the CFS is not a CFE or a "
      "Boolean Operation.");
  valid = TRUE;
  return S_OK;
}

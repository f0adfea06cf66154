// Features among the shapes that a combining shape works with: each takes its input from the one before it.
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
  int position = 0;  // under the father, from 1; 0: none
};

struct Siblings {
  ZORIDescendants_var children;
  int position;  // of the reference

  // The nearest child that suits on that side (-1: before the reference, 1: after it), other than the
  // feature.
  ZORISpecObject_var Nearest(int side, Condition suits, ZORBaseUnknown* feature) const {
    const int count = children->GetNumberOfChildren();
    for (int at = position + side; at >= 1 && at <= count; at += side) {
      ZORISpecObject_var child = children->GetChildAtPosition(at);
      if (child && suits(child) && !child->IsEqual(feature)) return child;
    }
    return nullptr;
  }
};

constexpr Condition Shape = &TrevalonBasicServices::IsAShapeFeature;
constexpr Condition SolidShape = &TrevalonBasicServices::IsASolidShapeFeature;

Insertion BesideSolidShape(const ZORISpecObject_var& reference, const ZORISpecObject_var& father,
                           const Siblings& siblings) {
  Insertion insertion{father, reference, ZORIShapeFeatureBody_var(reference)->GetNextShape()};
  if (father) insertion.position = siblings.position + 1;
  return insertion;
}

// Into the tool. When the tool lies in another one, the feature stands between the shapes around the tool,
// else it is the first.
Insertion IntoTool(ZORBaseUnknown* feature, const ZORISpecObject_var& tool, const ZORISpecObject_var& father,
                   const Siblings& siblings) {
  if (ZORIMechanicalTool_var(father) && siblings.position) {
    return {tool, siblings.Nearest(-1, SolidShape, feature), siblings.Nearest(1, Shape, feature),
            siblings.position + 1};
  }
  ZORISpecObject_var first;
  ZORIMechanicalTool_var(tool)->GetFirstFeature(first.Receive());
  return {tool, nullptr, first, 1};
}

Insertion BesideSibling(ZORBaseUnknown* feature, const ZORISpecObject_var& father, const Siblings& siblings,
                        Condition suits) {
  return {father, siblings.Nearest(-1, suits, feature), siblings.Nearest(1, suits, feature),
          siblings.position + 1};
}

// Ahead of all that the combining shape holds.
Insertion IntoCFS(ZORBaseUnknown* feature, const ZORISpecObject_var& cfs) {
  ZORListValZORISpecObject_var shapes;
  if (const ZORIDescendants_var children(cfs); children) {
    children->GetDirectChildren(ZORIShapeFeatureBody::ClassName(), shapes);
  }
  const bool isFirst = shapes.Size() && shapes[1]->IsEqual(feature);
  return {cfs, nullptr, shapes[isFirst ? 2 : 1], 1};
}

// Behind the surfaces that an element holds already.
Insertion IntoSurfacicElement(ZORBaseUnknown* feature, const ZORISpecObject_var& element) {
  const ZORIDescendants_var children(element);
  if (!children) return {};
  const int end = children->GetNumberOfChildren() + 1;
  return {element, Siblings{children, end}.Nearest(-1, Shape, feature), nullptr, end};
}

Insertion FindPlace(ZORBaseUnknown* feature, const ZORISpecObject_var& reference) {
  if (ZORICFS_var(reference)) return IntoCFS(feature, reference);
  if (ZORICFE_var(reference) && !ZORIMechanicalTool_var(reference))
    return IntoSurfacicElement(feature, reference);
  const ZORISpecObject_var father = FatherOf(reference);
  Siblings siblings{father, 0};
  if (siblings.children) siblings.position = siblings.children->GetPosition(reference);

  if (SolidShape(reference) && ZORIShapeFeatureBody_var(reference)) {
    return BesideSolidShape(reference, father, siblings);
  }
  if (ZORIMechanicalTool_var(reference)) return IntoTool(feature, reference, father, siblings);
  if (!siblings.children) return {};
  if (ZORIQORTool_var(reference)) return BesideSibling(feature, father, siblings, Shape);
  if (ZORI3DGeometricalElement_var(reference)) return BesideSibling(feature, father, siblings, SolidShape);
  return {};
}

// --- Plugs ---

// Joins the outputs of one feature to the inputs of the next, where they come in pairs.
bool PlugPairs(ZORIShapeInOutPlugs& from, ZORISpecObject* to, bool& hasInputs) {
  ZORListValZORISpecAttribute_var first, second;
  from.GetLinkPlugs(to, first, second);
  hasInputs = second.Size() != 0;
  if (!first.Size() || first.Size() != second.Size()) return false;
  for (int i = 1; i <= first.Size(); ++i) first[i]->Connect(second[i]);
  return true;
}

void ValueInputs(ZORIShapeInOutPlugs& plugs, ZORISpecObject* feature) {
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

// The result of a combining shape is that of its last shape, or that shape when it has none of its own.
void GiveResult(ZORISpecObject_var last, ZORISpecObject& cfs) {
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
  if (feature->IsEqual(reference)) return S_FALSE;  // it is there
  ZORISpecObject_var father, previous, next;
  int position = 0;
  if (Failed(GetInsertionContext(feature, reference, &father.Receive(), &previous.Receive(), &next.Receive(),
                                 position)) ||
      !father) {
    return E_FAIL;
  }
  // The feature may stand there already, as the next one: it leaves its chain, and the one after it is next.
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
    Insertion insertion = FindPlace(feature, reference);
    *father = insertion.father.Detach();
    *previous = insertion.previous.Detach();
    *next = insertion.next.Detach();
    position = insertion.position;
    return S_OK;
  });
}

HRESULT TrevalonCFSInternalServices::PlugFeatures(ZORBaseUnknown* feature, ZORISpecObject* previous,
                                                  ZORISpecObject* next) {
  const ZORISpecObject_var inserted(feature->GetImpl());
  if (!inserted) return E_FAIL;
  const ZORIShapeInOutPlugs_var plugs(inserted);
  if (!plugs) return S_OK;
  bool hasInputs = false;
  if (const ZORIShapeInOutPlugs_var before(previous); before) {
    if (!PlugPairs(*before, inserted, hasInputs) && !hasInputs) ValueInputs(*plugs, previous);
  }
  if (const ZORIShapeInOutPlugs_var after(next); after) {
    if (!PlugPairs(*plugs, next, hasInputs)) ValueInputs(*after, OutputOf(inserted));
  }
  return S_OK;
}

HRESULT TrevalonCFSInternalServices::AggregateFeature(ZORBaseUnknown* feature, ZORISpecObject* father,
                                                      ZORISpecObject* previous, ZORISpecObject* next,
                                                      int position) {
  const ZORISpecObject_var inserted(feature);
  const ZORIMechanicalFeature_var placed(inserted);
  if (!placed) return E_FAIL;
  const ZORISpecObject_var oldFather = FatherOf(inserted);
  if (!oldFather) {
    if (!position) return TrevalonBasicServices::AppendChild(father, inserted);
    if (previous) {
      return TrevalonBasicServices::AddChild(father, inserted, previous, ZORMbiPositionForInsertion_After);
    }
    return next ? TrevalonBasicServices::PrependChild(father, inserted)
                : TrevalonBasicServices::AppendChild(father, inserted);
  }
  if (father && !(oldFather == father) && Failed(placed->ChangeMechanicalFather(father))) return E_FAIL;
  if (previous && Failed(placed->InsertAfter(previous))) return E_FAIL;
  // AddChildAtPosition and UpdateFatherToolPlugs fail also when nothing has to change: for a feature that is
  // at its place, and for one that isn't the last of its tool. So their answers don't count.
  if (!previous) TrevalonBasicServices::AddChildAtPosition(father, inserted, position);
  if (SolidShape(inserted)) {
    if (ZORICFS_var(father)) GiveResult(inserted, *father);
    TrevalonChangePositionBasicServices::UpdateFatherToolPlugs(
        inserted, father, TrevalonChangePositionBasicServices::FMFatherToolAction_Arrived);
  }
  return FatherOf(inserted) == father ? S_OK : E_FAIL;
}

HRESULT TrevalonCFSInternalServices::AppendSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                                              ZORISpecObject* feature,
                                                              const ZORIFmInit::FMAggregation& kind) {
  if (!cfs || !element) return ArgumentError();
  return Failed(TrevalonAliasBasicServices::SetAutoNameFatherIfNeccessary(cfs, element, feature, kind))
             ? E_FAIL
             : S_OK;
}

HRESULT TrevalonCFSInternalServices::RemoveSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                                              const ZORIFmInit::FMAggregation&) {
  return cfs && element ? S_OK : ArgumentError();
}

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

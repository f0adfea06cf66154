#include "TrevalonFunctionalToolInternalServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "LateTypes.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonServices.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalRootFactory.h"
#include "ZORIMechanicalTool.h"

namespace {

bool IsForSurfaces(ZORFmResultType type) {
  return type == ZORFmResultType_WithoutResult || type == ZORFmResultType_Surfacic;
}

// --- Which kind of tool ---

// The kinds of tool for each design mode that a combining shape authorises. Those with `Hybrid` count while
// the debug switch for hybrid bodies and ordered sets is on. None: no tool will do.
struct Authorised {
  ZORFmDesignMode mode;
  ZORMbiToolType surfacic, surfacicHybrid;
  ZORMbiToolType solid, solidHybrid;
};
constexpr Authorised AuthorisedTypes[] = {
    {ZORFmDesignMode_HybridBySetting, ZORMbiToolType_GeometricalSet, ZORMbiToolType_SurfacicSet,
     ZORMbiToolType_MechanicalTool, ZORMbiToolType_SolidBody},
    {ZORFmDesignMode_HybridOnly, ZORMbiToolType_None, ZORMbiToolType_SurfacicSet, ZORMbiToolType_None,
     ZORMbiToolType_HybridBody},
    {ZORFmDesignMode_NeverHybrid, ZORMbiToolType_GeometricalSet, ZORMbiToolType_GeometricalSet,
     ZORMbiToolType_MechanicalTool, ZORMbiToolType_MechanicalTool},
};

// Where the combining shape authorises both ordered and plain tools, an ordered functional set gets an
// ordered tool, any other set a plain one.
ZORMbiToolType ToolTypeInStepWith(ZORFmDesignStatus status, ZORMbiToolType authorised) {
  const bool ordered = status == ZORFmDesignStatus_OrderedGeometricalSet;
  switch (authorised) {
    case ZORMbiToolType_SolidBody:
      return ordered ? ZORMbiToolType_HybridBody : ZORMbiToolType_MechanicalTool;
    case ZORMbiToolType_SurfacicSet:
    case ZORMbiToolType_AnyGeometricalSet:
      return ordered ? ZORMbiToolType_OrderedGeometricalSet : ZORMbiToolType_GeometricalSet;
    default:
      return authorised;
  }
}

// --- What may go where ---

// The kind of the tool; None when it can't be told. For a main functional set with result, its root set tells
// the kind.
ZORMbiToolType KindOfTool(ZORBaseUnknown* tool) {
  const ZORISpecObject_var rootSet = ZORIFunctionalBody_var(tool) ? RootSetOf(tool) : nullptr;
  ZORMbiToolType type = ZORMbiToolType_None;
  TrevalonBasicServices::GetToolType(rootSet ? static_cast<ZORBaseUnknown*>(rootSet.Get()) : tool, type);
  return type;
}

// The kind of tool that one side belongs to: the element, or the target that it is to go under. The kinds of
// both sides must fit together. Some elements fit anywhere, others nowhere.
struct ToolSide {
  enum { Nowhere, Anywhere, Typed } fits = Nowhere;
  ZORMbiToolType type = ZORMbiToolType_None;
};

ToolSide SideOfType(ZORMbiToolType type) {
  return {type == ZORMbiToolType_None ? ToolSide::Nowhere : ToolSide::Typed, type};
}

ToolSide SideOfElement(ZORBaseUnknown* element) {
  // A combining shape stands here for its functional body, which may not exist yet.
  if (ZORIFunctionalBody_var(element) || ZORICFS_var(element)) return {ToolSide::Anywhere};
  if (ZORIFunctionalSpecification_var(element)) {
    // Of a specification, only the body that it holds must fit. Most hold none.
    ZORIMechanicalTool_var body;
    if (Failed(TrevalonServices::GetAggregatedBody(element, &body.Receive()))) return {ToolSide::Anywhere};
    return body ? SideOfType(KindOfTool(body)) : ToolSide();
  }
  return ZORIFunctionalSet_var(element) || ZORIBasicTool_var(element) ? SideOfType(KindOfTool(element))
                                                                      : ToolSide();
}

ToolSide SideOfTarget(ZORBaseUnknown* element, ZORBaseUnknown* target) {
  const bool isSpecification = ZORIFunctionalSpecification_var(element);
  const bool isSet = !isSpecification && ZORIFunctionalSet_var(element);
  // A target that is a specification can't hold functional sets. For other elements, the set around this
  // target decides. In bodies without result or of the old form there may be no such set: tools fit there,
  // but no specification that holds a body.
  if (ZORIFunctionalSpecification_var(target)) {
    if (isSet) return {};
    if (const ZORIFunctionalSet_var set = AncestorOf<ZORIFunctionalSet>(target); set) {
      return SideOfType(KindOfTool(set));
    }
    return !isSpecification && AncestorOf<ZORIFunctionalBody>(target) ? ToolSide{ToolSide::Anywhere}
                                                                      : ToolSide();
  }
  if (ZORIFunctionalSet_var(target)) return SideOfType(KindOfTool(target));
  if (isSpecification) return ZORIFunctionalBody_var(target) ? ToolSide{ToolSide::Anywhere} : ToolSide();
  return ZORIBasicTool_var(target) ? SideOfType(KindOfTool(target)) : ToolSide();
}

// --- New tools ---

HRESULT CreateTool(ZORIContainer* container, const ZORISpecObject_var& part, ZORBaseUnknown* father,
                   int position, ZORMbiToolType type, ZORISpecObject_var& tool) {
  const HRESULT result =
      TrevalonBasicServices::CreateTool(container, part, father, position, type, FALSE, &tool.Receive());
  return Succeeded(result) && tool ? S_OK : E_FAIL;
}

// Makes a tool of the old kind, which is the library's own and not one of the host.
HRESULT CreateOldTool(const ZORISpecObject_var& part, ZORISpecObject_var& tool) {
  const ZORIDescendants_var tree(part);
  if (tree) tool = NewFeature(part, "TrevalonFeatures.feat", "FunctionalTool", "");
  if (!tool) return E_FAIL;
  tree->Append(tool);
  return S_OK;
}

}  // namespace

// Tells which kind of tool the combining shape wants for a result of this type.
HRESULT TrevalonFunctionalToolInternalServices::GetToolTypeFatherAuthorizedByCFS(
    ZORBaseUnknown* reference, const ZORUnicodeString& cfsName, ZORFmResultType type,
    ZORMbiToolType& toolType) {
  toolType = ZORMbiToolType_None;
  ZORFmDesignMode mode = ZORFmDesignMode_None;
  if (Failed(TrevalonCFSServices::GetDesignModeAuthorization(reference, cfsName, mode))) return E_FAIL;
  if (type == ZORFmResultType_FunctionalBody) {
    toolType = ZORMbiToolType_MechanicalTool;
    return S_OK;
  }
  if (!IsForSurfaces(type) && type != ZORFmResultType_Solid) return E_FAIL;
  const bool hybrid = TrevalonDynamicFlagsServices::HybridBodyAndOGSForDebug();
  for (const Authorised& row : AuthorisedTypes) {
    if (row.mode != mode) continue;
    toolType = IsForSurfaces(type) ? (hybrid ? row.surfacicHybrid : row.surfacic)
                                   : (hybrid ? row.solidHybrid : row.solid);
  }
  if (toolType != ZORMbiToolType_None) return S_OK;
  if (mode != ZORFmDesignMode_HybridOnly) return E_FAIL;
  const ZORUnicodeString shape = cfsName.IsEmpty() ? LateTypeOf(CombiningShapeOf(reference)) : cfsName;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_Internal,
                        "Combining shapes of type \"" + shape +
                            "\" are made for hybrid design, which FM_HYBRIDBODY_OGS switches on.");
}

// Tells the kind of tool for the element's result: the kind that the combining shape authorises. Where it
// authorises both ordered and plain tools, the design status of a functional set decides between them.
HRESULT TrevalonFunctionalToolInternalServices::GetValidToolType(
    ZORBaseUnknown* element, ZORBaseUnknown* reference, ZORFmResultType wanted, ZORFmResultType& type,
    ZORMbiToolType& toolType, const ZORUnicodeString& cfsName) {
  type = wanted;
  toolType = ZORMbiToolType_None;
  if (wanted == ZORFmResultType_None &&
      Failed(TrevalonFunctionalResultServices::GetResultType(element, type, cfsName))) {
    return E_FAIL;
  }
  ZORMbiToolType authorised = ZORMbiToolType_None;
  if (Failed(GetToolTypeFatherAuthorizedByCFS(reference, cfsName, type, authorised))) return E_FAIL;
  if (!ZORIFunctionalSet_var(element)) {
    toolType = authorised;
    return S_FALSE;
  }
  ZORFmDesignStatus status = ZORFmDesignStatus_Unknown;
  if (Succeeded(TrevalonFunctionalSetServices::DesignStatus(element, status))) {
    if (status == ZORFmDesignStatus_Unknown) return E_FAIL;
    toolType = ToolTypeInStepWith(status, authorised);
  } else if (type == ZORFmResultType_FunctionalBody ||
             TrevalonDynamicFlagsServices::HybridBodyAndOGSForDebug()) {
    toolType = authorised;
  } else {
    toolType = IsForSurfaces(type) ? ZORMbiToolType_GeometricalSet : ZORMbiToolType_MechanicalTool;
  }
  return S_OK;
}

HRESULT TrevalonFunctionalToolInternalServices::CreateFunctionalTool(
    ZORBaseUnknown* element, ZORBaseUnknown* reference, const ZORFmResultType& type, ZORISpecObject** tool,
    ZORBoolean makeCurrent, ZORBaseUnknown* target, ZORMbiPositionForInsertion position,
    const ZORUnicodeString& cfsName) {
  if (!element || !tool) return ArgumentError();
  *tool = nullptr;
  ZORBoolean isInMainSet = ZORIContainer_var(element) ? TRUE : FALSE;
  if (!isInMainSet && Failed(TrevalonFunctionalBodyServices::IsInAMainFuncSet(element, isInMainSet))) {
    return E_FAIL;
  }
  if (isInMainSet) {
    return CreateFunctionalTool_NewTree(element, reference, type, tool, makeCurrent, target, position,
                                        cfsName);
  }
  // Functional bodies of the old form have their result in an ordinary body.
  return TrevalonBasicServices::CreateTool(nullptr, element, nullptr, 0, ZORMbiToolType_SolidBody,
                                           makeCurrent, tool);
}

// Makes a tool in the "new tree", where functional bodies are main functional sets.
HRESULT TrevalonFunctionalToolInternalServices::CreateFunctionalTool_NewTree(
    ZORBaseUnknown* element, ZORBaseUnknown* reference, const ZORFmResultType& type, ZORISpecObject** tool,
    ZORBoolean makeCurrent, ZORBaseUnknown* target, ZORMbiPositionForInsertion position,
    const ZORUnicodeString& cfsName) {
  if (!element || !tool) return ArgumentError();
  *tool = nullptr;
  const ZORISpecObject_var part(PartOf(element));
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(element);
  ZORISpecObject_var current;
  if (!part || !container ||
      (!makeCurrent && Failed(TrevalonBasicServices::GetCurrentFeature(part, &current.Receive())))) {
    return E_FAIL;
  }

  ZORISpecObject_var made;
  const auto make = [&]() -> HRESULT {
    if (TrevalonFlags::FM_OLD_FUNCTOOL()) return CreateOldTool(part, made);
    ZORFmResultType resultType = ZORFmResultType_None;
    ZORMbiToolType toolType = ZORMbiToolType_None;
    if (Failed(GetValidToolType(element, reference ? reference : element, type, resultType, toolType,
                                cfsName))) {
      return E_FAIL;
    }
    if (IsForSurfaces(resultType)) {
      return CreateSurfacicTool(container, part, toolType, target, position, &made.Receive());
    }
    if (resultType != ZORFmResultType_Solid) return E_FAIL;
    return CreateSolidTool(container, part, toolType, target, position, &made.Receive());
  };
  if (Failed(make()) || !made) return E_FAIL;
  MadeFeature madeTool(made);
  // Without `makeCurrent`, the feature that was current before becomes current again.
  if (makeCurrent) current = made;
  if (current && Failed(TrevalonBasicServices::SetCurrentFeature(current, part))) return E_FAIL;
  madeTool.Keep();
  return HandOut(made, tool);
}

// Makes a geometrical set for surfaces. It goes into the target or, without one, into the part. But if the
// target is a functional body, or lies in one, the new set goes into the tool around the outermost body, if
// there is such a tool.
HRESULT TrevalonFunctionalToolInternalServices::CreateSurfacicTool(ZORIContainer* container,
                                                                   ZORISpecObject* part, ZORMbiToolType type,
                                                                   ZORBaseUnknown* target,
                                                                   ZORMbiPositionForInsertion position,
                                                                   ZORISpecObject** tool) {
  if (!ZORIMechanicalRootFactory_var(container)) return E_FAIL;
  ZORISpecObject_var father(target ? target : part);
  int place = -1;  // behind all others
  if (target && !part->IsEqual(target)) {
    ZORISpecObject_var body;
    ZORIBasicTool_var toolAround;
    int ignored = -1;
    GetValidDestinationForGS(target, &body.Receive(), &toolAround.Receive(), ignored);
    if (toolAround && position >= ZORMbiPositionForInsertion_Default &&
        position <= ZORMbiPositionForInsertion_Inside) {
      father = toolAround;
      if (position == ZORMbiPositionForInsertion_Inside) place = 0;
    }
  }
  ZORISpecObject_var made;
  if (Failed(CreateTool(container, part, father, place, type, made))) return E_FAIL;
  return HandOut(made, tool);
}

HRESULT TrevalonFunctionalToolInternalServices::CreateSolidTool(ZORIContainer* container,
                                                                ZORISpecObject* part, ZORMbiToolType type,
                                                                ZORBaseUnknown* target,
                                                                ZORMbiPositionForInsertion position,
                                                                ZORISpecObject** tool) {
  ZORISpecObject_var made;
  if (Failed(CreateTool(container, part, nullptr, 0, type, made))) return E_FAIL;
  const ZORIFunctionalSpecification_var holder(target);
  if (holder && position == ZORMbiPositionForInsertion_Inside && Failed(holder->AddElement(made))) {
    TrevalonBasicServices::DeleteFeature(made);
    return E_FAIL;
  }
  return HandOut(made, tool);
}

HRESULT TrevalonFunctionalToolInternalServices::GetValidDestinationForGS(ZORBaseUnknown* target,
                                                                         ZORISpecObject** father,
                                                                         ZORIBasicTool** tool,
                                                                         int& position) {
  position = -1;
  if (!target || !father || !tool) return ArgumentError();
  *father = nullptr;
  *tool = nullptr;
  // Each round starts further up: at a specification that holds the tool found.
  for (ZORISpecObject_var from(target); from;) {
    ZORIFunctionalBody_var body(from);
    if (!body) body = AncestorOf<ZORIFunctionalBody>(from);
    ZORIBasicTool_var holder;
    if (body) {
      holder = AncestorOf<ZORIBasicTool>(body);
    } else {
      holder = from;
      if (!holder) holder = AncestorOf<ZORIBasicTool>(from);
    }
    if (!holder) return E_FAIL;
    if (const auto specification = AncestorOf<ZORIFunctionalSpecification>(holder); specification) {
      from = specification;
      continue;
    }
    if (!body) {
      ZORISpecObject_var itself(holder);
      return HandOut(itself, father);
    }
    const HRESULT found = TrevalonChangePositionBasicServices::GetPosition(body, holder, position);
    *father = ZORISpecObject_var(body).Detach();
    *tool = holder.Detach();
    return found;
  }
  return E_FAIL;
}

HRESULT TrevalonFunctionalToolInternalServices::IsACompatibleToolType(ZORBaseUnknown* element,
                                                                      ZORBaseUnknown* target,
                                                                      ZORBoolean& compatible,
                                                                      const ZORBoolean& checkLinearity) {
  compatible = FALSE;
  if (!element) return ArgumentError();
  if (!target) {
    compatible = TRUE;
    return S_FALSE;
  }
  const ToolSide source = SideOfElement(element);
  if (source.fits == ToolSide::Nowhere) return S_FALSE;
  const ToolSide destination = source.fits == ToolSide::Anywhere ? source : SideOfTarget(element, target);
  if (destination.fits == ToolSide::Nowhere) return S_FALSE;
  if (destination.fits == ToolSide::Anywhere) {
    compatible = TRUE;
    return S_OK;
  }
  const HRESULT compared =
      TrevalonBasicServices::IsACompatibleToolType(source.type, destination.type, compatible);
  if (!checkLinearity) return compared;
  if (Failed(compared)) return E_FAIL;
  return compatible &&
                 Failed(TrevalonChangePositionServices::CheckSurfacicLinearity(element, target, compatible))
             ? E_FAIL
             : S_OK;
}

HRESULT TrevalonFunctionalToolInternalServices::IsACompatibleToolTypeForImport(ZORBaseUnknown* source,
                                                                               ZORBaseUnknown* target,
                                                                               ZORBoolean& compatible) {
  const ZORIFunctionalBody_var body = BodyOf(target);
  // Bodies without result and those of the old form are no functional sets.
  compatible = body && !ZORIFunctionalSet_var(body);
  return compatible ? S_OK : IsACompatibleToolType(source, target, compatible, FALSE);
}

HRESULT TrevalonFunctionalToolInternalServices::IsAFunctionalTool(ZORMbiToolType toolType,
                                                                  ZORFmResultType type, ZORBaseUnknown* tool,
                                                                  ZORBoolean& answer) {
  answer = FALSE;
  if (!tool) return ArgumentError();
  if (!tool->GetImpl()) return E_FAIL;
  // A tool of the old kind can hold any result.
  if (IsAKindOf(tool, "FunctionalTool")) {
    answer = TRUE;
    return S_OK;
  }
  if (type == ZORFmResultType_FunctionalBody) return TrevalonBasicServices::IsASolidBody(tool, answer);
  if (toolType == ZORMbiToolType_Any) {
    if (!IsForSurfaces(type) && type != ZORFmResultType_Solid) return E_FAIL;
    toolType = IsForSurfaces(type) ? ZORMbiToolType_GeometricalSet : ZORMbiToolType_MechanicalTool;
  }
  return TrevalonBasicServices::IsATool(tool, toolType, answer);
}

// Where functional bodies and main functional sets go: the father that can hold them, and the place under it.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonServices.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"

namespace {

using Verdict = ZORIFunctionalPartManagement::ValidateTool;
using Errors = TrevalonErrorObjServices;

bool IsMainSetType(ZORFmResultType type) {
  return type == ZORFmResultType_None || type == ZORFmResultType_FunctionalBody ||
         (type >= ZORFmResultType_WithoutResult && type <= ZORFmResultType_Surfacic);
}

ZORIPrtPart_var PartOfEither(ZORBaseUnknown* context, ZORBaseUnknown* element) {
  const ZORIPrtPart_var part = context ? PartOf(context) : nullptr;
  return part || !element ? part : PartOf(element);
}

bool IsGeometricalSet(ZORBaseUnknown* tool) { return Says(&TrevalonBasicServices::IsAGeometricalSet, tool); }

ZORISpecObject_var CurrentOrMainTool(const ZORIPrtPart_var& part) {
  ZORISpecObject_var tool;
  TrevalonServices::GetCurrentTool(part, &tool.Receive());
  if (!tool) part->GetPartBody(tool.Receive());
  return tool;
}

// The geometrical set around a geometrical set.
ZORISpecObject_var EnclosingSet(const ZORISpecObject_var& set) {
  if (!IsGeometricalSet(set)) return nullptr;
  const ZORIBasicTool_var enclosing = AncestorOf<ZORIBasicTool>(set);
  return enclosing && IsGeometricalSet(enclosing) ? ZORISpecObject_var(enclosing) : nullptr;
}

// Tells the designer why the tool can't hold the result. When nobody chose the tool, this is no error but
// only an information, as the caller may find another place.
HRESULT RefuseTool(const ZORISpecObject_var& tool, bool isIncompatible, bool isChosen) {
  if (isIncompatible) {
    return isChosen ? ReturnNewError(&Errors::NewError_0027_TheBodyIsNotCompatible, tool, "")
                    : ReturnNewError(&Errors::NewError_0028_INFO_TheBodyIsNotCompatible, tool, "");
  }
  return isChosen ? ReturnNewError(&Errors::NewError_0002_TheBodyIsNotEmpty, tool, "")
                  : ReturnNewError(&Errors::NewError_0001_INFO_TheBodyIsNotEmpty, tool, "");
}

int PositionIn(ZORIDescendants* father, const ZORISpecObject_var& child) {
  return child ? father->GetPosition(child) : 0;
}

// 0 stands for no position, and stays 0.
int PositionBehind(int position) { return position > 0 ? position + 1 : 0; }

// The position under the part that the designer's selection suggests; 0 when it suggests none.
int PositionSuggestedBy(ZORIDescendants* part, ZORBaseUnknown* reference) {
  if (ZORIFunctionalBody_var(reference)) return PositionBehind(PositionIn(part, reference));
  if (IsGeometricalSet(reference) && !AncestorOf<ZORIFunctionalBody>(reference))
    return part->GetNumberOfChildren() + 1;
  ZORISpecObject_var beside;
  if (Failed(TrevalonBasicServices::GetMasterFatherTool(reference, &beside.Receive(),
                                                        ZORMbiToolType_SolidBody))) {
    beside = MainSetOf(reference, ZORFmResultType_Unchecked);
  }
  return PositionBehind(PositionIn(part, beside));
}

// Links the set's combining shape with the tool. The set may have no combining shape yet.
HRESULT LinkCFSOf(ZORBaseUnknown* mainSet, ZORISpecObject* tool) {
  const ZORICFS_var cfs = CombiningShapeOf(mainSet);
  return cfs ? TrevalonCFSInternalServices::LinkCFSWithTool(cfs, tool) : S_OK;
}

// Puts the set right behind the position. Without position, it goes behind the current feature if the tool is
// an ordered set and this feature is one of its children, else to the end.
HRESULT AddSurfacicToTool(ZORBaseUnknown* mainSet, ZORISpecObject* tool, int position) {
  if (position >= 1) return TrevalonBasicServices::AddChildAtPosition(tool, mainSet, position + 1);
  ZORISpecObject_var current;
  if (IsGeometricalSet(tool) || Failed(TrevalonBasicServices::GetCurrentFeature(tool, &current.Receive()))) {
    return TrevalonBasicServices::AppendChild(tool, mainSet);
  }
  if (!current) return E_FAIL;
  const int currentPosition = PositionIn(ZORIDescendants_var(tool), current);
  return currentPosition > 0 ? TrevalonBasicServices::AddChildAtPosition(tool, mainSet, currentPosition + 1)
                             : TrevalonBasicServices::AppendChild(tool, mainSet);
}

}  // namespace

HRESULT TrevalonFunctionalBodyInternalServices::GetValidFatherToolForMainFuncSet(
    ZORBaseUnknown* element, ZORBaseUnknown* context, ZORICFS* cfs, ZORFmDesignMode mode,
    ZORBaseUnknown* reference, const ZORFmResultType& type, ZORISpecObject** tool, ZORBoolean& fromReference,
    int& position) {
  position = -1;
  if (!element || !tool || !IsMainSetType(type)) return ArgumentError();
  *tool = nullptr;
  fromReference = FALSE;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const ZORIPrtPart_var part = PartOfEither(context, element);
  const ZORISpecObject_var father = FatherOf(element);
  const bool isInTool = ZORIBasicTool_var(father);
  if (!part || !ZORISpecObject_var(element) || (father && !isInTool && !ZORIPrtPart_var(father))) {
    return E_FAIL;
  }
  ZORISpecObject_var candidate(ToolAt(reference));
  fromReference = candidate ? TRUE : FALSE;
  if (!candidate) candidate = isInTool ? father : CurrentOrMainTool(part);
  const bool isChosen = isInTool || (fromReference && type >= ZORFmResultType_WithoutResult &&
                                     type != ZORFmResultType_WithResult);

  ZORISpecObject_var refused;  // the innermost geometrical set that can't hold the result
  while (candidate) {
    Verdict verdict = ZORIFunctionalPartManagement::ValidateTool_None;
    ZORICFS_var usingCFS;
    if (Failed(TrevalonInternalServices::ValidateTool(cfs ? cfs : element, "", candidate, type, mode, verdict,
                                                      &usingCFS.Receive()))) {
      return E_FAIL;
    }
    const bool isOwnTool = isInTool && verdict == ZORIFunctionalPartManagement::ValidateTool_ToolOfCFS &&
                           usingCFS == (cfs ? ZORICFS_var(cfs) : CombiningShapeOf(element));
    ZORISpecObject_var accepted;
    if (isOwnTool || verdict == ZORIFunctionalPartManagement::ValidateTool_Valid) accepted = candidate;
    // When nobody has chosen the refused tool, another tool will do if it is the only one that can hold the
    // result.
    if (!accepted && !isChosen && !TrevalonFlags::FM_CCP_PASTE_ONLY_IWO())
      GetUniqueFatherValidTool(element, cfs, part, candidate, type, &accepted.Receive());
    if (accepted) {
      // The result is to lie beside the geometrical set that couldn't hold it.
      const HRESULT found =
          refused ? TrevalonChangePositionBasicServices::GetPosition(refused, accepted, position) : S_OK;
      *tool = accepted.Detach();
      return found;
    }

    // Geometrical sets can lie in others: when one can't hold the result, the set around it may.
    const bool mayClimb = type == ZORFmResultType_WithoutResult || type == ZORFmResultType_Surfacic;
    const ZORISpecObject_var enclosing = mayClimb ? EnclosingSet(candidate) : nullptr;
    if (!enclosing)
      return RefuseTool(candidate, verdict == ZORIFunctionalPartManagement::ValidateTool_Refused, isChosen);
    if (!refused) refused = candidate;
    candidate = enclosing;
  }
  return E_FAIL;
}

HRESULT TrevalonFunctionalBodyInternalServices::GetUniqueFatherValidTool(ZORBaseUnknown* element,
                                                                         ZORICFS* cfs, ZORIPrtPart* part,
                                                                         ZORISpecObject* excluded,
                                                                         const ZORFmResultType& type,
                                                                         ZORISpecObject** tool) {
  if (!element || !tool || !IsMainSetType(type)) return ArgumentError();
  *tool = nullptr;
  const ZORIDescendants_var tree(part ? ZORIPrtPart_var(part) : PartOf(element));
  if (!tree) return E_FAIL;
  ZORISpecObject_var current(excluded);
  if (!excluded && Failed(TrevalonServices::GetCurrentTool(tree, &current.Receive()))) return E_FAIL;
  const ZORICFS_var shape = cfs ? ZORICFS_var(cfs) : CombiningShapeOf(element);
  ZORBaseUnknown* const validated = shape ? static_cast<ZORBaseUnknown*>(shape.Get()) : element;

  ZORListValZORISpecObject_var tools;
  tree->GetDirectChildren(ZORIBasicTool::ClassName(), tools);
  ZORISpecObject_var only;
  for (const ZORISpecObject_var& candidate : tools) {
    if (candidate == current) continue;
    Verdict verdict = ZORIFunctionalPartManagement::ValidateTool_None;
    ZORICFS_var usingCFS;
    if (Failed(TrevalonInternalServices::ValidateTool(validated, "", candidate, type, ZORFmDesignMode_None,
                                                      verdict, &usingCFS.Receive()))) {
      continue;
    }
    const bool isOwn =
        verdict == ZORIFunctionalPartManagement::ValidateTool_ToolOfCFS && shape && shape == usingCFS;
    if (verdict != ZORIFunctionalPartManagement::ValidateTool_Valid && !isOwn) continue;
    if (only) return E_FAIL;  // more than one tool would do
    only = candidate;
  }
  return only ? HandOut(only, tool) : E_FAIL;
}

// Whether the tool is of the kind that the combining shape and the design mode want for the result.
HRESULT TrevalonFunctionalBodyInternalServices::IsFatherAuthorizedForMainFuncSet(
    ZORBaseUnknown* element, const ZORUnicodeString& cfsType, ZORBaseUnknown* tool, ZORFmResultType type,
    ZORFmDesignMode mode, ZORBoolean& authorized) {
  authorized = FALSE;
  if (!tool) return ArgumentError();
  ZORMbiToolType toolType = ZORMbiToolType_None;
  if (Failed(TrevalonFunctionalToolInternalServices::GetToolTypeFatherAuthorizedByCFS(element, cfsType, type,
                                                                                      toolType))) {
    return E_FAIL;
  }
  // Where the combining shape accepts both plain and hybrid bodies, the design mode decides.
  const bool hybrid = mode == ZORFmDesignMode_HybridOnly;
  if (hybrid || mode == ZORFmDesignMode_NeverHybrid) {
    if (toolType == ZORMbiToolType_SolidBody) {
      toolType = hybrid ? ZORMbiToolType_HybridBody : ZORMbiToolType_MechanicalTool;
    } else if (toolType == ZORMbiToolType_AnyGeometricalSet) {
      toolType = hybrid ? ZORMbiToolType_OrderedGeometricalSet : ZORMbiToolType_GeometricalSet;
    }
  }
  return TrevalonFunctionalToolInternalServices::IsAFunctionalTool(toolType, type, tool, authorized);
}

// Finds the father for a main functional set. A set with result needs a tool, which may be made for it; any
// other set can also lie right under the part.
HRESULT TrevalonFunctionalBodyInternalServices::CreateOrRetrieveFatherMainFuncSet(
    ZORBaseUnknown* mainSet, ZORBaseUnknown* context, ZORICFS* cfs, ZORFmDesignMode mode,
    ZORBaseUnknown* reference, const ZORFmCreationMode& creation, ZORISpecObject** father,
    ZORFmResultType& type, ZORBoolean& created, int& position) {
  created = FALSE;
  position = -1;
  if (!mainSet || !father) return ArgumentError();
  *father = nullptr;
  if (Failed(GetMainFuncSetResultType(mainSet, type))) return E_FAIL;
  switch (type) {
    case ZORFmResultType_WithoutResult:
    case ZORFmResultType_FunctionalBody:
      return GetMainFuncSetNoneFather(mainSet, context, cfs, mode, reference, type, father, position);
    case ZORFmResultType_Solid:
    case ZORFmResultType_Surfacic:
      return TrevalonInternalServices::CreateOrRetrieveFatherTool(mainSet, cfs, mode, reference,
                                                                  ZORMbiPositionForInsertion_Default, type,
                                                                  creation, father, created, position);
    default:
      return E_FAIL;
  }
}

// Finds the father of a main functional set without result, or of a functional body of the old form. A body
// of the old form always lies right under the part. So does a main functional set, unless there is a
// reference and a tool is found that can hold the set.
HRESULT TrevalonFunctionalBodyInternalServices::GetMainFuncSetNoneFather(
    ZORBaseUnknown* element, ZORBaseUnknown* context, ZORICFS* cfs, ZORFmDesignMode mode,
    ZORBaseUnknown* reference, ZORFmResultType type, ZORISpecObject** father, int& position) {
  const bool isAccepted = type == ZORFmResultType_WithoutResult || type == ZORFmResultType_FunctionalBody;
  if (!element || !father || !isAccepted) return ArgumentError();
  *father = nullptr;
  ZORISpecObject_var found;
  if (!reference) {
    found = PartOfEither(context, element);
  } else if (const ZORPathElement_var path = AsPath(reference); path) {
    ZORIFunctionalBody_var body;
    TrevalonBaseUIServices::GetFunctionalBodyInPath(path, &body.Receive());
    ZORISpecObject_var target = body ? ZORISpecObject_var(body) : ZORISpecObject_var(ToolAt(path));
    if (target) return GetMainFuncSetNoneFather(element, context, cfs, mode, target, type, father, position);
    ZORIPrtPart_var part;
    TrevalonBaseUIServices::GetPartInPath(path, &part.Receive(), FALSE);
    found = part;
  } else if (ZORIPrtPart_var(reference) || type == ZORFmResultType_FunctionalBody) {
    found = PartOf(reference);  // functional bodies of the old form lie right under the part
  } else {
    ZORBoolean created = FALSE;
    const HRESULT result = TrevalonInternalServices::CreateOrRetrieveFatherTool(
        element, cfs, mode, reference, ZORMbiPositionForInsertion_Default, type, ZORFmCreationMode_Retrieve,
        &found.Receive(), created, position);
    // It is no error when no tool is found: then the part is the father.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    if (result != S_OK) found = PartOf(reference);
  }
  return found ? HandOut(found, father) : E_FAIL;
}

// Tells by `bodiesFirst` whether the element is a functional body of the old form.
HRESULT TrevalonFunctionalBodyInternalServices::GetMainFuncSetPositionInTree(ZORBaseUnknown* element,
                                                                             ZORBoolean& bodiesFirst) {
  bodiesFirst = FALSE;
  if (!element) return ArgumentError();
  return Failed(IsAMainFuncSet(element, bodiesFirst, ZORFmResultType_FunctionalBody)) ? E_FAIL : S_OK;
}

HRESULT TrevalonFunctionalBodyInternalServices::GetMainFuncSetNonePosition(
    ZORBaseUnknown*, ZORISpecObject* part, ZORBaseUnknown* reference, ZORBoolean bodiesFirst, int& position) {
  position = 0;
  if (!part) return ArgumentError();
  const ZORIPrtPart_var asPart(part);
  const ZORIDescendants_var tree(part);
  if (!asPart || !tree) return E_FAIL;

  // A functional body of the old form goes behind the last functional body under the part or, when there is
  // none, before the part's main body.
  if (bodiesFirst) {
    ZORListValZORISpecObject_var bodies;
    tree->GetDirectChildren(ZORIFunctionalBody::ClassName(), bodies);
    ZORISpecObject_var mainTool;
    if (!bodies.Size()) asPart->GetPartBody(mainTool.Receive());
    position =
        bodies.Size() ? PositionBehind(PositionIn(tree, bodies[bodies.Size()])) : PositionIn(tree, mainTool);
    return position ? S_OK : E_FAIL;
  }
  if (reference && !asPart->IsEqual(reference)) position = PositionSuggestedBy(tree, reference);
  if (!position) position = tree->GetNumberOfChildren() + 1;
  return S_OK;
}

HRESULT TrevalonFunctionalBodyInternalServices::InsertMainFuncSetNoneAtValidPosition(
    ZORBaseUnknown* element, ZORBaseUnknown* context, ZORFmDesignMode mode, ZORBaseUnknown* reference,
    ZORFmResultType type, ZORBoolean bodiesFirst) {
  if (!element) return ArgumentError();
  ZORISpecObject_var father;
  int position = -1;
  if (Failed(GetMainFuncSetNoneFather(element, context, nullptr, mode, reference, type, &father.Receive(),
                                      position)) ||
      Failed(GetMainFuncSetNonePosition(element, father, reference, bodiesFirst, position))) {
    return E_FAIL;
  }
  return TrevalonBasicServices::AddChildAtPosition(father, element, position);
}

// Puts a main functional set under the father that suits its result. A tool that was made for it is deleted
// when this fails.
HRESULT TrevalonFunctionalBodyInternalServices::InsertMainFuncSetAtValidPosition(
    ZORBaseUnknown* mainSet, ZORBaseUnknown* context, ZORICFS* cfs, ZORFmDesignMode mode,
    ZORBaseUnknown* reference, const ZORFmCreationMode& creation) {
  if (!mainSet) return ArgumentError();
  ZORISpecObject_var father;
  ZORFmResultType type = ZORFmResultType_None;
  ZORBoolean created = FALSE;
  int position = -1;
  const HRESULT found = CreateOrRetrieveFatherMainFuncSet(mainSet, context, cfs, mode, reference, creation,
                                                          &father.Receive(), type, created, position);
  if (Failed(found)) return E_FAIL;
  if (!father) return found;  // no tool was found, and none may be made

  HRESULT inserted = E_FAIL;
  if (!ZORIBasicTool_var(father)) {
    if (type == ZORFmResultType_WithoutResult || type == ZORFmResultType_FunctionalBody) {
      inserted = InsertInPart(mainSet, father, reference);
    }
  } else if (type == ZORFmResultType_Solid) {
    inserted = InsertSolidInTool(mainSet, father);
  } else if (type == ZORFmResultType_WithoutResult && Says(&TrevalonBasicServices::IsASurfacicSet, father)) {
    inserted = position >= 1 ? TrevalonBasicServices::AddChildAtPosition(father, mainSet, position)
                             : TrevalonBasicServices::AppendChild(father, mainSet);
  } else if (type == ZORFmResultType_Surfacic && Says(&TrevalonBasicServices::IsASurfacicSet, father)) {
    inserted = AddSurfacicToTool(mainSet, father, position);
    if (Succeeded(inserted)) inserted = LinkCFSOf(mainSet, father);
    // The new set becomes the current feature. For a set with a solid, the tool is current instead, if the
    // tool was made for the set.
    if (Succeeded(inserted)) inserted = TrevalonBasicServices::SetCurrentFeature(mainSet, nullptr);
  }
  if (Succeeded(inserted)) return found;
  if (created) TrevalonBasicServices::DeleteFeature(father);
  return E_FAIL;
}

HRESULT TrevalonFunctionalBodyInternalServices::InsertInPart(ZORBaseUnknown* mainSet, ZORISpecObject* part,
                                                             ZORBaseUnknown* reference) {
  ZORBoolean bodiesFirst = FALSE;
  int position = 0;
  if (Failed(GetMainFuncSetPositionInTree(mainSet, bodiesFirst)) ||
      Failed(GetMainFuncSetNonePosition(mainSet, part, reference, bodiesFirst, position))) {
    return E_FAIL;
  }
  return TrevalonBasicServices::AddChildAtPosition(part, mainSet, position);
}

// Links the set's combining shape with the tool, and puts the set there if it has no father yet. A set that
// lies there already stays as it is. The tool of a solid holds at most one functional body.
HRESULT TrevalonFunctionalBodyInternalServices::InsertSolidInTool(ZORBaseUnknown* mainSet,
                                                                  ZORISpecObject* tool) {
  const ZORIDescendants_var content(tool);
  if (!content) return E_FAIL;
  ZORListValZORISpecObject_var bodies;
  content->GetDirectChildren(ZORIFunctionalBody::ClassName(), bodies);
  if (bodies.Size()) return bodies.Size() == 1 && bodies[1] == mainSet ? S_OK : E_FAIL;
  if (Failed(LinkCFSOf(mainSet, tool))) return E_FAIL;
  return FatherOf(mainSet) ? S_OK : InsertInTool(content, nullptr, mainSet);
}

HRESULT TrevalonFunctionalBodyInternalServices::InsertInTool(ZORIDescendants* tool, ZORBaseUnknown*,
                                                             ZORBaseUnknown* child) {
  if (!tool || !child) return E_FAIL;
  if (Failed(TrevalonBasicServices::PrependChild(tool, child))) return E_FAIL;
  const HRESULT plugged = TrevalonChangePositionBasicServices::UpdateFatherToolPlugs(
      child, tool, TrevalonChangePositionBasicServices::FMFatherToolAction_Arrived);
  return Failed(plugged) ? E_FAIL : S_OK;
}

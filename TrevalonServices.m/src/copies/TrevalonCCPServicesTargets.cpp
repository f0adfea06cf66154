// Where pasted elements go: the bodies and sets that receive them.
#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "IsUnder.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonServices.h"
#include "WidestCFSType.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZORPathElement.h"

namespace {

// The part that receives the copy, and the place that the designer chose in it, else the part itself.
struct Target {
  ZORIFunctionalPart_var part;
  ZORPathElement_var path;

  Target(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* targets)
      : part(TrevalonDocumentServices::GetPart(copy)),
        path(ZORPathElement_var::Adopt(part ? TrevalonBaseUIServices::GetTargetPath(part, targets)
                                            : nullptr)) {}
};

// Lists the copies that may need a place in a body, because what held their sources wasn't copied along.
std::vector<ZORBaseUnknown*> ListLooseCopies(const ZORBaseUnknown_Associations& associations,
                                             bool onlyFirst = false) {
  std::vector<ZORBaseUnknown*> loose;
  for (const IID& kind : {ZORIFunctionalSpecification::ClassId(), ZORIFunctionalSet::ClassId()}) {
    for (const int pair : associations.FindPairs(kind)) {
      ZORBaseUnknown* const copy = associations.IsAssociatedTo(pair);
      if (ZORIFunctionalBody_var(copy)) continue;
      if (Says(&TrevalonCCPServices::WithFavoriteSpecificationsToManage, copy, associations))
        loose.push_back(copy);
      if (onlyFirst && !loose.empty()) return loose;
    }
  }
  return loose;
}

// Widens the type of a new body, which is made for the first copy that needs one, but must accept the others,
// too.
void WidenTypeForAll(const ZORBaseUnknown_Associations& associations, ZORUnicodeString& type) {
  std::set<std::string> types;
  for (ZORBaseUnknown* const copy : ListLooseCopies(associations)) {
    ZORUnicodeString copyType;
    TrevalonCCPServices::GetPropertyCFSType(associations.WasAssociatedTo(copy), copyType);
    if (!copyType.IsEmpty()) types.insert(copyType.GetText());
  }
  if (const ZORUnicodeString widest = WidestCFSType(types); !widest.IsEmpty()) type = widest;
}

// Finds the body that the path leads to. When it leads to a tool, this is the body in the tool.
ZORIFunctionalBody_var BodyAt(const ZORPathElement_var& path) {
  if (const ZORIFunctionalBody_var body = BodyOf(path); body) return body;
  const ZORIBasicTool_var tool = ToolAt(path);
  return tool ? BodyOf(tool) : nullptr;
}

ZORIFunctionalBody_var CurrentBodyOf(const ZORIFunctionalPart_var& part) {
  ZORIFunctionalBody_var body;
  TrevalonFunctionalBodyServices::GetCurrentFunctionalBody(part, &body.Receive(), ZORFmDesignMode_None);
  return body;
}

// Sees to it that the copy doesn't go into a body that is pasted along with it. The paste fails when such a
// body stands where the designer chose to paste; when it is only the current one, it isn't used. When there
// is neither a chosen nor a current body to use, a new one gets a type that fits all copies, if any does.
HRESULT AvoidCopiedBodies(const Target& target, const ZORBaseUnknown_Associations& associations,
                          unsigned int& status, ZORUnicodeString& type) {
  const auto wasCopied = [&](const ZORIFunctionalBody_var& body) {
    return body && associations.WasAssociatedTo(body);
  };
  const ZORIFunctionalBody_var chosen = BodyAt(target.path), current = CurrentBodyOf(target.part);
  if (wasCopied(chosen)) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0002_TheBodyIsNotEmpty, ToolAt(target.path),
                          "");
  }
  if (wasCopied(current)) status |= ZORFmFuncBodyStatus_OnlyTarget;
  if (!chosen && (!current || wasCopied(current))) WidenTypeForAll(associations, type);
  return S_OK;
}

// The type of the destination's combining shape; without one, the type that the source brought along.
HRESULT ReadCFSType(ZORBaseUnknown* source, ZORPathElement* destination, ZORUnicodeString& type) {
  if (destination && Succeeded(TrevalonCFSServices::GetCFSType(destination, type)) && !type.IsEmpty())
    return S_OK;
  return TrevalonCCPServices::GetPropertyCFSType(source, type);
}

// Whether one of the copies needs the tool, and lies in a functional body inside the same tool: then tool and
// copy would need each other.
bool IsInTemplateCycle(const ZORISpecObject_var& tool, const ZORBaseUnknown_Associations& associations) {
  ZORListValZORBaseUnknown_var pointing;
  TrevalonBasicServices::GetPointingSpec(tool, ZORIFunctionalSpecification::ClassId(), FALSE, pointing);
  for (const ZORBaseUnknown_var& specification : pointing) {
    ZORIFunctionalBody_var body;
    if (!associations.WasAssociatedTo(specification.Get()) ||
        Failed(TrevalonFunctionalBodyServices::GetFunctionalBody(specification, &body.Receive())) || !body)
      continue;
    if (IsUnder(body, tool)) return true;
  }
  return false;
}

}  // namespace

// Finds or makes the functional body that receives the copy. `targetPath` gets the place that the designer
// chose, else the part.
HRESULT TrevalonCCPServices::CreateOrRetrieveFunctionalBody(
    ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
    ZORListValZORBaseUnknown_var* targets, ZORPathElement* destination, const ZORFmCreationMode& mode,
    ZORIFunctionalBody** body, ZORPathElement** targetPath, ZORBoolean& created) {
  created = FALSE;
  if (!copy || !body || !targetPath) return ArgumentError();
  *body = nullptr;
  *targetPath = nullptr;
  ZORISpecObject_var source;
  if (Failed(GetSourceFeature(copy, associations, &source.Receive()))) return E_FAIL;
  ZORUnicodeString type;
  if (Failed(ReadCFSType(source, destination, type))) return E_FAIL;
  Target target(copy, targets);
  if (!target.path) return E_FAIL;

  unsigned int status = TrevalonFunctionalBodyServices::GetFunctionalBodyStatus(copy);
  const HRESULT avoided = AvoidCopiedBodies(target, associations, status, type);
  if (Failed(avoided)) return avoided;
  ZORBoolean inSet = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregatedBy(source, ZORIFunctionalSet::ClassId(), inSet)))
    return E_FAIL;
  ZORUnicodeString catalog;
  const HRESULT result = TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody(
      target.part, target.path, inSet ? source.Get() : copy, status, mode, body, created, &catalog, &type);
  if (Failed(result)) return E_FAIL;
  HandOut(target.path, targetPath);
  return result;
}

// Finds the father of a pasted main set. This is the tool that was copied with the set; with the mode Create,
// such a tool is only taken inside a copied specification. Otherwise the father is the part or a tool, as
// suits the place that the designer chose; this tool may be new. `targetPath` gets what the designer chose,
// else the part, or null when the father was copied along.
HRESULT TrevalonCCPServices::CreateOrRetrieveMainFuncSetFather(
    ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
    ZORListValZORBaseUnknown_var* targets, const ZORFmCreationMode& mode, ZORISpecObject** father,
    ZORPathElement** targetPath, ZORBoolean& created) {
  created = FALSE;
  if (!copy || !father || !targetPath) return ArgumentError();
  *father = nullptr;
  *targetPath = nullptr;
  ZORBoolean inSpecification = FALSE, inTool = FALSE;
  ZORBaseUnknown_var specification, tool;
  if (Failed(IsAggregatedByCopiedElem(copy, associations, ZORIFunctionalSpecification::ClassId(),
                                      inSpecification, &specification.Receive())))
    return E_FAIL;
  // In a copied specification, the set stays in the tool that holds it there.
  if (inSpecification) {
    ZORISpecObject_var nearest(AncestorOf<ZORIBasicTool>(copy));
    return nearest ? HandOut(nearest, father) : E_FAIL;
  }
  if (Failed(IsAggregatedByCopiedElem(copy, associations, ZORIBasicTool::ClassId(), inTool, &tool.Receive())))
    return E_FAIL;
  if (mode != ZORFmCreationMode_RetrieveOrCreate && mode != ZORFmCreationMode_Create) return E_FAIL;
  if (inTool && mode == ZORFmCreationMode_RetrieveOrCreate) {
    const ZORISpecObject_var toolSource(associations.WasAssociatedTo(tool));
    if (toolSource && IsInTemplateCycle(toolSource, associations))
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0084_TessaplexCycleDetection, copy, "");
    ZORISpecObject_var copiedTool(tool);
    return copiedTool ? HandOut(copiedTool, father) : E_FAIL;
  }

  Target target(copy, targets);
  if (!target.path) return E_FAIL;
  ZORFmResultType type = ZORFmResultType_None;
  int position = -1;
  const HRESULT result = TrevalonFunctionalBodyInternalServices::CreateOrRetrieveFatherMainFuncSet(
      copy, copy, nullptr, static_cast<ZORFmDesignMode>(0), target.path, mode, father, type, created,
      position);
  if (Failed(result)) return E_FAIL;
  HandOut(target.path, targetPath);
  return result;
}

bool TrevalonCCPServices::HasLooseCopies(const ZORBaseUnknown_Associations& associations) {
  return !ListLooseCopies(associations, true).empty();
}

HRESULT TrevalonCCPServices::IsAggregatedByCopiedElem(ZORBaseUnknown* object,
                                                      const ZORBaseUnknown_Associations& associations,
                                                      const GUID& iid, ZORBoolean& answer,
                                                      ZORBaseUnknown** ancestor) {
  answer = FALSE;
  if (!object) return ArgumentError();
  if (ancestor) *ancestor = nullptr;
  ZORISpecObject_var nearest = FatherOf(object);
  while (nearest && !Answers(nearest, iid)) nearest = FatherOf(nearest);
  if (!nearest || !associations.WasAssociatedTo(nearest.Get())) return S_OK;
  answer = TRUE;
  ZORBaseUnknown_var found(nearest);
  return ancestor ? HandOut(found, ancestor) : S_OK;
}

HRESULT TrevalonCCPServices::CreateOrRetrieveValidRootFuncElem(
    ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, ZORBaseUnknown* destination,
    ZORMbiPositionForInsertion position, unsigned int status, const ZORFmCreationMode& mode,
    ZORISpecObject** element, ZORBoolean& created) {
  created = FALSE;
  if (!copy || !destination || !element) return ArgumentError();
  *element = nullptr;
  const ZORISpecObject_var source(associations.WasAssociatedTo(copy));
  if (!source) return E_FAIL;
  const HRESULT result = TrevalonServices::CreateOrRetrieveValidRootFuncElem(
      copy, destination, position, source, status, mode, element, created);
  return Succeeded(result) && *element ? S_OK : E_FAIL;
}

HRESULT TrevalonCCPServices::IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second,
                                                  ZORBoolean& sameBody, ZORBoolean& sameContainer) {
  sameBody = sameContainer = FALSE;
  if (!first || !second) return ArgumentError();
  sameContainer = first->IsEqual(second) ? TRUE : TrevalonBasicServices::IsInSameSpecContainer(first, second);
  if (first->IsEqual(second)) {
    sameBody = TRUE;
    return S_OK;
  }
  return sameContainer ? TrevalonFunctionalBodyServices::IsSameFunctionalBody(first, second, sameBody) : S_OK;
}

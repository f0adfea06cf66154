// Where pasted elements go: the bodies and sets that receive them.
#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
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

// The part that receives the copy, and the place in it that the designer chose.
struct Target {
  ZORIFunctionalPart_var part;
  ZORPathElement_var path;

  Target(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* targets)
      : part(TrevalonDocumentServices::GetPart(copy)),
        path(ZORPathElement_var::Adopt(part ? TrevalonBaseUIServices::GetTargetPath(part, targets)
                                            : nullptr)) {}
};

// Whether one of the copies passes that look for a place in a body: what they lay in wasn't copied along.
template <class Test>
bool AnyLoose(const ZORBaseUnknown_Associations& associations, const Test& test) {
  const auto passes = [&](int pair) {
    ZORBaseUnknown* const copy = associations.IsAssociatedTo(pair);
    return !ZORIFunctionalBody_var(copy) &&
           Says(&TrevalonCCPServices::WithFavoriteSpecificationsToManage, copy, associations) && test(copy);
  };
  return std::ranges::any_of(associations.FindPairs(ZORIFunctionalSpecification::ClassId()), passes) ||
         std::ranges::any_of(associations.FindPairs(ZORIFunctionalSet::ClassId()), passes);
}

// That of the destination. Else the first copy that looks for a place decides for all, so that they find a
// body that takes each of them.
HRESULT ReadCFSType(ZORBaseUnknown* source, ZORPathElement* destination,
                    const ZORBaseUnknown_Associations& associations, ZORUnicodeString& type) {
  if (destination && Succeeded(TrevalonCFSServices::GetCFSType(destination, type)) && !type.IsEmpty())
    return S_OK;
  std::set<std::string> types;
  const bool isDecided = AnyLoose(associations, [&](ZORBaseUnknown* copy) {
    if (FatherOf(copy)) return true;
    TrevalonCCPServices::GetPropertyCFSType(associations.WasAssociatedTo(copy), type);
    if (!type.IsEmpty()) types.insert(type.GetText());
    return false;
  });
  type = isDecided ? ZORUnicodeString() : WidestCFSType(types);
  return type.IsEmpty() ? TrevalonCCPServices::GetPropertyCFSType(source, type) : S_OK;
}

// A specification that needs the tool, and holds a functional body in it, was copied along: tool and
// specification would need each other.
bool IsInTemplateCycle(const ZORISpecObject_var& tool, const ZORBaseUnknown_Associations& associations) {
  ZORListValZORBaseUnknown_var pointing;
  TrevalonBasicServices::GetPointingSpec(tool, ZORIFunctionalSpecification::ClassId(), FALSE, pointing);
  for (const ZORBaseUnknown_var& specification : pointing) {
    ZORIFunctionalBody_var body;
    if (!associations.WasAssociatedTo(specification.Get()) ||
        Failed(TrevalonFunctionalBodyServices::GetFunctionalBody(specification, &body.Receive())) || !body)
      continue;
    ZORBoolean inTool = FALSE;
    TrevalonBasicServices::IsAggregatedBy(body, tool.Get(), inTool);
    if (inTool) return true;
  }
  return false;
}

}  // namespace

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
  if (Failed(ReadCFSType(source, destination, associations, type))) return E_FAIL;
  Target target(copy, targets);
  if (!target.path) return E_FAIL;

  // A body that was copied along stays as it is.
  const auto wasCopied = [&](const ZORIFunctionalBody_var& there) {
    return there && associations.WasAssociatedTo(there);
  };
  const ZORIBasicTool_var tool = ToolAt(target.path);
  if (tool && wasCopied(BodyOf(tool)))
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0002_TheBodyIsNotEmpty, tool, "");
  unsigned int status = TrevalonFunctionalBodyServices::GetFunctionalBodyStatus(copy);
  ZORIFunctionalBody_var current;
  TrevalonFunctionalBodyServices::GetCurrentFunctionalBody(target.part, &current.Receive(),
                                                           ZORFmDesignMode_None);
  if (wasCopied(current)) status |= ZORFmFuncBodyStatus_OnlyTarget;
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
  return AnyLoose(associations, [](ZORBaseUnknown*) { return true; });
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

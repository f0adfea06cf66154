#include "TrevalonFunctionalResultServices.h"

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "HostFrame.h"
#include "InternalError.h"
#include "MadeFeature.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "PointingLinks.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonServices.h"
#include "ZORFmManageFuncResultMode.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

namespace {

// Whether the element counts as a result itself: a result feature, a main functional set, or a surfacic
// specification, which makes its own surfaces.
HRESULT IsItsOwnResult(ZORBaseUnknown* element, bool& isResult) {
  ZORBoolean answer = FALSE;
  TrevalonFunctionalResultServices::IsAFunctionalResult(element, answer, ZORFmResultType_Any);
  if (!answer && Failed(TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
                     element, answer, ZORFmResultType_WithResult))) {
    return E_FAIL;
  }
  isResult = answer;
  return S_OK;
}

// Whether the element is a contribution or a result to connect. Its functional result is that of its
// specification.
bool BelongsToASpecification(ZORBaseUnknown* element) {
  return ZORIContribution_var(element) ||
         Says(&TrevalonFRTCInternalServices::IsAFunctionalResultToConnect, element, ZORFmResultType_Any);
}

bool IsInModelOf(ZORBaseUnknown* feature, ZORBaseUnknown* other) {
  ZORBoolean inClipboardOrTemplate = FALSE;
  return Succeeded(
             TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(feature, inClipboardOrTemplate)) &&
         !inClipboardOrTemplate && TrevalonBasicServices::IsInSameSpecContainer(feature, other);
}

// Finds the result of a combining shape: the result feature, or the main functional set with result, that
// points at the shape and lies in a part. S_OK and null when nothing points at the shape yet, or when its
// main set is still being made. E_FAIL when only other features point at the shape.
HRESULT FindResultOfCFS(const ZORISpecObject_var& cfs, ZORISpecObject_var& result) {
  PointingLinks links;
  if (!cfs || Failed(links.Read(*cfs)) || links.IsEmpty()) return S_OK;
  HRESULT code = E_FAIL;
  int count = 0;
  for (const PointingLink& link : links) {
    const ZORISpecObject_var pointing(link.access);
    if (!IsInModelOf(pointing, cfs)) continue;
    const ZORUnicodeString attribute = link.key->GetName();
    const bool isMainSet = attribute == "_ListOfCFS" && IsAMainSet(pointing, ZORFmResultType_WithResult);
    if (!isMainSet && !(attribute == "_CFS" && IsAResultFeature(pointing))) continue;
    const bool isInPart = AncestorOf<ZORIPrtPart>(pointing);
    if (isInPart || isMainSet) code = S_OK;
    if (!isInPart) continue;
    if (!result) result = pointing;
    ++count;
  }
  Assume(count <= 1, "nbFuncResult == 1");
  return code;
}

HRESULT ResultTypeOfCFS(ZORBaseUnknown* element, const ZORUnicodeString& cfsName, ZORFmResultType& type) {
  ZORFmFuncBodyType bodyType = ZORFmFuncBodyType_Default;
  if (Failed(TrevalonCFSServices::GetFuncBodyType(element, cfsName, bodyType))) return E_FAIL;
  switch (bodyType) {
    case ZORFmFuncBodyType_None:
      type = ZORFmResultType_WithoutResult;
      return S_OK;
    case ZORFmFuncBodyType_Solid:
      type = ZORFmResultType_Solid;
      return S_OK;
    case ZORFmFuncBodyType_Surfacic:
      type = ZORFmResultType_Surfacic;
      return S_OK;
    case ZORFmFuncBodyType_Old:
      type = ZORFmResultType_FunctionalBody;
      return S_OK;
    default:
      return E_FAIL;
  }
}

// --- The tool that holds a result ---

// The current tool of the part, when it can receive the result.
ZORISpecObject_var CurrentToolFor(ZORICFS* cfs, const ZORFmResultType& type) {
  ZORISpecObject_var tool;
  TrevalonServices::GetCurrentTool(cfs, &tool.Receive());
  auto verdict = ZORIFunctionalPartManagement::ValidateTool_None;
  if (!tool || Failed(TrevalonInternalServices::ValidateTool(cfs, "", tool, type, ZORFmDesignMode_None,
                                                             verdict, nullptr))) {
    return nullptr;
  }
  return verdict == ZORIFunctionalPartManagement::ValidateTool_Valid ? tool : nullptr;
}

// Finds the tool for the result of the combining shape. If the mode allows it, a shape without tool gets the
// current tool or, when that can't hold the result, a new one.
HRESULT FindOrMakeToolOfCFS(ZORICFS* cfs, ZORISpecObject_var& tool, const ZORFmCreationMode& mode,
                            ZORBoolean& created, ZORBaseUnknown* target) {
  const ZORISpecAttrAccess_var access(cfs);
  const ZORISpecAttrKey* const key = TrevalonKeysServices::GetKey_CFS_Tool(access);
  if (access && key) access->GetSpecObject(key, 0, tool.Receive());
  if (tool) return S_OK;
  if (mode != ZORFmCreationMode_RetrieveOrCreate && mode != ZORFmCreationMode_Create) return E_FAIL;

  ZORFmResultType type = ZORFmResultType_None;
  if (!key || Failed(TrevalonFunctionalResultServices::GetResultType(cfs, type, ""))) return E_FAIL;
  tool = CurrentToolFor(cfs, type);
  if (!tool) {
    const HRESULT made = TrevalonFunctionalToolInternalServices::CreateFunctionalTool(
        cfs, cfs, type, &tool.Receive(), FALSE, target, ZORMbiPositionForInsertion_Default, "");
    if (Failed(made) || !tool) return Failed(made) ? made : E_FAIL;
    created = TRUE;
  }
  return access->SetSpecObject(key, tool);
}

// Makes a tool for a combining shape that doesn't exist yet. `cfsName`, the type of this shape, tells what
// kind of result the tool is for.
HRESULT MakeToolInContainer(ZORBaseUnknown* container, const ZORUnicodeString& cfsName,
                            ZORISpecObject_var& tool, ZORBoolean& created, ZORBaseUnknown* target) {
  ZORFmResultType type = ZORFmResultType_None;
  if (cfsName.IsEmpty() || Failed(ResultTypeOfCFS(nullptr, cfsName, type))) return E_FAIL;
  const HRESULT made = TrevalonFunctionalToolInternalServices::CreateFunctionalTool(
      container, nullptr, type, &tool.Receive(), FALSE, target, ZORMbiPositionForInsertion_Default, cfsName);
  created = tool ? TRUE : FALSE;
  return made;
}

// --- Update ---

HRESULT GenerateResultsOfShapes(ZORBaseUnknown* body, unsigned int mode) {
  const bool withResult = HasFlags(mode, ZORFmManageFuncResultMode_FuncResult);
  const bool withSubResults = HasFlags(mode, ZORFmManageFuncResultMode_CFSFuncSubResult);
  if (!withResult && !withSubResults) return S_OK;
  ZORListValZORICFS_var shapes;
  if (!ZORIFunctionalBody_var(body) || Failed(ListCombiningShapes(body, shapes))) return E_FAIL;
  return ForEach(shapes, [&](ZORICFS& cfs) {
    const HRESULT result = withResult ? cfs.GenerateFunctionalResult() : S_OK;
    const HRESULT subResults = withSubResults ? cfs.GenerateAllFunctionalSubResult(mode) : S_OK;
    return Failed(result) ? result : subResults;
  });
}

HRESULT GenerateSubResultsOfSpecifications(ZORBaseUnknown* element, unsigned int mode) {
  if (!HasFlags(mode, ZORFmManageFuncResultMode_FuncSpecFuncSubResult)) return S_OK;
  const ZORIFunctionalSpecification_var itself(element);
  if (itself) return itself->GenerateAllFunctionalSubResult(mode);
  const ZORIFunctionalBody_var body(element);
  if (!body) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  if (Failed(body->ListAllFunctionalSpecifications(specifications.Receive()))) return E_FAIL;
  return ForEach(*specifications, [&](ZORBaseUnknown& specification) {
    const ZORIFunctionalSpecification_var asSpecification(&specification);
    return asSpecification ? asSpecification->GenerateAllFunctionalSubResult(mode) : E_FAIL;
  });
}

HRESULT BringUpToDate(ZORBaseUnknown* feature) {
  if (Says(&TrevalonBasicServices::IsUpToDate, feature)) return S_OK;
  return TrevalonBasicServices::UpdateWithoutError(feature, nullptr, TRUE);
}

}  // namespace

// Finds the feature that shows what the element helps to make: the element itself, its specification, or the
// result of its combining shape.
HRESULT TrevalonFunctionalResultServices::GetFunctionalResult(ZORBaseUnknown* element,
                                                              ZORISpecObject** result,
                                                              const ZORUnicodeString& cfsName) {
  if (!element || !result) return ArgumentError();
  *result = nullptr;
  bool isResult = false;
  if (Failed(IsItsOwnResult(element, isResult))) return E_FAIL;
  if (isResult) {
    ZORISpecObject_var itself(element);
    return itself ? HandOut(itself, result) : E_FAIL;
  }
  if (BelongsToASpecification(element)) {
    const ZORIFunctionalSpecification_var specification = SpecificationOf(element);
    return specification ? GetFunctionalResult(specification, result, cfsName) : E_FAIL;
  }
  ZORICFS_var cfs(element);
  if (!cfs) {
    if (Failed(TrevalonCFSServices::GetCFS(element, &cfs.Receive(), cfsName)) || !cfs) return E_FAIL;
  }
  ZORISpecObject_var found;
  const HRESULT code = FindResultOfCFS(cfs, found);
  *result = found.Detach();
  return code;
}

HRESULT TrevalonFunctionalResultServices::CreateOrRetrieveFunctionalResult(ZORICFS* cfs,
                                                                           ZORUnicodeString* catalog,
                                                                           ZORUnicodeString* startup,
                                                                           ZORISpecObject** result) {
  const HRESULT retrieved = GetFunctionalResult(cfs, result, "");
  if (retrieved == E_INVALIDARG || *result) return retrieved;  // E_INVALIDARG: `result` may be null
  return CreateFunctionalResult(cfs, catalog, startup, result);
}

HRESULT TrevalonFunctionalResultServices::CreateFunctionalResult(ZORICFS* cfs, ZORUnicodeString* catalog,
                                                                 ZORUnicodeString* startup,
                                                                 ZORISpecObject** result) {
  if (!cfs || !result) return ArgumentError();
  *result = nullptr;
  ZORIFunctionalBody_var body;
  cfs->GetFunctionalBody(&body.Receive());
  if (!body) return E_FAIL;
  if (IsAMainSet(body, ZORFmResultType_WithResult)) return S_OK;  // the main set is its own result
  if (!Says(&TrevalonCFSServices::ExistContributionsInCFS, cfs, body)) return E_FAIL;

  ZORISpecObject_var tool;
  ZORBoolean created = FALSE;
  CreateOrRetrieveFatherToolForFuncResult(cfs, &tool.Receive(), ZORFmCreationMode_RetrieveOrCreate, created,
                                          "", nullptr);
  if (!tool) return E_FAIL;
  MadeFeature newTool(created ? tool : nullptr);
  const HRESULT made =
      TrevalonFunctionalResultInternalServices::CreateFuncResult(cfs, tool, catalog, startup, result);
  if (Succeeded(made)) newTool.Keep();
  return made;
}

HRESULT TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
    ZORBaseUnknown* element, ZORISpecObject** tool, const ZORFmCreationMode& mode, ZORBoolean& created,
    const ZORUnicodeString& cfsName, ZORBaseUnknown* target) {
  created = FALSE;
  if (!element || !tool) return ArgumentError();
  *tool = nullptr;
  ZORISpecObject_var found;
  HRESULT result = E_FAIL;
  if (!ZORICFS_var(element) && ZORIContainer_var(element)) {
    result = MakeToolInContainer(element, cfsName, found, created, target);
  } else {
    ZORICFS_var cfs(element);
    if (!cfs) TrevalonCFSServices::GetCFS(element, &cfs.Receive(), cfsName);
    if (cfs) result = FindOrMakeToolOfCFS(cfs, found, mode, created, target);
  }
  *tool = found.Detach();
  return result;
}

HRESULT TrevalonFunctionalResultServices::GetFuncResultFatherToolType(ZORBaseUnknown* element,
                                                                      ZORMbiToolType& type) {
  type = ZORMbiToolType_None;
  if (!element) return ArgumentError();
  const ZORISpecObject_var tool = ToolOfResult(element);
  return tool ? TrevalonBasicServices::GetToolType(tool, type) : E_FAIL;
}

HRESULT TrevalonFunctionalResultServices::GetResultType(ZORBaseUnknown* element, ZORFmResultType& type,
                                                        const ZORUnicodeString& cfsName) {
  type = ZORFmResultType_None;
  if (!element && cfsName.IsEmpty()) return S_FALSE;
  ZORIFunctionalBody_var body;
  if (element && Succeeded(TrevalonFunctionalBodyServices::GetFunctionalBody(element, &body.Receive()))) {
    return body ? TrevalonFunctionalBodyInternalServices::GetMainFuncSetResultType(body, type) : E_FAIL;
  }
  return ResultTypeOfCFS(element, cfsName, type);
}

HRESULT TrevalonFunctionalResultServices::IsAFunctionalResult(ZORBaseUnknown* object, ZORBoolean& answer,
                                                              const ZORFmResultType& type) {
  answer = FALSE;
  if (!object) return ArgumentError();
  if (Failed(TrevalonFunctionalResultInternalServices::IsAFunctionalResult(object, answer, type)) ||
      !answer) {
    answer = FALSE;
    TrevalonFunctionalBodyServices::IsAMainFuncSetWithResult(object, answer, type);
  }
  return S_OK;
}

HRESULT TrevalonFunctionalResultServices::GetAllFunctionalResults(ZORIFunctionalBody* body,
                                                                  ZORListPtrZORBaseUnknown** results,
                                                                  const IID& iid) {
  if (!body || !results) return ArgumentError();
  return InHostFrame([&] {
    ZORListValZORICFS_var shapes;
    ListCombiningShapes(body, shapes);
    ZORListPtrZORBaseUnknown& list = CallersList(*results);
    for (const ZORICFS_var& cfs : shapes) {
      ZORISpecObject_var result;
      GetFunctionalResult(cfs, &result.Receive(), "");
      if (Answers(result, iid)) list.Append(ZORBaseUnknown_var(result).Detach());
    }
    return S_OK;
  });
}

HRESULT TrevalonFunctionalResultServices::GenerateAllFunctionalResults(ZORBaseUnknown* element,
                                                                       const unsigned int& mode) {
  if (!element) return ArgumentError();
  const HRESULT results = GenerateResultsOfShapes(element, mode);
  const HRESULT subResults = GenerateSubResultsOfSpecifications(element, mode);
  return Succeeded(results) && Succeeded(subResults) ? S_OK : E_FAIL;
}

HRESULT TrevalonFunctionalResultServices::UpdateFunctionalResult(ZORBaseUnknown* element,
                                                                 ZORBoolean& unused) {
  unused = FALSE;
  if (!element) return ArgumentError();
  ZORISpecObject_var result;
  GetFunctionalResult(element, &result.Receive(), "");
  if (!result) return E_FAIL;
  if (Says(&TrevalonBasicServices::IsUpToDate, result)) return S_OK;
  const ZORICFS_var cfs = CombiningShapeOf(element);
  if (!cfs || Failed(BringUpToDate(cfs))) return E_FAIL;
  return BringUpToDate(result);
}

// Finds a tool for the result of a functional body, or makes a new one.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "DesignModeFor.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "PointingLinks.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonInternalServices.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIMechanicalTool.h"
#include "ZORIPrtPart.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

namespace {

using Verdict = ZORIFunctionalPartManagement::ValidateTool;
constexpr Verdict None = ZORIFunctionalPartManagement::ValidateTool_None;
constexpr Verdict Valid = ZORIFunctionalPartManagement::ValidateTool_Valid;
constexpr Verdict ToolOfCFS = ZORIFunctionalPartManagement::ValidateTool_ToolOfCFS;
constexpr Verdict NotEmpty = ZORIFunctionalPartManagement::ValidateTool_NotEmpty;
constexpr Verdict Refused = ZORIFunctionalPartManagement::ValidateTool_Refused;

// --- Which combining shape has its result in the tool? ---

// Combining shapes of the part that point at the tool. Those in the clipboard and in templates don't count.
HRESULT FindPointingCFS(ZORISpecObject& tool, PointingLinks& links, std::vector<ZORICFS_var>& found) {
  if (Failed(InHostFrame([&] { return links.Read(tool); }))) return E_FAIL;
  for (const PointingLink& link : links) {
    const ZORICFS_var cfs(link.access);
    if (!cfs || !(link.key->GetName() == "_Tool")) continue;
    ZORBoolean elsewhere = FALSE;
    if (Failed(TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(cfs, elsewhere))) return E_FAIL;
    if (!elsewhere && AncestorOf<ZORIPrtPart>(cfs)) found.push_back(cfs);
  }
  return S_OK;
}

ZORUnicodeString DumpOrNull(ZORBaseUnknown* feature) { return feature ? Dump(feature) : "NULL"; }

[[noreturn]] void ThrowSeveralCFS(ZORBaseUnknown* tool, const std::vector<ZORICFS_var>& several) {
  ZORUnicodeString text = "==> MechTool " + Dump(tool) + " incorrectly pointed by Multi CFS";
  int index = 0;
  for (const ZORICFS_var& cfs : several) {
    const ZORISpecObject_var father = FatherOf(cfs);
    text = text + "\n" + std::to_string(++index) + " -> hSpec " + Dump(cfs) +
           " (father : " + DumpOrNull(father) + " , " + DumpOrNull(FatherOf(father)) + " )";
  }
  ZORTrace(ZORTraceKind::Error, text);
  ZORError::Throw(TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__,
                                                              "MechTool incorrectly pointed by Multi CFS"),
                  __FILE__, __LINE__);
}

// Searches all functional bodies of the part for the combining shape that has its result in the tool.
HRESULT FindCFSWithResultIn(const ZORISpecObject_var& tool, ZORICFS_var& found) {
  const ZORIFunctionalPart_var part(PartOf(tool));
  OwnedList<ZORListValZORBaseUnknown_var> bodies;
  if (!part || Failed(part->ListFunctionalBodies(bodies.Receive()))) return E_FAIL;
  for (const ZORBaseUnknown_var& body : bodies) {
    ZORListValZORICFS_var shapes;
    ListCombiningShapes(body, shapes);
    for (const ZORICFS_var& cfs : shapes) {
      const ZORISpecObject_var holder = ToolOfResult(cfs);
      if (!holder || !(holder == tool)) continue;
      found = cfs;
      return S_OK;
    }
  }
  return S_OK;
}

// --- May the tool receive a functional body? ---

// Whether the tool holds partial results. They don't count as shapes of the tool, but a tool that holds some
// isn't free.
bool HoldsPartialResults(ZORBaseUnknown* tool) {
  ZORListValZORISpecObject_var held;
  if (const ZORIDescendants_var children(tool); children) {
    children->GetDirectChildren(ZORIFunctionalSubResult::ClassName(), held);
  }
  return held.Size();
}

using Test = HRESULT(ZORBaseUnknown* element, ZORBoolean& answer);

template <class Interface>
HRESULT LiesUnder(ZORBaseUnknown* tool, ZORBoolean& answer) {
  return TrevalonBasicServices::IsAggregatedBy(tool, Interface::ClassId(), answer);
}

// A rule about geometrical sets. It applies when its test gives the answer in `applies`. The first rule that
// applies decides.
struct Rule {
  Test* test;
  ZORBoolean applies;
  Verdict verdict;
};
constexpr Rule RulesForSets[] = {
    {&TrevalonBasicServices::IsAExternalReferencesTool, TRUE, Refused},
    {&TrevalonBasicServices::IsASurfacicSet, FALSE, Refused},
    {[](auto* tool, auto& is) {
       return TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(tool, is, ZORFmResultType_Any);
     },
     TRUE, Refused},
    {[](auto* tool, auto& is) {
       return TrevalonFunctionalSetInternalServices::IsAFunctionalSet(tool, is, ZORFmResultType_Any);
     },
     TRUE, Refused},
    {&LiesUnder<ZORIFunctionalSpecification>, TRUE, Valid},
    {&LiesUnder<ZORIFunctionalBody>, TRUE, Refused},
};

// Judges whether a geometrical set may hold a functional body: only bodies without result, or with surfaces,
// can lie there. `None` leaves the question open.
Verdict JudgeSet(ZORBaseUnknown* set, ZORFmResultType type) {
  if (type != ZORFmResultType_WithoutResult && type != ZORFmResultType_Surfacic) return Refused;
  for (const Rule& rule : RulesForSets) {
    ZORBoolean answer = FALSE;
    if (Failed(rule.test(set, answer))) return None;
    if (answer == rule.applies) return rule.verdict;
  }
  return type == ZORFmResultType_WithoutResult ? Valid : None;
}

ZORFmDesignMode DesignModeOf(ZORBaseUnknown* context) {
  ZORFmDesignStatus status = ZORFmDesignStatus_Unknown;
  TrevalonFunctionalSetServices::DesignStatus(context, status);
  return DesignModeFor(status);
}

// Lets the combining shape of the context judge the tool. Where there is no combining shape yet, the rules
// for the type `cfsType` count.
HRESULT AskForVerdict(ZORBaseUnknown* context, const ZORUnicodeString& cfsType, ZORBaseUnknown* tool,
                      ZORFmResultType type, ZORFmDesignMode mode, Verdict& verdict) {
  ZORBaseUnknown_var target(context);
  if (context) {
    if (const ZORICFS_var cfs = CombiningShapeOf(context); cfs) target = cfs;
    if (mode == ZORFmDesignMode_None) mode = DesignModeOf(context);
  }
  // Without a result type, the function calls itself for a body with a solid. If there is a combining shape,
  // the second call gets it as context. A combining shape as context stands for its functional body. This
  // body fits any tool, so that only the rules of the combining shape count.
  if (type == ZORFmResultType_None) {
    type = TrevalonDynamicFlagsServices::NewTreeForDebug() ? ZORFmResultType_Solid
                                                           : ZORFmResultType_FunctionalBody;
    return AskForVerdict(target, cfsType, tool, type, mode, verdict);
  }
  ZORBoolean allowed = FALSE;
  if (Failed(TrevalonFunctionalBodyInternalServices::IsFatherAuthorizedForMainFuncSet(target, cfsType, tool,
                                                                                      type, mode, allowed))) {
    return E_FAIL;
  }
  if (allowed && context &&
      Failed(TrevalonFunctionalToolInternalServices::IsACompatibleToolType(context, tool, allowed, FALSE))) {
    return E_FAIL;
  }
  verdict = allowed ? Valid : Refused;
  return S_OK;
}

bool IsResultTypeOfBody(ZORFmResultType type) {
  return (type >= ZORFmResultType_WithoutResult && type <= ZORFmResultType_Surfacic) ||
         type == ZORFmResultType_FunctionalBody;
}

// Whether a new tool may be made. If `creation` allows new tools, bodies with surfaces or without result get
// one. Other bodies get none when the reference is a tool that couldn't be taken, or when `type` is
// WithResult.
bool MayCreateTool(const ZORFmCreationMode& creation, ZORFmResultType type, ZORBoolean referenceIsTool) {
  if (creation != ZORFmCreationMode_RetrieveOrCreate && creation != ZORFmCreationMode_Create) return false;
  if (type == ZORFmResultType_WithoutResult || type == ZORFmResultType_Surfacic) return true;
  return type != ZORFmResultType_WithResult && !referenceIsTool;
}

// Whether the last error is the information that a tool isn't empty.
bool IsToldThatABodyIsTaken() {
  const auto last = ZORLastError::Of(S_FALSE);
  return last && last->GetMsgId() == std::string_view("ZORFmERR_0001");
}

}  // namespace

HRESULT TrevalonInternalServices::IsAToolPointedByCFS(ZORBaseUnknown* tool, ZORBoolean& pointed,
                                                      ZORICFS** cfs) {
  pointed = FALSE;
  if (cfs) *cfs = nullptr;
  if (!tool) return ArgumentError();
  // A geometrical set may hold the results of several combining shapes, so the answer for it is no.
  if (!ZORIMechanicalTool_var(tool)) return ZORIBasicTool_var(tool) ? S_OK : E_FAIL;
  const ZORISpecObject_var feature(tool);
  if (!feature) return E_FAIL;

  PointingLinks links;
  std::vector<ZORICFS_var> pointing;
  if (Failed(FindPointingCFS(*feature, links, pointing))) return E_FAIL;
  if (pointing.size() > 1) ThrowSeveralCFS(tool, pointing);
  ZORICFS_var found = pointing.empty() ? nullptr : pointing.front();
  if (links.IsEmpty() && Failed(FindCFSWithResultIn(feature, found))) return E_FAIL;
  pointed = found ? TRUE : FALSE;
  if (cfs) HandOut(found, cfs);
  return S_OK;
}

HRESULT TrevalonInternalServices::ValidateTool(ZORBaseUnknown* context, const ZORUnicodeString& cfsType,
                                               ZORBaseUnknown* tool, const ZORFmResultType& type,
                                               ZORFmDesignMode mode, Verdict& verdict, ZORICFS** cfs) {
  verdict = None;
  if (!tool) return ArgumentError();
  if (Says(&IsAToolPointedByCFS, tool, cfs)) verdict = ToolOfCFS;

  if (const ZORIMechanicalTool_var body(tool); body) {
    // A main functional set doesn't fill its tool: it makes the result that the tool is for.
    ZORISpecObject_var content;
    body->GetCurrentFeature(content.Receive());
    ZORBoolean isMainSet = FALSE;
    if (content && Failed(TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(
                       content, isMainSet, ZORFmResultType_WithResult))) {
      return E_FAIL;
    }
    const bool isTaken = content ? !isMainSet : HoldsPartialResults(tool);
    if (isTaken && verdict == None) verdict = NotEmpty;
    if (isMainSet && cfs && !*cfs) TrevalonCFSServices::GetCFS(content, cfs, "");
  } else if (!ZORIBasicTool_var(tool)) {
    return E_FAIL;
  } else if (const Verdict judged = JudgeSet(tool, type); judged != None) {
    verdict = judged;
  }
  return verdict == None ? AskForVerdict(context, cfsType, tool, type, mode, verdict) : S_OK;
}

HRESULT TrevalonInternalServices::GetToolTypeAggregator(ZORBaseUnknown* element, ZORMbiToolType& type) {
  type = ZORMbiToolType_None;
  if (!element) return ArgumentError();
  const bool isBody = ZORIFunctionalBody_var(element);
  if (isBody || ZORIFunctionalSpecification_var(element) ||
      ZORIElementaryFunctionalSpecification_var(element)) {
    const HRESULT ofResult = TrevalonFunctionalResultServices::GetFuncResultFatherToolType(element, type);
    if (!isBody || Succeeded(ofResult)) return ofResult;
    const ZORISpecObject_var rootSet = RootSetOf(element);
    return rootSet ? TrevalonBasicServices::GetToolType(rootSet, type) : S_FALSE;
  }
  if (!ZORICFS_var(element)) return S_FALSE;
  ZORFmResultType result = ZORFmResultType_None;
  if (Failed(TrevalonFunctionalResultServices::GetResultType(element, result, ""))) return E_FAIL;
  return TrevalonFunctionalToolInternalServices::GetToolTypeFatherAuthorizedByCFS(element, "", result, type);
}

HRESULT TrevalonInternalServices::CreateOrRetrieveFatherTool(
    ZORBaseUnknown* element, ZORICFS* cfs, ZORFmDesignMode mode, ZORBaseUnknown* reference,
    ZORMbiPositionForInsertion position, const ZORFmResultType& type, const ZORFmCreationMode& creation,
    ZORISpecObject** tool, ZORBoolean& created, int& found) {
  created = FALSE;
  found = -1;
  if (tool) *tool = nullptr;
  if (!element || !tool || !IsResultTypeOfBody(type)) return ArgumentError();

  HRESULT searched = S_FALSE;
  ZORBoolean referenceIsTool = FALSE;
  if (creation != ZORFmCreationMode_Create) {
    ZORISpecObject_var valid;
    searched = TrevalonFunctionalBodyInternalServices::GetValidFatherToolForMainFuncSet(
        element, nullptr, cfs, mode, reference, type, &valid.Receive(), referenceIsTool, found);
    if (Succeeded(searched) && valid) {
      HandOut(valid, tool);
      return searched;
    }
  }
  if (!MayCreateTool(creation, type, referenceIsTool)) return searched;

  // The body gets a tool of its own, so a failed search doesn't matter, nor that a tool wasn't empty.
  if (Failed(searched) || IsToldThatABodyIsTaken()) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    searched = S_OK;
  }
  ZORISpecObject_var made;
  if (Failed(TrevalonFunctionalToolInternalServices::CreateFunctionalTool(element, cfs, type, &made.Receive(),
                                                                          TRUE, reference, position, "")) ||
      !made) {
    return E_FAIL;
  }
  created = TRUE;
  HandOut(made, tool);
  return searched;
}

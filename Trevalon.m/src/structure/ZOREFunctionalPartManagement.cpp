// The part's current functional body, moves of functional elements, and which tools take a functional body.
#include "ArgumentError.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonServices.h"
#include "ZORExtension.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORIPrtManagement.h"
#include "ZORISpecObject.h"
#include "ZORTrace.h"

namespace {

// Commands ask for a type of result by its position in this list.
constexpr ZORFmResultType ResultTypes[] = {ZORFmResultType_None, ZORFmResultType_Solid,
                                           ZORFmResultType_Surfacic, ZORFmResultType_WithoutResult,
                                           ZORFmResultType_FunctionalBody};

// The range test comes before the indexing, so a position outside the list is never read. For
// example, 1 gives Solid and 4 gives FunctionalBody, while -1 and 5 both give None, as 0 does.
ZORFmResultType ResultTypeOf(int kind) {
  return kind >= 0 && kind < static_cast<int>(std::size(ResultTypes)) ? ResultTypes[kind]
                                                                      : ZORFmResultType_None;
}

// Whether the element belongs to a body without result, which has no tool that could become current.
bool HasNoResult(ZORBaseUnknown* element) {
  ZORFmResultType type = ZORFmResultType_None;
  // When the type can't be read, the element counts as having a result, so
  // SetCurrentFunctionalBody goes on to look for its tool.
  return Succeeded(TrevalonFunctionalResultServices::GetResultType(element, type, "")) &&
         type == ZORFmResultType_WithoutResult;
}

}  // namespace

class ZOREFunctionalPartManagement
    : public ZORExtension<ZOREFunctionalPartManagement, ZORIFunctionalPartManagement> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalPartManagement::MetaObject, {"MechanicalPart"}};

  HRESULT SetCurrentFunctionalBody(ZORBaseUnknown* element) override {
    ZORBoolean isCurrent = FALSE;
    if (!element || Failed(IsCurrentFunctionalBody(element, isCurrent))) return E_FAIL;
    // A body that is already current is left as it is: no tool is looked up or made, and no node
    // is redrawn.
    if (isCurrent) return S_OK;
    // This test comes before the retrieval below, which is allowed to create a father tool. Here
    // the caller gets a specific error instead of a plain E_FAIL.
    if (HasNoResult(element)) {
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_InvalidFuncElem, element, "");
    }

    const ZORIPrtManagement_var management(this);
    ZORISpecObject_var found;
    ZORBoolean created = FALSE;
    // Success is judged by what arrives in found, not by the result code: it must offer
    // ZORIBasicTool.
    TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
        element, &found.Receive(), ZORFmCreationMode_RetrieveOrCreate, created, "", nullptr);
    const ZORIBasicTool_var tool(found);
    // The tool is required even when the body itself is to become current. Without one, the call
    // fails before the current feature or tool is changed.
    if (!management || !tool) return E_FAIL;
    // Several surfacic bodies may share one tool, so the body itself becomes current.
    const ZORISpecObject_var body(BodyOf(element));
    const HRESULT chosen = IsAMainSet(body, ZORFmResultType_Surfacic) ? management->SetCurrentFeature(body)
                                                                      : management->SetCurrentTool(tool);
    if (Failed(chosen)) return E_FAIL;
    // The choice has already been made at this point. A failed redraw still gives E_FAIL, so that
    // code doesn't prove that the current body is unchanged.
    return Failed(TrevalonBaseUIServices::RedrawNode(element)) ? E_FAIL : S_OK;
  }

  HRESULT GetCurrentFunctionalBody(ZORIFunctionalBody** body) override {
    if (!body) return ArgumentError();
    return TrevalonFunctionalBodyServices::GetCurrentFunctionalBody(this, body, ZORFmDesignMode_None);
  }

  HRESULT IsCurrentFunctionalBody(ZORBaseUnknown* body, ZORBoolean& current) override {
    current = FALSE;
    if (!body) return ArgumentError();
    ZORIFunctionalBody_var currentBody;
    // The result code isn't needed: if no body is received, currentBody is null and the answer is
    // FALSE with S_OK.
    GetCurrentFunctionalBody(&currentBody.Receive());
    current = currentBody && currentBody->IsEqual(body);
    return S_OK;
  }

  HRESULT ChangePosition(ZORBaseUnknown* element, ZORBaseUnknown* target,
                         ZORMbiPositionForInsertion position) override {
    if (!element || !target) return ArgumentError();
    const ZORISpecObject_var feature(element);
    if (!feature) return E_FAIL;
    ZORFMChangePositionInfos infos;
    infos.StopAtFirstInvalidElement();
    return TrevalonChangePositionServices::ChangePosition(feature, ZORISpecObject_var(target), FALSE, nullptr,
                                                          nullptr, nullptr, position, infos);
  }
  HRESULT ChangePositionEx(ZORBaseUnknown* element, ZORBaseUnknown* target,
                           ZORMbiPositionForInsertion position) override {
    // Forwards to ChangePosition, so both entry points share the same argument checks and
    // settings.
    return ChangePosition(element, target, position);
  }

  HRESULT ValidateToolWithDefaultCFSType(ZORBaseUnknown* tool, int kind, ValidateTool& verdict,
                                         ZORICFS** cfs) override {
    const HRESULT result = ValidateFmTool(tool, TrevalonCFSServices::GetDefaultCFSType(), kind, verdict, cfs);
    // The trace is written after the check and doesn't affect its verdict. It points callers to
    // ValidateFmTool, where they name the type of combining shape themselves.
    ZORTrace(
        ZORTraceKind::Information,
        "*** NECESSARY Migration***  Migrate on New ZORIFunctionalPartManagement::ValidateFmTool method");
    return result;
  }
  HRESULT ValidateFmTool(ZORBaseUnknown* tool, const ZORUnicodeString& type, int kind, ValidateTool& verdict,
                         ZORICFS** cfs) override {
    ZORISpecObject_var checked(tool);
    // A null tool stands for the part's current tool. A tool that is given but isn't a
    // ZORISpecObject leaves checked null, so the call fails instead of falling back to the current
    // one.
    if (!tool) TrevalonServices::GetCurrentTool(this, &checked.Receive());
    if (!checked) return E_FAIL;
    // A kind of 2 is passed on as Surfacic. A kind outside the list isn't refused here, but goes
    // on as None.
    return TrevalonInternalServices::ValidateTool(nullptr, type, checked, ResultTypeOf(kind),
                                                  ZORFmDesignMode_None, verdict, cfs);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalPartManagement, ZOREFunctionalPartManagement)

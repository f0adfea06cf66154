// Ordinary bodies that functional specifications hold or point to.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "PointingLinks.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonServices.h"
#include "ZORFmToolUsedByBooleanType.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalTool.h"
#include "ZORMbiAttributeStatus.h"

namespace {

// Whether the element lies in a combining shape. When that can't be found out, the answer is yes.
bool MayBeInCFS(ZORBaseUnknown* element) {
  ZORBoolean is = FALSE;
  return Failed(TrevalonCFSServices::IsInCFS(element, is, nullptr)) || is;
}

// The first specification that points to the tool. Those in templates, in the clipboard or in a combining
// shape don't count.
ZORIFunctionalSpecification_var SpecificationPointingAt(ZORISpecObject& tool) {
  PointingLinks links;
  links.Read(tool);
  for (const PointingLink& link : links) {
    const ZORIFunctionalSpecification_var specification(link.access);
    ZORBoolean isSource = FALSE;
    if (specification &&
        Succeeded(TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(specification, isSource)) &&
        !isSource && !MayBeInCFS(specification)) {
      return specification;
    }
  }
  return nullptr;
}

// Finds the tool where the chain of bodies begins: the tool that holds the result of the element's functional
// body or, without such a body, the solid body that the element is or lies in.
HRESULT FirstToolOfChain(ZORBaseUnknown* element, ZORIBasicTool_var& tool) {
  ZORIFunctionalBody_var body;
  ZORISpecObject_var found;
  HRESULT code = TrevalonFunctionalBodyServices::GetFunctionalBody(element, &body.Receive());
  if (Failed(code)) {
    code = TrevalonBasicServices::GetMasterFatherTool(element, &found.Receive(), ZORMbiToolType_SolidBody);
  } else {
    ZORBoolean created = FALSE;
    if (!body) return E_FAIL;
    code = TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
        body, &found.Receive(), ZORFmCreationMode_Retrieve, created, "", nullptr);
  }
  tool = found;
  return code;
}

}  // namespace

HRESULT TrevalonServices::IsAnAggregatedBody(ZORBaseUnknown* element, ZORBoolean& aggregated,
                                             ZORIFunctionalSpecification** specification,
                                             ZORBoolean pointed) {
  aggregated = FALSE;
  if (specification) *specification = nullptr;
  if (!element) return ArgumentError();
  if (!ZORIMechanicalTool_var(element)) return S_OK;
  const ZORISpecObject_var tool(element);
  const ZORISpecObject_var father = FatherOf(tool);
  if (!father) return E_FAIL;
  ZORIFunctionalSpecification_var holder(father);
  if (pointed) {
    if (const auto user = SpecificationPointingAt(*tool); user) holder = user;
  }
  if (!holder) return S_OK;
  aggregated = TRUE;
  return specification ? HandOut(holder, specification) : S_OK;
}

// Finds the body that the specification holds, if it holds exactly one. Otherwise, with `pointed`, finds the
// only body among the specification's inputs, if it lies in no combining shape. E_FAIL when no body is found.
HRESULT TrevalonServices::GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body,
                                            ZORBoolean pointed) {
  if (!specification || !body) return ArgumentError();
  *body = nullptr;
  if (!ZORIFunctionalSpecification_var(specification)) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> bodies;
  ListDirectFunctionalChildren(specification, bodies.Receive(), ZORIMechanicalTool::ClassName(),
                               ZORFmFuncElemType_InSpec);
  ZORBoolean aggregated = FALSE;
  if (bodies.Size() == 1 && Succeeded(IsAnAggregatedBody(bodies[1], aggregated)) && aggregated) {
    ZORIMechanicalTool_var found(bodies[1]);
    return HandOut(found, body);
  }
  if (!pointed) return E_FAIL;

  TrevalonBasicServices::GetAllPointedSpecs(specification, ZORMbiPointedSpecType_In, bodies.Receive(),
                                            ZORIMechanicalTool::ClassName(), ZORMbiAttributeStatus_Specs);
  if (bodies.Size() != 1 || MayBeInCFS(bodies[1])) return E_FAIL;
  ZORIMechanicalTool_var found(bodies[1]);
  return HandOut(found, body);
}

HRESULT TrevalonServices::AddInChainAggregatedBody(ZORBaseUnknown* tool, ZORIBasicTool** next,
                                                   ZORListValZORBaseUnknown_var& tools,
                                                   ZORListValZORBaseUnknown_var* links, ZORBoolean pointed) {
  if (!tool || !next) return ArgumentError();
  *next = nullptr;
  ZORBoolean isLinked = FALSE;
  ZORIFunctionalSpecification_var specification;
  ZORIBasicTool_var found;
  if (Failed(IsAnAggregatedBody(tool, isLinked, &specification.Receive(), pointed))) return E_FAIL;
  // From a specification that uses the tool, the chain goes on with the result of its functional body.
  if (isLinked) {
    tools.Append(tool);
    if (links) links->Append(specification);
    const ZORIFunctionalBody_var body = BodyOf(specification);
    if (body) found = ToolOfResult(body);
    return found ? HandOut(found, next) : E_FAIL;
  }
  // Else a boolean operation may use the tool, and the chain goes on with the body that holds the operation.
  ZORISpecObject_var operation, above;
  if (Failed(TrevalonBasicServices::IsAToolUsedByBooleanOperation(
          tool,
          pointed ? ZORFmToolUsedByBooleanType_FatherOrOutsideCFS : ZORFmToolUsedByBooleanType_FatherOnly,
          isLinked, &operation.Receive()))) {
    return E_FAIL;
  }
  if (!isLinked) return S_FALSE;
  tools.Append(tool);
  if (links) links->Append(operation);
  TrevalonBasicServices::GetMasterFatherTool(operation, &above.Receive(), ZORMbiToolType_SolidBody);
  found = above;
  return found ? HandOut(found, next) : E_FAIL;
}

HRESULT TrevalonServices::GetAllChainAggregatedBody(ZORBaseUnknown* element,
                                                    ZORListValZORBaseUnknown_var& tools,
                                                    ZORListValZORBaseUnknown_var* links, ZORBoolean pointed) {
  if (!element) return ArgumentError();
  ZORIBasicTool_var tool;
  if (Failed(FirstToolOfChain(element, tool))) return E_FAIL;
  FeatureSet met;
  while (tool && met.Add(tool)) {
    ZORIBasicTool_var next;
    if (Failed(AddInChainAggregatedBody(tool, &next.Receive(), tools, links, pointed))) return E_FAIL;
    tool = next;
  }
  return S_OK;
}

// Ordinary bodies that functional specifications hold or point to.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonServices.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalTool.h"
#include "ZORMbiAttributeStatus.h"

namespace {

// What can't be told counts as inside.
bool MayBeInCFS(ZORBaseUnknown* element) {
  ZORBoolean is = FALSE;
  return Failed(TrevalonCFSServices::IsInCFS(element, is, nullptr)) || is;
}

// The first specification of the model that points to the tool.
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

#include "ZOREBuildEdgeCutAdpt.h"

#include <functional>

#include "ChamferEdges.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportEFSServices.h"
#include "ZORBody.h"
#include "ZORGeoFactory.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecObject.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMfBRepServices.h"

namespace {

using modeler::Vector;

ChamferEdges EdgesOf(const ZORListValZORBaseUnknown_var& selections, const ZORISpecObject_var& context) {
  ChamferEdges edges;
  for (int i = 1; i <= selections.Size(); ++i) {
    for (const modeler::Edge& edge : FindEdges(*ZORIMfBRep_var(selections[i]), context))
      edges.push_back({edge, i - 1});
  }
  return edges;
}

Vector DirectionOf(const modeler::Edge& edge) {
  const Vector along = edge.end - edge.start;
  return along / std::sqrt(Dot(along, along));
}

// Whether the edge stands out. Where two faces form an inner corner there is nothing to cut.
bool StandsOut(const modeler::Edge& edge) {
  const Vector ontoLeft = Cross(edge.left->normal, DirectionOf(edge));
  return Dot(ontoLeft, edge.right->normal) < -modeler::Tolerance;
}

ZORBody_var MakePrismAlong(const modeler::Edge& edge,
                           const std::vector<ZOREBuildEdgeCutAdpt::Corner>& profile,
                           const ZORGeoFactory_var& factory, ZORTopData* data,
                           const ZORUnicodeString& prefix) {
  const Vector direction = DirectionOf(edge);
  const Vector ontoLeft = Cross(edge.left->normal, direction);
  const Vector ontoRight = Cross(direction, edge.right->normal);
  ZORListValZORMathPoint bottom, top;
  for (const auto& [right, left] : profile) {
    const Vector shift = ontoRight * right + ontoLeft * left;
    const Vector from = edge.start + shift, to = edge.end + shift;
    bottom.Append(ZORMathPoint(from.x, from.y, from.z));
    top.Append(ZORMathPoint(to.x, to.y, to.z));
  }
  return MakePrism(bottom, top, factory, data, prefix);
}

HRESULT ReturnInputError(const char* reason) {
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, new ZORMbiInputError(reason, "Chamfers"));
}

// Reports an edge that an imported dress-up leaves out. The others are cut nevertheless, as the designer
// can't choose another edge there.
void ReportLeftOutEdge(const ZORISpecObject_var& element, const char* reason) {
  ZORIFunctionalSpecification_var import;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(element, &import.Receive());
  const auto cause = ZORHandle<ZORMbiInputError>::Adopt(new ZORMbiInputError(reason, "Chamfers"));
  const auto error = ZORHandle<ZORMbiInputError>::Adopt(new ZORMbiInputError("LeftOut", "Chamfers"));
  ZORUnicodeString name;
  TrevalonAliasBasicServices::GetAlias(element, name, FALSE);
  error->SetNLSParameters(2, name, cause->GetNLSMessage());
  TrevalonErrorServices::SetSynchroFailureReport(import, error);
}

}  // namespace

HRESULT ZOREBuildEdgeCutAdpt::CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                                             const ZORListValZORBaseUnknown_var& inputs,
                                             const ZORListValZORBaseUnknown_var& bodies,
                                             ZORMfStoreProcReportType& store, ZORBody_var& body) {
  ZORIFmInputHandle_var input;
  OwnedList<ZORListValZORBaseUnknown_var> selections;
  if (const HRESULT found = GetInputContextBody(inputs, bodies, body); Failed(found)) return found;
  if (Failed(GetInputHandle(&input.Receive()))) return E_FAIL;
  GetListOfInputBrep(selections.Receive());
  ZORBoolean isImported = FALSE;
  TrevalonImportEFSServices::IsAnImportedEFS(this, isImported);
  const ZORISpecObject_var element(this);
  // The last input is the feature with the solid that the element starts from.
  const ZORISpecObject_var context = inputs[inputs.Size()];
  ChamferEdges edges = EdgesOf(*selections, context);
  // An imported element that knows no cut of its source doesn't report missing edges.
  const bool hasSourceCutNone = isImported && !AddCutOfSource(element, context, edges);
  // For a lost edge, designers are asked to switch the element off and update, before they choose another
  // edge. Until then the body shows its last solid, and other edges that they pick there may be lost, too.
  const char* const reasonWhenLost = isImported ? "EdgeNotFound" : "EdgeToReplace";
  const char* const reasonToLeaveOut = edges.empty() && !hasSourceCutNone             ? reasonWhenLost
                                       : std::erase_if(edges, std::not_fn(StandsOut)) ? "EdgeInCorner"
                                                                                      : nullptr;
  if (reasonToLeaveOut && !isImported) return ReturnInputError(reasonToLeaveOut);
  if (reasonToLeaveOut) ReportLeftOutEdge(element, reasonToLeaveOut);
  std::vector<Corner> profile;
  if (const HRESULT told = edges.empty() ? S_OK : GetProfile(input, profile); Failed(told)) return told;
  const ZORGeoFactory_var factory = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc));
  for (const ChamferEdge& edge : edges) {
    // The faces cut along all pieces of a selected edge get the same names, so that they count as one face.
    const ZORUnicodeString prefix =
        edge.selection ? "edge " + std::to_string(edge.selection + 1) + " " : std::string();
    const ZORBody_var prism = MakePrismAlong(edge, profile, factory, data, prefix);
    ZORBody_var cut;
    const HRESULT cutting = TrevalonBuildServices::CreateBooleanOperation(
        this, data, body, prism, ZORMbiBooleanOperationType_Remove, 0, store, cut);
    if (Failed(cutting)) return cutting;
    body = cut;
  }
  RememberCut(element, edges);
  return S_OK;
}

// Builds the elements of chamfers: the solid that they start from, less a wedge along each edge.
#include <functional>

#include "ChamferEdges.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportEFSServices.h"
#include "ZORBody.h"
#include "ZOREBuildElementaryFuncSpecAdpt.h"
#include "ZOREdge.h"
#include "ZORExtension.h"
#include "ZORGeoFactory.h"
#include "ZORIBRepAccess.h"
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

ChamferEdges EdgesOf(const ZORListValZORBaseUnknown_var& selections) {
  ChamferEdges edges;
  for (int i = 1; i <= selections.Size(); ++i) {
    ZORListValZORBaseUnknown_var accesses, cells;
    ZORIMfBRep_var(selections[i])->GetBRepAccesses({}, accesses);
    for (const ZORBaseUnknown_var& access : accesses) ZORIBRepAccess_var(access)->GetCells(cells);
    for (const ZORBaseUnknown_var& cell : cells) {
      const auto* const edge = dynamic_cast<const ZOREdge*>(cell.Get());
      if (edge && edge->GetShape().right) edges.push_back({edge->GetShape(), i - 1});
    }
  }
  return edges;
}

Vector DirectionOf(const modeler::Edge& edge) {
  const Vector along = edge.end - edge.start;
  return along / std::sqrt(Dot(along, along));
}

// Between two faces that form a corner there is nothing to cut.
bool StandsOut(const modeler::Edge& edge) {
  const Vector ontoLeft = Cross(edge.left->normal, DirectionOf(edge));
  return Dot(ontoLeft, edge.right->normal) < -modeler::Tolerance;
}

// Between the edge and a line on each of its faces.
ZORBody_var MakeWedge(const modeler::Edge& edge, double width, const ZORGeoFactory_var& factory,
                      ZORTopData* data, const ZORUnicodeString& prefix) {
  const Vector direction = DirectionOf(edge);
  const Vector ontoLeft = Cross(edge.left->normal, direction) * width;
  const Vector ontoRight = Cross(direction, edge.right->normal) * width;
  ZORListValZORMathPoint bottom, top;
  const auto add = [&](const Vector& shift) {
    const Vector from = edge.start + shift, to = edge.end + shift;
    bottom.Append(ZORMathPoint(from.x, from.y, from.z));
    top.Append(ZORMathPoint(to.x, to.y, to.z));
  };
  add({});
  add(ontoRight);
  add(ontoLeft);
  return MakePrism(bottom, top, factory, data, prefix);
}

HRESULT Refuse(const char* reason) {
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, new ZORMbiInputError(reason, "Chamfers"));
}

// Its designer can't give the chamfer of an import another edge: all else is made without it.
void TellLeftOut(const ZORISpecObject_var& element, const char* reason) {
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

class ZOREBuildChamfer : public ZORExtension<ZOREBuildChamfer, ZOREBuildElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"ChamferElement"}};

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    ZORIFmInputHandle_var input;
    OwnedList<ZORListValZORBaseUnknown_var> selections;
    if (Failed(GetInputContextBody(inputs, bodies, body)) || Failed(GetInputHandle(&input.Receive())))
      return E_FAIL;
    GetListOfInputBrep(selections.Receive());
    ZORBoolean isImported = FALSE;
    TrevalonImportEFSServices::IsAnImportedEFS(this, isImported);
    const ZORISpecObject_var element(this);
    ChamferEdges edges = EdgesOf(*selections);
    // An import learns of edges once its source has them: those that are lost or late there cut nothing.
    const bool knowsNone =
        isImported && !AddCutOfSource(element, inputs[inputs.Size()], edges) && !selections.Size();
    const char* const missing = edges.empty() && !knowsNone                    ? "EdgeNotFound"
                                : std::erase_if(edges, std::not_fn(StandsOut)) ? "EdgeInCorner"
                                                                               : nullptr;
    if (missing && !isImported) return Refuse(missing);
    if (missing) TellLeftOut(element, missing);
    const ZORISpecAttrAccess_var access(input);
    const double width = access->GetDouble(KeyNamed(access, "Width"));
    if (!edges.empty() && !(width > modeler::Tolerance)) return Refuse("WidthNotPositive");
    const ZORGeoFactory_var factory = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc));
    for (const ChamferEdge& edge : edges) {
      // The slopes at pieces of one edge are pieces of one face.
      const ZORUnicodeString prefix =
          edge.selection ? "edge " + std::to_string(edge.selection + 1) + " " : std::string();
      const ZORBody_var wedge = MakeWedge(edge, width, factory, data, prefix);
      ZORBody_var cut;
      const HRESULT done = TrevalonBuildServices::CreateBooleanOperation(
          this, data, body, wedge, ZORMbiBooleanOperationType_Remove, 0, store, cut);
      if (Failed(done)) return done;
      body = cut;
    }
    RememberCut(element, edges);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildChamfer)

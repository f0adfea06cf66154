/*
 * Makes features in a document, gives them bodies without running an update, and reads back what
 * was stored. A body from Block or from a boolean operation goes through a procedural report onto
 * the feature, and from then on it is reached through the feature's scope. Shape is a thin handle
 * on one feature, while Results holds the document and closes it at the end, so shapes are of use
 * no longer than their Results.
 */
#include "Results.h"

#include <algorithm>

#include "ZORDocument.h"
#include "ZORFace.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORGeoFactory.h"
#include "ZORIBRepAccess.h"
#include "ZORIMbiBuildServices.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMfGNServices.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORTopData.h"
#include "ZORVGXJournalList.h"

namespace {

// Runs a whole report in the order it needs: create, store, delete. Mode 0 puts the body on the
// feature itself, so no operated feature is given. The code of StoreReport is kept until the
// report is deleted, which happens on failure too.
HRESULT StoreOn(const ZORISpecObject_var& feature, const ZORBody_var& body) {
  const ZORIMfProcReport_var report(feature);
  const auto configuration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  report->CreateReport(configuration, ZORListValZORBaseUnknown_var(), ZORListValZORUnicodeString(), 0,
                       nullptr);
  const HRESULT code = report->StoreReport(body, ZORMfStoreProcReportType_Default, 0);
  report->DeleteReport();
  return code;
}

}  // namespace

HRESULT Shape::Store(const ZORBody_var& body) const { return StoreOn(feature, body); }

// Works on the current bodies of both features and changes this one alone. With any code but S_OK,
// S_FALSE included, nothing is stored and the old result stays.
HRESULT Shape::Combine(ZORMbiBooleanOperationType type, const Shape& other) const {
  ZORIMbiBuildServices_var services;
  ZORCreateZORIMbiBuildServices(services.Receive());
  ZORTopData data(nullptr, nullptr);
  ZORMfStoreProcReportType store{};
  ZORBody_var result;
  const HRESULT code =
      services->CreateBooleanOperation(feature, &data, GetBody(), other.GetBody(), type, 0, store, result);
  return code == S_OK ? Store(result) : code;
}

void Shape::Point(const char* attribute, const Shape& other) const {
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecAttrKey_var key;
  access->GetAttrKey(attribute, key.Receive());
  access->SetSpecObject(key, other.feature);
}

ZORBrpScope* Shape::GetScope() const { return ZORMfGNServices::GetScope(feature, nullptr, 0); }
ZORBody_var Shape::GetBody() const { return ZORMfGNServices::GetBody(GetScope()); }
// Without a body the volume is 0, so tests that must tell a missing result from a flat one have to
// ask for the scope or the body.
double Shape::GetVolume() const { return GetBody() ? modeler::Measure(*GetBody()->GetShape()).volume : 0; }

// The feature must have a body. Names and faces run in parallel: the name at position i belongs to
// the face at position i.
std::vector<ZORFace_var> Shape::GetFaces(const std::string& key) const {
  std::vector<std::pair<int, ZORFace_var>> pieces;
  const ZORBody_var body = GetBody();
  for (std::size_t i = 0; i < body->GetFaces().size(); ++i) {
    const ZORFaceName& name = body->GetFaceNames()[i];
    if (name.key == key) pieces.emplace_back(name.piece, body->GetFaces()[i]);
  }
  // Sorts by the piece number alone, so faces need no order of their own.
  std::ranges::sort(pieces, {}, [](const auto& piece) { return piece.first; });
  std::vector<ZORFace_var> faces;
  for (const auto& [number, face] : pieces) faces.push_back(face);
  return faces;
}

// A document that is passed in is taken over: the destructor closes it just like a new one.
Results::Results(ZORDocument* opened) : document(opened ? opened : ZORDocument::New()) {}
Results::~Results() { document->Close(); }

// The type has to be in the catalog, as the pointer that FindType returns is used at once.
Shape Results::Make(const char* type) const {
  return Shape(&document->GetContainer()->Make(*ZORFeatureCatalog::FindType(type)));
}

ZORBody_var Results::Block(const Triple& size, const Triple& corner) const {
  // Each row lists the corners of one face counterclockwise as seen from outside, in the order of
  // the keys below. The bottom runs 0, 3, 2, 1, so that it faces down.
  static constexpr int faces[6][4] = {{0, 3, 2, 1}, {4, 5, 6, 7}, {0, 1, 5, 4},
                                      {1, 2, 6, 5}, {2, 3, 7, 6}, {3, 0, 4, 7}};
  ZORListValZORMathPoint points;
  // Points 0 to 3 go around the bottom and 4 to 7 around the top in the same way. For a size of
  // {100, 60, 10} at the origin, point 6 is (100, 60, 10).
  for (const double z : {0.0, 1.0}) {
    for (const auto& [x, y] : {std::pair{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
      points.Append({corner[0] + x * size[0], corner[1] + y * size[1], corner[2] + z * size[2]});
    }
  }
  ZORRawCollint loops;
  // Each face takes six numbers: one loop, four points, and their positions. The bottom becomes 1,
  // 4, 0, 3, 2, 1.
  for (const auto& face : faces) {
    loops.Append(1);
    loops.Append(4);
    for (const int point : face) loops.Append(point);
  }
  ZORListValZORUnicodeString keys;
  for (const char* key : {"bottom", "top", "front", "right", "back", "left"}) keys.Append(key);
  return GetGraph().GetFactory()->CreatePolyhedron(nullptr, points, loops, keys);
}

int CountCells(const ZORBaseUnknown_var& selection) {
  ZORListValZORBaseUnknown_var cells;
  ZORIBRepAccess_var(selection)->GetCells(cells);
  return cells.Size();
}

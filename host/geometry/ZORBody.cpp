/*
 * Wraps one shape of the modeler and derives faces, names, cells and domains from it on demand,
 * keeping them for later calls. Face shapes come first, names are computed from them, and face
 * objects from both, all with the same indices. Cells come from the factory, which lets bodies
 * share them. SetShape works only while there is no shape, and Empty drops the shape together with
 * what was derived from it.
 */
#include "ZORBody.h"

#include "ModelerCall.h"
#include "ZORBrpGraph.h"
#include "ZOREdge.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORTopOperator.h"
#include "ZORVertex.h"

namespace {

// The copy shares the faces, and so their names: the journal needs no entry.
class SmartDuplicator : public ZORTopOperator {
 public:
  SmartDuplicator(ZORBody* copy, ZORBody* source) : m_copy(copy), m_source(source) {}

  int Run() override {
    return CallModeler(m_copy->GetFactory(), [&] {
      // Thrown inside CallModeler, so that the caller gets it as ZORTopOpInError.
      if (!m_source->GetShape()) throw modeler::Fault("An empty body can't be copied.");
      m_copy->SetHasNewFaces(m_source->HasNewFaces());
      // SetShape refuses if the copy got a shape after this operator was made. Run then answers 0.
      return Succeeded(m_copy->SetShape(m_source->GetShape())) ? 1 : 0;
    });
  }
  ZORBody_var GetResult() override { return m_copy; }

 private:
  ZORBody_var m_copy;
  ZORBody_var m_source;
};

}  // namespace

// The factory must not be null, as the body enters itself at once and gets its tag from that. The
// destructor takes it out again.
ZORBody::ZORBody(ZORGeoFactory* factory, modeler::BodyRef shape)
    : m_factory(factory), m_shape(std::move(shape)), m_tag(factory->Enter(this)) {}

ZORBody::~ZORBody() { m_factory->Leave(this); }

ZORDocument* ZORBody::GetDocument() {
  const ZORBrpGraph* const graph = m_factory->GetGraph();
  return graph ? &graph->GetDocument() : nullptr;
}

HRESULT ZORBody::GetLink(int, _SEQUENCE_octet&) { return E_NOTIMPL; }

void ZORBody::GetNumberOfCells(int& vertices, int& edges, int& faces, int& domains) const {
  const modeler::Counts counts = m_shape ? modeler::Count(*m_shape) : modeler::Counts{};
  vertices = counts.vertices;
  edges = counts.edges;
  faces = counts.faces;
  domains = counts.domains;
}

HRESULT ZORBody::GetCells(int dimension, ZORListPtrZORCell& cells) {
  // Also guards the index below: m_cells has places only for 0 and 1, as faces are kept in
  // m_faces.
  if (dimension < 0 || dimension > 2) return E_INVALIDARG;
  if (!m_shape) return S_OK;
  if (dimension == 2) {
    for (const ZORFace_var& face : GetFaces()) cells.Append(face);
    return S_OK;
  }
  if (m_cells[dimension].empty()) {
    if (dimension == 1) {
      MakeCells<ZOREdge>(1, modeler::Edges(*m_shape));
    } else {
      MakeCells<ZORVertex>(0, modeler::Vertices(*m_shape));
    }
  }
  for (const ZORCell_var& cell : m_cells[dimension]) cells.Append(cell);
  return S_OK;
}

template <class Cell, class Shape>
void ZORBody::MakeCells(int dimension, const std::vector<Shape>& shapes) {
  for (const Shape& shape : shapes) m_cells[dimension].emplace_back(m_factory->Share<Cell>(shape));
}

int ZORBody::GetNbDomains() const { return m_shape ? modeler::CountLumps(*m_shape) : 0; }

ZORDomain* ZORBody::GetDomain(int index) {
  if (index < 1 || index > GetNbDomains()) return nullptr;
  // The count stays the same as long as the shape does, so later calls resize to the same size and
  // pointers handed out before stay valid. Empty ends their life.
  m_domains.resize(static_cast<std::size_t>(GetNbDomains()));
  return &m_domains[static_cast<std::size_t>(index - 1)];
}

// This body is the target. Whether the source has a shape is checked only when the operator runs.
ZORTopOperator* ZORBody::CreateSmartDuplicator(ZORTopData*, ZORBody* source) {
  return source && !m_shape ? new SmartDuplicator(this, source) : nullptr;
}

HRESULT ZORBody::SetShape(const modeler::BodyRef& shape) {
  if (m_shape) return E_FAIL;
  m_shape = shape;
  return S_OK;
}

void ZORBody::Empty() {
  m_shape = nullptr;
  m_domains.clear();
  m_faceShapes.clear();
  m_faceNames.clear();
  m_faces.clear();
  m_pieces.clear();
  for (auto& cells : m_cells) cells.clear();
}

const std::vector<ZORFace_var>& ZORBody::GetFaces() {
  if (m_faces.empty() && m_shape) {
    // Fetching the names also fills the face shapes, so index i means the same face in both lists.
    const std::vector<ZORFaceName>& names = GetFaceNames();
    m_faces.reserve(names.size());
    for (std::size_t i = 0; i < names.size(); ++i) {
      m_faces.push_back(m_factory->Share<ZORFace>(GetFaceShapes()[i], names[i].piece));
    }
  }
  return m_faces;
}

const std::vector<modeler::FaceRef>& ZORBody::GetFaceShapes() {
  if (m_faceShapes.empty() && m_shape) m_faceShapes = modeler::Faces(*m_shape);
  return m_faceShapes;
}

// Also drops the names that were computed so far: those of new faces may have changed since.
void ZORBody::SetHasNewFaces(bool has) {
  m_hasNewFaces = has;
  m_faceNames.clear();
  m_pieces.clear();
}

const std::vector<ZORFaceName>& ZORBody::GetFaceNames() {
  if (m_faceNames.empty() && m_shape) m_faceNames = NameFaces(GetFaceShapes(), *m_shape);
  return m_faceNames;
}

// The key leaves out the piece number: asking for piece 2 gives all pieces. The returned reference
// survives calls for other faces, as a std::map doesn't move its entries, but not Empty or
// SetHasNewFaces.
const std::vector<ZORBody::NamedFace>& ZORBody::GetPiecesOf(const ZORFaceName& face) {
  const auto [entry, isNew] = m_pieces.try_emplace({face.generator, face.key});
  std::vector<NamedFace>& pieces = entry->second;
  if (!isNew || !m_shape) return pieces;
  const std::vector<modeler::FaceRef> shapes = modeler::FacesFrom(*m_shape, {face.key, face.generator});
  // NameFaces needs the whole body, as the neighbours that put the pieces in order may lie outside
  // `shapes`.
  for (ZORFaceName& name : NameFaces(shapes, *m_shape)) {
    // One piece is added in each round, so the size so far is the index of the current name.
    const modeler::FaceRef& shape = shapes[pieces.size()];
    pieces.push_back({m_factory->Share<ZORFace>(shape, name.piece), std::move(name)});
  }
  return pieces;
}

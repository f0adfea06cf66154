// The shape of a result: a thin object over a body of the modeler. Its faces, edges and vertices ("cells")
// are made when they are asked for.
//
// A body from ZORGeoFactory::CreateBody is empty until an operator fills it. The shape of a body never
// changes, unless the body is removed: then it is empty again. Old and new bodies exist side by side, each as
// long as somebody holds it.
#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "Modeler.h"
#include "ZORDomain.h"
#include "ZORFaceName.h"
#include "ZORGeometry.h"
#include "ZORILinkableObject.h"

class ZORTopData;
class ZORTopOperator;

class ZORBody : public ZORKind<ZORBody, ZORGeometry>, public ZORILinkableObject {
 public:
  using ZORKind::ClassId;
  using ZORKind::ClassName;
  using ZORKind::MetaObject;

  explicit ZORBody(ZORGeoFactory* factory, modeler::BodyRef shape = {});
  ~ZORBody() override;

  unsigned int GetTag() const override { return m_tag; }
  ZORGeoFactory* GetFactory() const { return m_factory; }
  ZORDocument* GetDocument() override;
  // Gives no link: bodies are found through their feature.
  HRESULT GetLink(int kind, _SEQUENCE_octet& link) override;

  void GetNumberOfCells(int& vertices, int& edges, int& faces, int& domains) const;
  // Appends all cells of one dimension (2 faces, 1 edges, 0 vertices), each once. The body keeps them alive.
  HRESULT GetCells(int dimension, ZORListPtrZORCell& cells);
  int GetNbDomains() const;
  // The domains (lumps or sheets) count from 1. Null when there is none with this number.
  ZORDomain* GetDomain(int index);
  // Makes the operator that fills this empty body with a copy of the source. Null without source, or when
  // this body has a shape. Nothing is written to the journal.
  ZORTopOperator* CreateSmartDuplicator(ZORTopData* data, ZORBody* source);

  // ---- For the host

  // Null for an empty body.
  const modeler::BodyRef& GetShape() const { return m_shape; }
  // Gives an empty body its shape. Fails for a body that has one.
  HRESULT SetShape(const modeler::BodyRef& shape);
  // Drops the shape, also for those who still hold this object.
  void Empty();

  // The faces in the order of GetCells, and in the same order their shapes and their names. The name of a new
  // face lacks its maker until the body is stored as a result.
  const std::vector<ZORFace_var>& GetFaces();
  const std::vector<modeler::FaceRef>& GetFaceShapes();
  const std::vector<ZORFaceName>& GetFaceNames();
  struct NamedFace {
    ZORFace_var face;
    ZORFaceName name;
  };
  // Returns all pieces of the face with this name, or the face itself when it is in one piece. In a large
  // body, that costs far less than to ask for all faces.
  const std::vector<NamedFace>& GetPiecesOf(const ZORFaceName& face);

  // Whether the body may have new faces, which get their names when it is stored as a result. Boolean
  // operations and duplicators hand this on to the bodies that they make.
  bool HasNewFaces() const { return m_hasNewFaces; }
  void SetHasNewFaces(bool has);

 private:
  template <class Cell, class Shape>
  void MakeCells(int dimension, const std::vector<Shape>& shapes);

  ZORGeoFactory_var m_factory;
  modeler::BodyRef m_shape;
  unsigned int m_tag;
  bool m_hasNewFaces = false;
  std::vector<ZORDomain> m_domains;
  std::vector<modeler::FaceRef> m_faceShapes;
  std::vector<ZORFaceName> m_faceNames;
  std::vector<ZORFace_var> m_faces;
  std::vector<ZORCell_var> m_cells[2];  // vertices and edges
  // The pieces of the faces that GetPiecesOf was asked for, by maker and key of the face.
  std::map<std::pair<std::uint64_t, std::string>, std::vector<NamedFace>> m_pieces;
};

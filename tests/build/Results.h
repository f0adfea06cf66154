// Features in a document of their own. No build makes their results: tests store and combine them by hand.
//
//   Results part;
//   const Shape plate = part.Make();
//   plate.Store(part.Block({100, 60, 10}));
//   plate.Combine(ZORMbiBooleanOperationType_Remove, slot);
#pragma once

#include <string>
#include <vector>

#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORFace.h"
#include "ZORISpecObject.h"
#include "ZORMbiBooleanOperationType.h"

class ZORDocument;

using Triple = std::vector<double>;

class Shape {
 public:
  explicit Shape(const ZORISpecObject_var& made) : feature(made) {}

  // Stores the body through a procedural report, as a build does it.
  HRESULT Store(const ZORBody_var& body) const;
  // Applies the operation to the results of both features, and stores the outcome on this one.
  HRESULT Combine(ZORMbiBooleanOperationType type, const Shape& other) const;

  // Lets an attribute point at the other feature, or hold it.
  void Point(const char* attribute, const Shape& other) const;

  ZORBrpScope* GetScope() const;
  ZORBody_var GetBody() const;
  double GetVolume() const;
  unsigned int GetNumber() const { return GetScope() ? GetScope()->GetElementNumber() : 0; }
  // The faces with this key. When a face was cut, its pieces come in the order of their numbers.
  std::vector<ZORFace_var> GetFaces(const std::string& key) const;
  ZORFace_var GetFace(const std::string& key) const { return GetFaces(key).at(0); }

  ZORISpecObject_var feature;
};

class Results {
 public:
  explicit Results(ZORDocument* opened = nullptr);
  ~Results();

  Shape Make(const char* type = "Solid") const;
  // A block whose faces have the keys "bottom", "top", "front", "right", "back" and "left".
  ZORBody_var Block(const Triple& size, const Triple& corner = {0, 0, 0}) const;
  ZORBrpGraph& GetGraph() const { return ZORBrpGraph::Of(*document); }

  ZORDocument* document;
};

// How many faces, edges or vertices the selection finds.
int CountCells(const ZORBaseUnknown_var& selection);

// Makes the bodies of one document and knows the living ones; it keeps none of them alive.
#pragma once

#include <map>
#include <string>
#include <unordered_map>

#include "ZORFaceName.h"
#include "ZORGeometry.h"
#include "ZORMathPoint.h"

class ZORBrpGraph;
class ZORByteReader;
class ZORByteWriter;
class ZORTolerance;
class ZORTopData;

class ZORGeoFactory : public ZORRootKind<ZORGeoFactory> {
 public:
  // New empty body; called with 1, "Unknown" and zeros.
  ZORBody_var CreateBody(int kind, const char* name, int first, int second);
  // The maker of all shapes. Loops: for each face their number, then the length and the points (from 0) of
  // each, the outer loop first; seen from outside, it runs counterclockwise. One key for each face names it
  // ("top", "side 3") and must not depend on dimensions. Closed: a solid; open: a sheet. Raises
  // ZORTopOpInError when the faces make no body.
  ZORBody_var CreatePolyhedron(ZORTopData* data, const ZORListValZORMathPoint& points,
                               const ZORRawCollint& loops, const ZORListValZORUnicodeString& keys);
  // Object of that tag; null when there is none. Tags are unique over all types. Carries a reference.
  ZORBaseUnknown* FindObject(unsigned int tag, unsigned int type);
  const ZORTolerance& GetToleranceObject() const;
  // Mode 1: empties the body, so that what only it uses goes. Never on a body that a scope holds.
  void Remove(ZORBody* body, int mode);

  // ---- For the host

  // Naming graph that the factory belongs to; null once its document is gone.
  ZORBrpGraph* GetGraph() const { return m_graph; }
  void SetGraph(ZORBrpGraph* graph) { m_graph = graph; }

  // The cell of that shape: the living one, or a new one.
  template <class Cell, class Shape, class... More>
  ZORHandle<Cell> Share(const Shape& shape, More... more) {
    const auto living = m_cells.find(Cell::Identity(shape));
    if (living != m_cells.end()) return static_cast<Cell*>(living->second);
    return ZORHandle<Cell>::Adopt(new Cell(this, shape, more...));
  }

  unsigned int NewTag() { return ++m_lastTag; }
  // Always the same for a name.
  unsigned int TagOf(const ZORFaceName& name);

  // Each object enters when it is made and leaves when it goes.
  unsigned int Enter(ZORBody* body);
  void Leave(ZORBody* body);
  void Enter(const std::string& identity, ZORCell* cell) { m_cells[identity] = cell; }
  void Leave(const std::string& identity) { m_cells.erase(identity); }

  // The highest tag, or number of a result, in a document to open: whoever works on needs many more.
  static constexpr unsigned int LastOpened = 4'000'000'000;
  // The tags given so far, for the document.
  void Write(ZORByteWriter& stream) const;
  void Read(ZORByteReader& stream);

 private:
  ZORBrpGraph* m_graph = nullptr;
  unsigned int m_lastTag = 0;
  std::map<unsigned int, ZORBody*> m_bodies;
  std::unordered_map<std::string, ZORCell*> m_cells;
  std::unordered_map<std::string, unsigned int> m_faceTags;  // by name
};

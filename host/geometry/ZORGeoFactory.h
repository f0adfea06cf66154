// Makes bodies for one document, and knows all living ones there. It keeps none of them alive.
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
  // Makes an empty body. The arguments are always 1, "Unknown" and zeros.
  ZORBody_var CreateBody(int kind, const char* name, int first, int second);
  // Makes a body out of plane faces. `loops` holds for each face the number of its loops, and for each loop
  // the number of its points, then their positions in `points`, from 0. The outer loop comes first; seen from
  // outside the body, it runs counterclockwise. `keys` holds a name for each face ("top", "side 3"), which
  // must not depend on dimensions. Closed faces make a solid, others a sheet. Raises ZORTopOpInError when
  // they make no body.
  ZORBody_var CreatePolyhedron(ZORTopData* data, const ZORListValZORMathPoint& points,
                               const ZORRawCollint& loops, const ZORListValZORUnicodeString& keys);
  // Finds the object with this tag, and hands it out with a reference; null when there is none. Objects of
  // different types never share a tag, so `type` isn't needed.
  ZORBaseUnknown* FindObject(unsigned int tag, unsigned int type);
  const ZORTolerance& GetToleranceObject() const;
  // Empties the body, and frees what no other body uses. Not for the body of a feature's result. `mode` is
  // always 1.
  void Remove(ZORBody* body, int mode);

  // ---- For the host

  // Naming graph that the factory belongs to; null once its document is gone.
  ZORBrpGraph* GetGraph() const { return m_graph; }
  void SetGraph(ZORBrpGraph* graph) { m_graph = graph; }

  // Returns the cell of that shape: the one that somebody still holds, or a new one, made with `more`.
  template <class Cell, class Shape, class... More>
  ZORHandle<Cell> Share(const Shape& shape, More... more) {
    const auto living = m_cells.find(Cell::Identity(shape));
    if (living != m_cells.end()) return static_cast<Cell*>(living->second);
    return ZORHandle<Cell>::Adopt(new Cell(this, shape, more...));
  }

  unsigned int NewTag() { return ++m_lastTag; }
  // The tag of the face with this name, always the same one.
  unsigned int TagOf(const ZORFaceName& name);

  // Bodies and cells call Enter when they are made, and Leave when they are deleted.
  unsigned int Enter(ZORBody* body);
  void Leave(ZORBody* body);
  void Enter(const std::string& identity, ZORCell* cell) { m_cells[identity] = cell; }
  void Leave(const std::string& identity) { m_cells.erase(identity); }

  // The highest tag, and the highest number of a result, with which a document can be opened. The numbers
  // above are left for later work on the document.
  static constexpr unsigned int LastOpened = 4'000'000'000;
  // Writes the tags that TagOf has given to faces, and the last tag that was given to any object.
  void Write(ZORByteWriter& stream) const;
  void Read(ZORByteReader& stream);

 private:
  ZORBrpGraph* m_graph = nullptr;
  unsigned int m_lastTag = 0;
  std::map<unsigned int, ZORBody*> m_bodies;
  std::unordered_map<std::string, ZORCell*> m_cells;
  std::unordered_map<std::string, unsigned int> m_faceTags;  // by name
};

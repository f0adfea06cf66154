// Where chamfers and other dress-ups cut edges. The names of its edges are not enough for one that came along
// with an import: of faces that lie on each other a solid keeps one, whoever's it is. So each element
// remembers where it cut, and its copy looks there, too.
#pragma once

#include <vector>

#include "Modeler.h"
#include "ZORISpecObject.h"

class ZORIMfBRep;

// An edge, or a piece of one. What several selections cut is told apart by their number, from 0.
struct ChamferEdge : modeler::Edge {
  int selection;
};
using ChamferEdges = std::vector<ChamferEdge>;

void RememberCut(const ZORISpecObject_var& element, const ChamferEdges& edges);
// Lets the copy of an element in an import know where its source cut.
HRESULT TakeCut(const ZORISpecObject_var& copy, const ZORISpecObject_var& source);

// The edges of the context that were selected, as long as they were before other elements cut into them.
// Those that another element was made for are gone.
std::vector<modeler::Edge> FindEdges(ZORIMfBRep& selection, const ZORISpecObject_var& context);

// Adds what the context has of the edges that the source cut, as long as they were before others cut into
// them. They run as in the source, with their faces on the same sides. False when the source cut none.
bool AddCutOfSource(const ZORISpecObject_var& copy, const ZORISpecObject_var& context, ChamferEdges& edges);

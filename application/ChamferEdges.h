// Where chamfers and other dress-ups cut edges. One that came along with an import can't find all its edges
// by their names: of faces that lie on each other the solid keeps only one, whoever's it is. So each element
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

// The selected edges of the context, each in the length that it had before other elements cut into it. Edges
// that another element was made for are left out.
std::vector<modeler::Edge> FindEdges(ZORIMfBRep& selection, const ZORISpecObject_var& context);

// Adds those edges that the source cut and the context has, each in the length that it had before others cut
// into it. They run as in the source, with their faces on the same sides. False when the source cut none.
bool AddCutOfSource(const ZORISpecObject_var& copy, const ZORISpecObject_var& context, ChamferEdges& edges);

// Finds the edges that chamfers and other dress-ups cut. A dress-up that came along with an import may not
// find all its edges by their names: where faces of several specifications lie on each other, the solid keeps
// only one of these faces. So each element of a dress-up remembers where it has cut, and its copy in an
// import looks for edges there, too.
#pragma once

#include <vector>

#include "Modeler.h"
#include "ZORISpecObject.h"

class ZORIMfBRep;

// An edge that is cut, or a piece of one. Pieces that were found for one selected edge, or for one cut of an
// import's source, have the same number. The numbers count from 0.
struct ChamferEdge : modeler::Edge {
  int selection;
};
using ChamferEdges = std::vector<ChamferEdge>;

void RememberCut(const ZORISpecObject_var& element, const ChamferEdges& edges);
// Tells the copy, an element in an import, where its source has cut.
HRESULT TakeCut(const ZORISpecObject_var& copy, const ZORISpecObject_var& source);

// Finds the selected edges for an element that starts from the solid of `context`, in the length that they
// had before other elements cut into them. Leaves out edges that another element has cut along their whole
// length.
std::vector<modeler::Edge> FindEdges(ZORIMfBRep& selection, const ZORISpecObject_var& context);

// Adds the edges that the source of the copy has cut, as far as they are found in the body of `context`, in
// the length that they had there before other elements cut into them. They run in the same direction as in
// the source. Answers false when the copy knows no cut of its source.
bool AddCutOfSource(const ZORISpecObject_var& copy, const ZORISpecObject_var& context, ChamferEdges& edges);

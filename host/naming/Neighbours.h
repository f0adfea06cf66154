// Finds the neighbours of a cell: the faces that border on a face along its edges, or on an edge at its ends.
// They tell apart the pieces that a cut has made of one face or edge.
#pragma once

#include <vector>

#include "ZORFaceName.h"

class ZORBody;
class ZORCell;

// Lists the neighbours, each once and without the number of its piece. A vertex has none.
std::vector<ZORFaceName> NeighboursOf(const ZORCell& cell, const ZORBody& body);

// Whether the feature that made the face is still there: it has a face in the body, or a result of its own.
// For a copied face, this asks about the feature that made it in the source. That one counts as there while
// the body has any of its faces, copied by the same feature as this face.
bool HasMakerOf(const ZORFaceName& face, ZORBody& body);

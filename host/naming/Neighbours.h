// Which faces border on a cell of a body: a face along its edges, an edge at its ends. Pieces that a cut has
// made of one face or edge are told apart by them.
#pragma once

#include <vector>

#include "ZORFaceName.h"

class ZORBody;
class ZORCell;

// Lists these faces, each once and without the number of its piece. A vertex has none.
std::vector<ZORFaceName> NeighboursOf(const ZORCell& cell, const ZORBody& body);

// Whether the feature that made the face still has any face in the body or, unless it only copied the face, a
// result.
bool HasMakerOf(const ZORFaceName& face, ZORBody& body);

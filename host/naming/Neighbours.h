// Which faces border on a cell of a body: a face along its edges, an edge at its ends. Pieces that a cut has
// made of one face or edge are told apart by them.
#pragma once

#include <vector>

#include "ZORFaceName.h"

class ZORBody;
class ZORCell;

// Lists these faces, each once and without the number of its piece. A vertex has none.
std::vector<ZORFaceName> NeighboursOf(const ZORCell& cell, const ZORBody& body);

// Whether the feature that made the face is still there: it has a face in the body, or a result of its own.
// When the feature only copied the face, its result doesn't count.
bool HasMakerOf(const ZORFaceName& face, ZORBody& body);

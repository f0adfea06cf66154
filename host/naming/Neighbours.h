// Which faces border on a cell of a body: a face along its edges, an edge at its ends. Pieces that a cut has
// made of one face or edge are told apart by them.
#pragma once

#include <vector>

#include "ZORFaceName.h"

class ZORBody;
class ZORCell;

// Each once, without the numbers of pieces. None for vertices.
std::vector<ZORFaceName> NeighboursOf(const ZORCell& cell, const ZORBody& body);

// Whether the feature that made the face has others in the body, or a result at all.
bool HasMakerOf(const ZORFaceName& face, ZORBody& body);

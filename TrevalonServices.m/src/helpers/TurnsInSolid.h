// The order in which results to connect go into a solid. It decides the names of faces on which several of
// them end. As it can differ from the order of the tree, it is kept when something is copied, moved or
// imported:
//
//   const Features turns = ListTurns(specifications);
//   ...  // they go to another body, and contribute there
//   TakeTurns(turns);
#pragma once

#include "Features.h"

// Sorts the results by the elements of the combining shape and, within each element, by the order in which it
// takes them. A specification in the list is sorted by its own results.
Features InOrderOfSolid(const Features& results);
// The results that the specifications contribute, in that order.
Features ListTurns(const Features& specifications);

// Sees to it that the results go into the solid in this order. If they don't yet, all of them go behind the
// other results of their elements. Copies in the clipboard or in a template remember the order, for what is
// made from them.
void TakeTurns(const Features& results);

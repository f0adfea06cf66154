// The order in which results to connect go into a solid. Faces on which several of them end get their names
// by it. It needn't be the order of the tree: so what is copied, moved or imported keeps it.
//
//   const Features turns = ListTurns(specifications);
//   ...  // they go to another body, and contribute there
//   TakeTurns(turns);
#pragma once

#include "Features.h"

// The results in the order of the elements of the combining shape, and within each element as it takes them.
// For specifications among them their own results count.
Features InOrderOfSolid(const Features& results);
// All results of the specifications, in that order.
Features ListTurns(const Features& specifications);

// The results go into their elements last, in this order. Copies that wait in the clipboard or in a template
// keep it for those that are made from them.
void TakeTurns(const Features& results);

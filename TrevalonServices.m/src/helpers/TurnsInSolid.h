// The order in which results to connect go into a solid. It names the faces on which several of them end, and
// needn't be that of the tree: so what is copied, moved or imported keeps it.
//
//   const Features turns = ListTurns(specifications);
//   ...  // they go to another body, and contribute there
//   TakeTurns(turns);
#pragma once

#include "Features.h"

// One element of the combining shape after the other, each as it takes them. For specifications their own
// results count.
Features InOrderOfSolid(const Features& results);
// All results of the specifications, in that order.
Features ListTurns(const Features& specifications);

// They go into their elements last, in this order. Copies that wait in the clipboard or in a template keep it
// for those that are made from them.
void TakeTurns(const Features& results);

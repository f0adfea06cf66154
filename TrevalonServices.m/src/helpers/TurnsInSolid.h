// The order in which results to connect go into a solid. Where several results end on the same face, it
// decides the name of this face. As it can differ from the order of the tree, it is kept when something is
// copied, moved or imported:
//
//   const Features turns = ListTurns(specifications);
//   ...  // they go to another body, and contribute there
//   TakeTurns(turns);
#pragma once

#include "Features.h"

// Sorts the results by the elements of the combining shape and, within each element, by the order in which it
// takes them. For a specification in the list, the first of its own results that contributes decides.
Features InOrderOfSolid(const Features& results);
// The results that the specifications contribute, in the order in which they go into the solid.
Features ListTurns(const Features& specifications);

// Sees to it that the results go into the solid in this order. If they don't yet, all of them go behind the
// other results of their elements. Results that lie in no functional body, such as those in a template,
// remember the order for what is made from them.
void TakeTurns(const Features& results);

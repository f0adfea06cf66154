// What the name of a cell tells about the features that made it.
#pragma once

#include "CellName.h"
#include "ZORNamingReference.h"

class ZORBrpGraph;

// The makers of its faces that are still there, each once. The graph may be null.
std::vector<ZORISpecObject_var> MakersOf(const CellName& name, const ZORBrpGraph* graph);

// The name as a tree of labels, complete: equal texts mean equal names. Functional: the kind says that all
// pieces are meant.
ZORNamingReference_var LabelOf(const CellName& name, const ZORBrpGraph* graph, bool functional);

// What the name of a cell (a face, edge or vertex) tells about the features that made it.
#pragma once

#include "CellName.h"
#include "ZORNamingReference.h"

class ZORBrpGraph;

// Lists the features that made the faces in the name, each once. Deleted ones are left out. Without a graph
// the list is empty.
std::vector<ZORISpecObject_var> MakersOf(const CellName& name, const ZORBrpGraph* graph);

// Makes a tree of labels out of the name. In one document, trees with equal texts mean equal names, as long
// as the makers of the faces exist. With `functional`, the label of a face or edge says that all its pieces
// are meant.
ZORNamingReference_var LabelOf(const CellName& name, const ZORBrpGraph* graph, bool functional);

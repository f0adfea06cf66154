// Functions that make selections of cells (faces, edges and vertices). A selection on a feature's result
// finds its cell again in later results of this feature. The functions answer null when the cell has no name.
#pragma once

#include "ZORGeometryLists.h"

class ZORBrpScope;
class ZORIContainer;
class ZORIGeometricalElement;

// Selects a cell of a body, in the result of a feature that has this body. When no feature has it, selects
// the cell in the body itself. Callers pass 0 for both types.
ZORBaseUnknown_var ZORBRepDecode(ZORIContainer* container, ZORCell* cell, ZORBody* body, int decodeType,
                                 int selectType);
// Selects a cell in the present result of a feature.
ZORBaseUnknown_var ZORBRepDecode(ZORCell* cell, ZORIGeometricalElement* geometry);
// Selects the face with the node's name in the scope's result.
ZORBaseUnknown_var ZORBRepDecode(ZORBrpObject* node, ZORBrpScope* scope);
// Selects a cell of a body that needn't be the result of a feature.
ZORBaseUnknown_var ZORBRepDecodeCellInBody(ZORCell* cell, ZORBody* body);

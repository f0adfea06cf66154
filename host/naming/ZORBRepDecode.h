// Make selections: the same cell is found again in the feature's later results. Null when nothing is named.
#pragma once

#include "ZORGeometryLists.h"

class ZORBrpScope;
class ZORIContainer;
class ZORIGeometricalElement;

// Cell of a body; on the feature that has the body as its result, if there is one. Both types are 0.
ZORBaseUnknown_var ZORBRepDecode(ZORIContainer* container, ZORCell* cell, ZORBody* body, int decodeType,
                                 int selectType);
// Cell in the feature's present result.
ZORBaseUnknown_var ZORBRepDecode(ZORCell* cell, ZORIGeometricalElement* geometry);
// Named face of a scope.
ZORBaseUnknown_var ZORBRepDecode(ZORBrpObject* node, ZORBrpScope* scope);
// Cell of a body that no feature needs to have.
ZORBaseUnknown_var ZORBRepDecodeCellInBody(ZORCell* cell, ZORBody* body);

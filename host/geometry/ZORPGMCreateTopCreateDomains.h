// Makes the operator that puts loose faces into an empty body, as a sheet. Null without body. The last two
// lists are always empty.
#pragma once

#include "ZORGeometryLists.h"

class ZORTopOperator;

ZORTopOperator* ZORPGMCreateTopCreateDomains(ZORBody* result, const ZORListPtrZORFace& faces,
                                             const ZORRawCollint& orientations,
                                             const ZORListPtrZORDomain& domains);

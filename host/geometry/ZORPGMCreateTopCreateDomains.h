// Puts loose faces into an empty body, as sheets. Called with the last two lists empty.
#pragma once

#include "ZORGeometryLists.h"

class ZORTopOperator;

ZORTopOperator* ZORPGMCreateTopCreateDomains(ZORBody* result, const ZORListPtrZORFace& faces,
                                             const ZORRawCollint& orientations,
                                             const ZORListPtrZORDomain& domains);

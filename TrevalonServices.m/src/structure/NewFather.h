// Moves of an element under a father that must agree first.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"

// Error 0033 when the father lies in another document, or may not hold the element.
HRESULT CheckNewFather(ZORISpecObject* father, ZORISpecObject* element);

// The element stays in its functional body. The reference, which may be null, is the place that was aimed at.
HRESULT MoveUnder(ZORISpecObject* newFather, ZORISpecObject* element, ZORISpecObject* reference,
                  ZORMbiPositionForInsertion position);

// Moves an element under another father, after checking that this father may hold it.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"

// Error 0033 when the father lies in another document, or holds no elements of this kind. Other refusals
// may have another error, or none.
HRESULT CheckNewFather(ZORISpecObject* father, ZORISpecObject* element);

// Moves the element to another father, while its functional body stays the same. It goes beside `reference`
// if that is a child of the new father.
HRESULT MoveUnder(ZORISpecObject* newFather, ZORISpecObject* element, ZORISpecObject* reference,
                  ZORMbiPositionForInsertion position);

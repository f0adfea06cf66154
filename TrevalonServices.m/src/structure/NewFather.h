// Moves an element under another father, after checking that this father may hold it.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"

// Checks whether the father may hold the element. Error 0033 comes when the father lies in another document,
// or holds no elements of this kind. Other refusals may have another error, or none.
HRESULT CheckNewFather(ZORISpecObject* father, ZORISpecObject* element);

// Moves the element to another father. A specification or set must stay in its functional body. The element
// goes beside `reference` if that is a child of the new father.
HRESULT MoveUnder(ZORISpecObject* newFather, ZORISpecObject* element, ZORISpecObject* reference,
                  ZORMbiPositionForInsertion position);

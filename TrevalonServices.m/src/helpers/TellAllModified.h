// What the local modifiers in an element modify, wherever it lies: in sets, and in instances of templates.
#pragma once

#include "ZORLists.h"

ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element);

// Before the element leaves for good, after it was pasted, and when an instance goes on or off: with the next
// update, what it modifies takes part in the solid again, or no longer.
void TellAllModified(ZORBaseUnknown* element);

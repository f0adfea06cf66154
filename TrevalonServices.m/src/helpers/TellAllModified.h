// What the local modifiers in an element modify, wherever it lies: in sets, and in instances of templates.
#pragma once

#include "ZORLists.h"

ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element);

// After the element was pasted, and when an instance goes on or off: with the next update, what it modifies
// takes part in the solid again, or no longer. Before it leaves for good: LeaveModifierChains.
void TellAllModified(ZORBaseUnknown* element);

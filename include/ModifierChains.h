// The chains of local modifiers that an element belongs to with all that it holds: the specifications in
// sets, and in instances of templates.
#pragma once

#include "ZORLists.h"

// What the modifiers in it modify, wherever that lies.
ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element);

// All that stands in the place of the specification, or in that of an instance around it.
ZORListValZORBaseUnknown_var ListAllModifiersOf(ZORBaseUnknown* specification);

// After the element was pasted, and when an instance goes on or off: with the next update, what it modifies
// takes part in the solid again, or no longer.
void TellAllModified(ZORBaseUnknown* element);

// Before the element leaves for good: what it modifies stands alone again, and so does what modifies it.
// While off, neither holds up the body any more by what it needs.
void LeaveModifierChains(ZORBaseUnknown* element);

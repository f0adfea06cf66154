// The chains of local modifiers that an element belongs to with all that it holds: the specifications in
// sets, and in instances of templates.
#pragma once

#include "ZORLists.h"

// What the modifiers in it modify, wherever that lies.
ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element);

// All that stands in the place of the specification, or in that of an instance around it.
ZORListValZORBaseUnknown_var ListAllModifiersOf(ZORBaseUnknown* specification);

// What modifies it, or something in it.
ZORListValZORBaseUnknown_var ListModifiersOfAllIn(ZORBaseUnknown* element);

// After the element came to its body, and when an instance goes on or off: with the next update, its
// modifiers see anew what they modify, and this takes part in the solid again, or no longer.
void TellModifierChains(ZORBaseUnknown* element);

// Lets the modifier take the place of the feature. When others have it already it stands on the last of them,
// as two in one place would both give their shapes. Those in other instances of templates don't count:
// they come and go with these. S_FALSE when it has the place.
HRESULT JoinModifierChain(ZORBaseUnknown* modifier, ZORBaseUnknown* feature);

// Before the element leaves for good: those that modify it get what it modified. One that was cut stands on
// them when it is pasted. While off, neither holds up the body any more by what it needs.
void LeaveModifierChains(ZORBaseUnknown* element);

// The chains of local modifiers that an element belongs to with all that it holds: the specifications in
// sets, and in instances of templates.
#pragma once

#include "OwnedList.h"
#include "ZORLists.h"

// What the feature modifies: its class tells, or its links when that can't. E_FAIL for what is no modifier.
HRESULT ReadModified(ZORBaseUnknown* feature, OwnedList<ZORListValZORBaseUnknown_var>& modified);

// What the element and all modifiers in it modify, wherever that lies.
ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element);

// All that stands in the place of the specification, or in that of an instance around it, up to the last.
ZORListValZORBaseUnknown_var ListAllModifiersOf(ZORBaseUnknown* specification);

// What modifies the element, or something in it.
ZORListValZORBaseUnknown_var ListModifiersOfAllIn(ZORBaseUnknown* element);

// Whether the modifier gives the shapes of what it modifies, changed or not. While it is off, each does.
bool IsMadeOfWhatItModifies(ZORBaseUnknown* modifier);

// Call it after an element came to its body by itself, and when one goes on or off: with the next update, its
// modifiers see anew what they modify, and the element takes part in the solid again, or no longer. A
// modifier that changes what it modifies goes to the end of the chain: two of them beside each other would
// each fill what the other one takes away. So does a new one that is off, as it would fill that, too.
void EnterModifierChains(ZORBaseUnknown* element, bool isNew = false);

// The same for an element that came with its whole body or instance: there the chains stay as they were.
void TellModifierChains(ZORBaseUnknown* element);

// Lets the modifier take the place of the feature. When others have it already it stands on the last of them,
// as two in one place would both give their shapes. Those in other instances of templates come and go with
// these: only one that changes what it modifies stands on them, too. What stands on the modifier itself stays
// above it. S_FALSE when it has the place.
HRESULT JoinModifierChain(ZORBaseUnknown* modifier, ZORBaseUnknown* feature);

// Call it before the element leaves for good: its modifiers get what it modified. One that was cut stands on
// them when it is pasted.
void LeaveModifierChains(ZORBaseUnknown* element);

// Chains of modifiers. A modifier stands on the features that it modifies, and other modifiers may stand on
// it: they are above it. Two modifiers on the same feature are beside each other. Some modifiers change the
// shapes below them, as a slot does, others replace them by a shape of their own. Each modifier gives the
// shapes below it unchanged while it is off.
//
// An element counts here with all that it holds: the specifications in a set, or in an instance of a
// template.
#pragma once

#include "OwnedList.h"
#include "ZORLists.h"

// Reads what the modifier modifies. Its class tells; when that can't, its links do. E_FAIL when the feature
// is no modifier.
HRESULT ReadModified(ZORBaseUnknown* feature, OwnedList<ZORListValZORBaseUnknown_var>& modified);

// Lists what the element and the modifiers in it modify, inside and outside of the element.
ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element);

// Lists the modifiers of the specification and of all that holds it, such as an instance of a template, then
// the modifiers of these modifiers, up to the end of each chain.
ZORListValZORBaseUnknown_var ListAllModifiersOf(ZORBaseUnknown* specification);

// Lists the modifiers of the element and of all that lies in it.
ZORListValZORBaseUnknown_var ListModifiersOfAllIn(ZORBaseUnknown* element);

// Whether the modifier's shape is made from the shapes of what it modifies. While a modifier is off that is
// always so, as it gives them back unchanged.
bool IsMadeOfWhatItModifies(ZORBaseUnknown* modifier);

// Call it after a single element came to its body, and after an element was switched on or off, hidden or
// shown. With the next update the element's modifiers look again at what they modify.
//
// A modifier that changes the shapes below it goes to the end of its chain: if two stood beside each other,
// each would fill what the other one takes away. With `isNew`, a modifier that is off goes to the end, too:
// it would fill what others take away.
void EnterModifierChains(ZORBaseUnknown* element, bool isNew = false);

// Call this instead after an element came with its whole body or instance: its modifiers look again at what
// they modify, but the chains stay as they are.
void TellModifierChains(ZORBaseUnknown* element);

// Lets the modifier modify the feature. When the feature has modifiers already, the new one modifies the last
// of them instead: two modifiers in the same place would both give their shapes. A modifier in an instance of
// a template comes and goes with this instance. If the feature lies outside of the instance, the new
// one stands on such a modifier only when the new one changes the shapes below it. Modifiers that stand on
// the new one stay there. S_FALSE when the new one is in the feature's chain already.
HRESULT JoinModifierChain(ZORBaseUnknown* modifier, ZORBaseUnknown* feature);

// Call it before the element leaves for good: the modifiers that stand on it then take over what it modified.
// A modifier that was cut goes to the end of their chain when it is pasted, unless all of them were cut, too.
void LeaveModifierChains(ZORBaseUnknown* element);

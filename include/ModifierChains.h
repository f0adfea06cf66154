// Chains of modifiers. A modifier stands on the features that it modifies, and other modifiers may stand on
// it: they are above it. Two modifiers on the same feature are beside each other. Some modifiers change the
// shapes below them, as a slot does, others replace them by a shape of their own. Normally, a modifier that
// is off gives the shapes below it unchanged.
//
// An element counts here with the specifications in it, if it is a set or an instance of a template.
#pragma once

#include "OwnedList.h"
#include "ZORLists.h"

// Reads what the modifier modifies. Its class tells; when that can't, its links do. E_FAIL when the feature
// is no modifier, or when neither can tell.
HRESULT ReadModified(ZORBaseUnknown* feature, OwnedList<ZORListValZORBaseUnknown_var>& modified);

// Lists what the element and the modifiers in it modify, inside and outside of the element.
ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element);

// Lists the modifiers of the specification and of all that holds it, such as an instance of a template, then
// the modifiers of these modifiers, up to the end of each chain.
ZORListValZORBaseUnknown_var ListAllModifiersOf(ZORBaseUnknown* specification);

// Lists the modifiers of the element and of all that lies in it.
ZORListValZORBaseUnknown_var ListModifiersOfAllIn(ZORBaseUnknown* element);

// Whether the modifier's shape is made from the shapes of what it modifies. This also holds for a modifier
// that replaces them, while it is off: then it gives them back unchanged.
bool IsMadeOfWhatItModifies(ZORBaseUnknown* modifier);

// Call it after a single element came to its body, and after an element was switched on or off, hidden or
// shown. With the next update the element's modifiers look again at what they modify.
//
// Of two modifiers beside each other, one may fill what the other one takes away. Then one of them is put on
// top of the other. A modifier that is off is only moved with `isNew`.
void EnterModifierChains(ZORBaseUnknown* element, bool isNew = false);

// Call this instead after an element came with its whole body: its modifiers look again at what they modify,
// but the chains stay as they are.
void TellModifierChains(ZORBaseUnknown* element);

// Lets `modifier` modify the feature. When the feature has modifiers already, `modifier` modifies the last of
// them instead: two modifiers in the same place would both give their shapes. What stands on `modifier` stays
// there. S_FALSE when `modifier` is in the feature's chain already.
//
// Some modifiers of the feature may lie in an instance of a template that doesn't hold the feature. They come
// and go with this instance, so `modifier` stands on them only when it changes the shapes below it.
HRESULT JoinModifierChain(ZORBaseUnknown* modifier, ZORBaseUnknown* feature);

// Call it before the element is deleted or cut: the modifiers that stand on it then take over what it
// modified. When a cut modifier comes back, it stands on top of them, unless all of them were cut, too.
void LeaveModifierChains(ZORBaseUnknown* element);

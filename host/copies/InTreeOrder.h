// Sorts features as the tree of their document shows them, each before what it holds. In three cases, the
// features that were made first come first instead:
// - trees that stand apart, as in the clipboard;
// - what a part holds directly: the tree mostly shows new bodies first;
// - what a template or an instance holds directly: it is listed in the order of selection.
#pragma once

#include "ZORLists.h"

ZORListValZORBaseUnknown_var InTreeOrder(const ZORListValZORBaseUnknown_var& features);

// Sorts features so that those made first come first. For features that lie directly in one template or
// instance, InTreeOrder gives the same order, but more slowly.
ZORListValZORBaseUnknown_var InOrderOfMaking(const ZORListValZORBaseUnknown_var& features);

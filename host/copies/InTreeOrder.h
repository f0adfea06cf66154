// Sorts features as the tree of their document shows them, each before what it holds. Some are sorted as they
// were made instead: trees that stand apart, as in the clipboard; what a part holds directly, as it shows new
// bodies first; and what a template or an instance of one holds, as they list that in the order of selection.
#pragma once

#include "ZORLists.h"

ZORListValZORBaseUnknown_var InTreeOrder(const ZORListValZORBaseUnknown_var& features);

// Sorts features as they were made. For those that lie directly in one template or instance, this is the same
// order as InTreeOrder's, found more quickly.
ZORListValZORBaseUnknown_var InOrderOfMaking(const ZORListValZORBaseUnknown_var& features);

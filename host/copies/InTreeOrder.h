// The features as the tree of their document shows them, each before what it holds. Some follow each other as
// they were made: trees that stand apart, as in the clipboard; what a part holds directly, as it shows new
// bodies first; and what a template or an instance of it holds, which lists that as it was selected.
#pragma once

#include "ZORLists.h"

ZORListValZORBaseUnknown_var InTreeOrder(const ZORListValZORBaseUnknown_var& features);

// A quicker way to the same order for features that one template or instance holds.
ZORListValZORBaseUnknown_var InOrderOfMaking(const ZORListValZORBaseUnknown_var& features);

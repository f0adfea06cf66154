// The features as the tree of their document shows them, each before what it holds. Trees that stand apart,
// as in the clipboard, follow each other as they were made.
#pragma once

#include "ZORLists.h"

ZORListValZORBaseUnknown_var InTreeOrder(const ZORListValZORBaseUnknown_var& features);

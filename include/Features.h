// Lists of elements, which most services take and give.
#pragma once

#include "ZORLists.h"

using Features = ZORListValZORBaseUnknown_var;

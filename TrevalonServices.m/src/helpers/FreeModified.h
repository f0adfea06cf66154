// Before an element leaves for good: what the local modifiers in it modify takes part in the solid again, with the
// next update.
#pragma once

class ZORBaseUnknown;

void FreeModified(ZORBaseUnknown* element);

// Before an element leaves for good, and after one was pasted: with the next update, what the local modifiers
// in it modify takes part in the solid again, or no longer.
#pragma once

class ZORBaseUnknown;

void TellAllModified(ZORBaseUnknown* element);

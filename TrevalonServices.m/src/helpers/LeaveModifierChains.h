// Before an element leaves for good: what it modifies stands alone again, and so does what modifies it. While
// off, neither holds up the body any more by what it needs.
#pragma once

class ZORBaseUnknown;

void LeaveModifierChains(ZORBaseUnknown* element);

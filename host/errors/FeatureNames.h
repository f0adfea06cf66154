// How messages of the host name a feature.
#pragma once

#include "ZORLists.h"

// The name under which the designer sees the feature; "Unknown?" when there is none to see.
ZORUnicodeString NameInMessage(ZORBaseUnknown* feature);
// The feature's own name when the tree shows an instance of a template in its place; else empty.
ZORUnicodeString NameInInstance(ZORBaseUnknown* feature);
// The names that designers see, each once: several features may be shown as one.
ZORUnicodeString NamesInMessage(const ZORListValZORISpecObject_var& features);

// How messages of the host name a feature.
#pragma once

#include "ZORLists.h"

// The name under which the designer sees it; "Unknown?" when there is none to see.
ZORUnicodeString NameInMessage(ZORBaseUnknown* feature);
// What somebody called it, if it lies in an instance of a template, which is shown in its place. Else empty.
ZORUnicodeString NameInInstance(ZORBaseUnknown* feature);
// Each once, as several features may stand for one that the designer sees.
ZORUnicodeString NamesInMessage(const ZORListValZORISpecObject_var& features);

#include "ZORDomain.h"

// Bodies are immutable: a copy needs nothing from its source.
HRESULT ZORDomain::PrepareDuplication(ZORBody* body) { return body ? S_OK : E_INVALIDARG; }

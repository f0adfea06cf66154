#include "ZORDomain.h"

// There is nothing to prepare, as a copy shares the shape of its source.
HRESULT ZORDomain::PrepareDuplication(ZORBody* body) { return body ? S_OK : E_INVALIDARG; }

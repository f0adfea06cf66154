// Links through an assembly, to a source in another instance: their input lies under a context of the
// products.
#pragma once

#include "ZORBaseUnknown.h"

class ZORIContainer;
class ZORISpecObject;
struct ZORFmIsMMLContext;

// A new input that stands for the source.
HRESULT MakeInstanceInput(ZORISpecObject* source, ZORIContainer* container, const ZORFmIsMMLContext& context,
                          ZORISpecObject*& input);
// An input that nothing uses any more leaves its contexts.
HRESULT RemoveInstanceInput(ZORBaseUnknown* import, ZORISpecObject* input);

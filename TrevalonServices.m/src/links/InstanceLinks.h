// Links that lead through an assembly to a source in another instance. The input of such a link is kept by
// the product of the import's part, under a context: the instance in which the import was made. The input has
// a connector, which stands for the source in the source's instance.
#pragma once

#include "ZORBaseUnknown.h"

class ZORIContainer;
class ZORISpecObject;
struct ZORFmIsMMLContext;

// Makes a new input that stands for the source.
HRESULT MakeInstanceInput(ZORISpecObject* source, ZORIContainer* container, const ZORFmIsMMLContext& context,
                          ZORISpecObject*& input);
// Removes an input from its contexts. To be called when no import uses it any more.
HRESULT RemoveInstanceInput(ZORBaseUnknown* import, ZORISpecObject* input);

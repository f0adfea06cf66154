// Removes features from a document with all that they own: through their fathers, as the libraries expect it.
#pragma once

#include "ZORISpecObject.h"

void RemoveFromDocument(const ZORISpecObject_var& feature);

// Removes several features, each after its inputs: an input takes along what is built from it, while a result
// that went first would leave a gap. Features that are gone by then do no harm. Answers how many features
// were given.
int RemoveFromDocument(const ZORListValZORBaseUnknown_var& features);

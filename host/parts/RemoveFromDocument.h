// Removes features from a document with all that they own: through their fathers, as the libraries expect it.
#pragma once

#include "ZORISpecObject.h"

void RemoveFromDocument(const ZORISpecObject_var& feature);

// Removes several features, each after its inputs, as the removal of an input takes along what is built from
// it. Features that are gone by then do no harm. Answers how many features were given.
int RemoveFromDocument(const ZORListValZORBaseUnknown_var& features);

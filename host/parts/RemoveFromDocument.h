// How features leave a document with all that they own: through their fathers, as the libraries expect it.
#pragma once

#include "ZORISpecObject.h"

void RemoveFromDocument(const ZORISpecObject_var& feature);

// Each goes after what it is built from: whoever goes takes its results along, while a result that goes first
// leaves a gap. Those that are gone by then do no harm. Answers how many there were.
int RemoveFromDocument(const ZORListValZORBaseUnknown_var& features);

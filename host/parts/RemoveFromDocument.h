// Removes a feature from its document, with all that it owns. If the feature has a father, it is removed
// through that father, as the libraries expect.
#pragma once

#include "ZORISpecObject.h"

void RemoveFromDocument(const ZORISpecObject_var& feature);

// Removes several features. The removal of one may take along others of the list, which does no harm. Answers
// how many features were given.
int RemoveFromDocument(const ZORListValZORBaseUnknown_var& features);

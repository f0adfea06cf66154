// For selections of all edges between operands, such as those between what a body adds and what it removes.
// When such a selection is copied or made from a template, it must mean the operands of the body that it
// comes to. While it is in no body, it remembers the operands' names.
#pragma once

class ZORBaseUnknown;

// Links all such selections in the element to the operands of its own body.
void LinkToOwnOperands(ZORBaseUnknown* element);

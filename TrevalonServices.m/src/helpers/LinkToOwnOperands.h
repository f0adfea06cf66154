// Selections of all edges between operands, such as what a body adds and what it removes. Copied or made from
// a template, they mean those operands of the body that they come to; until they are in one they remember the
// operands' names.
#pragma once

class ZORBaseUnknown;

// For all that the element holds.
void LinkToOwnOperands(ZORBaseUnknown* element);

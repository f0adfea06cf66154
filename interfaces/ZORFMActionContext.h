// Which operands are compared to decide whether two versions of a combining shape fit. Leaf operands take the
// shapes of specifications, dressup operands their dress-ups.
#pragma once

enum ZORFMActionContext : int {
  ZORFMActionContext_Dressup = 0,           // the usual one: leaf and dressup operands
  ZORFMActionContext_ImportAndDressup = 1,  // operands whose geometry is imported, and dressup operands
  ZORFMActionContext_WithoutDressup = 2,  // operands whose geometry is imported; for imports without dressup
  // As ZORFMActionContext_Dressup. But two elements that have no combining shape fit even when they need
  // different versions.
  ZORFMActionContext_Any = 3,
};

// Which operands are looked at when the combining-shape versions of two elements are compared.
#pragma once

enum ZORFMActionContext : int {
  ZORFMActionContext_Dressup = 0,           // for imports with dressup, and for all that isn't an import
  ZORFMActionContext_ImportAndDressup = 1,  // operands to import and dressup operands
  ZORFMActionContext_WithoutDressup = 2,    // for imports without dressup: operands to import only
  ZORFMActionContext_Any = 3,  // elements without combining shape fit, whatever versions they need
};

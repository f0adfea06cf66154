// Which operands count when the combining-shape versions of two elements are compared.
#pragma once

enum ZORFMActionContext : int {
  ZORFMActionContext_Dressup = 0,           // import with dressup; also "none given"
  ZORFMActionContext_ImportAndDressup = 1,  // operands to import and dressup operands
  ZORFMActionContext_WithoutDressup = 2,    // import without dressup: leaf operands and operands to import
  ZORFMActionContext_Any = 3,               // elements without combining shape fit whatever their versions
};

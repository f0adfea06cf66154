// Bits that choose attributes in queries of links. The first three choose among attributes with a single
// value; attributes with a list need none of them.
#pragma once

enum ZORMbiAttributeStatus {
  ZORMbiAttributeStatus_Default = 1,  // attributes that hold or point at a feature, but not tk_external
  ZORMbiAttributeStatus_Specs = 2,    // the same as Default
  ZORMbiAttributeStatus_Params = 4,   // attributes with any other value, such as a number
  // Added to the ones above, these limit the choice:
  ZORMbiAttributeStatus_OnlyNotUpToDate = 8,
  ZORMbiAttributeStatus_Only_tk_component = 16,
  ZORMbiAttributeStatus_Only_tk_specobject = 32,
  ZORMbiAttributeStatus_Only_tk_external = 64,
  ZORMbiAttributeStatus_Only_tk_list = 128,
};

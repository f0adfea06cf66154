// Bits that choose attributes in queries of links.
#pragma once

enum ZORMbiAttributeStatus {
  ZORMbiAttributeStatus_Default = 1,  // features, no parameters
  ZORMbiAttributeStatus_Specs = 2,    // attributes that hold or point at features
  ZORMbiAttributeStatus_Params = 4,   // attributes with plain values
  // Added to the ones above, these limit the choice:
  ZORMbiAttributeStatus_OnlyNotUpToDate = 8,
  ZORMbiAttributeStatus_Only_tk_component = 16,
  ZORMbiAttributeStatus_Only_tk_specobject = 32,
  ZORMbiAttributeStatus_Only_tk_external = 64,
  ZORMbiAttributeStatus_Only_tk_list = 128,
};

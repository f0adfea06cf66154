// Bits of the integer "_InternalStatus", which documents keep: what they mean never changes.
#pragma once

enum ZORMbiInternalStatus : unsigned int {
  ZORMbiInternalStatus_Appli_01 = 0x0001,  // specification that is a ghost
  ZORMbiInternalStatus_Appli_02 = 0x0002,  // set: all its specifications are ghosts, except global ones
  ZORMbiInternalStatus_Appli_03 = 0x0004,  // set: some of its specifications are ghosts
  ZORMbiInternalStatus_Appli_04 = 0x0008,  // import that takes over dress-ups
  ZORMbiInternalStatus_Appli_05 = 0x0010,  // unused
  ZORMbiInternalStatus_Appli_06 = 0x0020,  // import that takes over sub results
  ZORMbiInternalStatus_Appli_07 = 0x0040,  // specification that leaves an empty combining shape empty
  ZORMbiInternalStatus_Appli_08 = 0x0080,  // specification whose results to connect keep their operands
  ZORMbiInternalStatus_Appli_09 = 0x0100,  // specification that can't contribute to an empty combining shape
  ZORMbiInternalStatus_Appli_10 = 0x0200,  // import made of elementary imports
  ZORMbiInternalStatus_Appli_11 = 0x0400,  // specification without a result to connect of its own
  ZORMbiInternalStatus_Appli_12 = 0x0800,  // specification with combining-shape elements of its own
  ZORMbiInternalStatus_Appli_13 = 0x1000,  // links of contributions, or of a sub result, may be optimised
  ZORMbiInternalStatus_ImpactedByEdition = 0x10000,
  ZORMbiInternalStatus_ConditionalReport_TRUE = 0x20000,   // last conditional report: a build was needed
  ZORMbiInternalStatus_ConditionalReport_FALSE = 0x40000,  // last conditional report: no build was needed
};

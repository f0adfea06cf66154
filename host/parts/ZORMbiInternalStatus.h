// Bits of the integer "_InternalStatus", which documents keep: what they mean never changes.
#pragma once

enum ZORMbiInternalStatus : unsigned int {
  ZORMbiInternalStatus_Appli_01 = 0x0001,  // element is ghost
  ZORMbiInternalStatus_Appli_02 = 0x0002,  // set: all its elements are ghost (wins over 03)
  ZORMbiInternalStatus_Appli_03 = 0x0004,  // set: some of its elements are ghost
  ZORMbiInternalStatus_Appli_04 = 0x0008,  // element or import with dressup
  ZORMbiInternalStatus_Appli_05 = 0x0010,  // unused
  ZORMbiInternalStatus_Appli_06 = 0x0020,  // sub results of an import were made
  ZORMbiInternalStatus_Appli_07 = 0x0040,  // an empty combining shape isn't initialised
  ZORMbiInternalStatus_Appli_08 = 0x0080,  // results to connect keep their operands
  ZORMbiInternalStatus_Appli_09 = 0x0100,  // contributions aren't managed
  ZORMbiInternalStatus_Appli_10 = 0x0200,  // import made of elementary imports
  ZORMbiInternalStatus_Appli_11 = 0x0400,  // specification without a result to connect of its own
  ZORMbiInternalStatus_Appli_12 = 0x0800,  // has internal elements of the combining shape
  ZORMbiInternalStatus_Appli_13 = 0x1000,  // optimised link
  ZORMbiInternalStatus_ImpactedByEdition = 0x10000,
  ZORMbiInternalStatus_ConditionalReport_TRUE = 0x20000,  // neither TRUE nor FALSE: no impact recorded
  ZORMbiInternalStatus_ConditionalReport_FALSE = 0x40000,
};

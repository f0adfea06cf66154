// What the bits of a feature's internal status mean to the library. Documents keep them.
#pragma once

#include "ZORMbiInternalStatus.h"

namespace status_bit {
inline constexpr unsigned int Ghost = ZORMbiInternalStatus_Appli_01;
// All specifications of the set are ghosts, except the global ones. MixedGhost doesn't matter then.
inline constexpr unsigned int AllGhost = ZORMbiInternalStatus_Appli_02;
// Of the specifications that aren't global, some are ghosts, others aren't.
inline constexpr unsigned int MixedGhost = ZORMbiInternalStatus_Appli_03;
inline constexpr unsigned int WithDressup = ZORMbiInternalStatus_Appli_04;
inline constexpr unsigned int WithSubResultsOfImport = ZORMbiInternalStatus_Appli_06;
inline constexpr unsigned int EmptyCFSLocked = ZORMbiInternalStatus_Appli_07;
inline constexpr unsigned int OperandsLocked = ZORMbiInternalStatus_Appli_08;
inline constexpr unsigned int ContributionsLocked = ZORMbiInternalStatus_Appli_09;
inline constexpr unsigned int MadeOfElementaryImports = ZORMbiInternalStatus_Appli_10;
inline constexpr unsigned int WithoutOwnResult = ZORMbiInternalStatus_Appli_11;
inline constexpr unsigned int WithInternalElements = ZORMbiInternalStatus_Appli_12;
inline constexpr unsigned int WithOptimizedLink = ZORMbiInternalStatus_Appli_13;
}  // namespace status_bit

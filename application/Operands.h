// Operands of the combining shapes: what specifications do with the solid. DressedPrtCFS has all of them,
// ThinPrtCFS only the first two.
#pragma once

namespace operand {
inline constexpr const char* Added = "Added";
inline constexpr const char* Removed = "Removed";
inline constexpr const char* Dressed = "Dressed";  // changes the solid that the first two make
inline constexpr const char* Drilled = "Drilled";  // removes last of all; new in version 2 of DressedPrtCFS
}  // namespace operand

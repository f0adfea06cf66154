// Operands of the combining shapes: what specifications do with the solid. Only DressedPrtCFS has the last
// two.
#pragma once

namespace operand {
inline constexpr const char* Added = "Added";
inline constexpr const char* Removed = "Removed";
inline constexpr const char* Dressed = "Dressed";  // changes the solid that the first two make
inline constexpr const char* Drilled = "Drilled";  // removes after all the others; since version 2
}  // namespace operand

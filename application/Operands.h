// Operands of the combining shapes: what specifications do with the solid. The last two: of DressedPrtCFS
// only.
#pragma once

namespace operand {
inline constexpr const char* Added = "Added";
inline constexpr const char* Removed = "Removed";
inline constexpr const char* Dressed = "Dressed";  // changes what is there by then
inline constexpr const char* Drilled = "Drilled";  // removes last, also what was added later; since version 2
}  // namespace operand

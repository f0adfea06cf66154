// Operands of the combining shape ThinPrtCFS: what its specifications do with the solid.
#pragma once

namespace operand {
inline constexpr const char* Added = "Added";
inline constexpr const char* Removed = "Removed";
inline constexpr const char* Drilled = "Drilled";  // removes last, also what was added later; since version 2
}  // namespace operand

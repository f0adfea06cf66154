// Operands of the combining shape ThinPrtCFS: what its specifications do with the solid.
#pragma once

namespace operand {
inline constexpr const char* Added = "Added";
inline constexpr const char* Removed = "Removed";
inline constexpr const char* Dressed = "Dressed";  // changes what is there by then
}  // namespace operand

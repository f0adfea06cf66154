// 16-byte identifier by value, compared byte by byte.
#pragma once

#include <array>
#include <compare>

struct ZORUuid {
  std::array<unsigned char, 16> bytes{};

  // Makes a new identifier, unlike any other.
  static ZORUuid Make();
  constexpr auto operator<=>(const ZORUuid&) const = default;
};

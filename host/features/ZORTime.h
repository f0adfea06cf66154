// Time stamp of a feature, by value: microseconds since 1970.
#pragma once

#include <compare>
#include <cstdint>

class ZORTime {
 public:
  constexpr explicit ZORTime(std::int64_t microseconds = 0) : m_microseconds(microseconds) {}
  static ZORTime Now();

  constexpr std::int64_t GetMicroseconds() const { return m_microseconds; }
  constexpr auto operator<=>(const ZORTime&) const = default;

 private:
  std::int64_t m_microseconds;
};

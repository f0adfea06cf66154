// The name of a class as text, with its namespaces: ZORTypeName<ZORIAlias>().
#pragma once

#include <string_view>

template <class T>
constexpr std::string_view ZORTypeName() {
  constexpr std::string_view whole =
      __PRETTY_FUNCTION__;  // "... [with T = ZORIAlias; std::string_view = ...]"
  constexpr std::size_t from = whole.find("T = ") + 4;
  return whole.substr(from, whole.find_first_of(";]", from) - from);
}

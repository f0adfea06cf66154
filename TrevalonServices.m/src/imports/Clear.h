// Resets members of a structure to the values that a new one has, lists and references included.
#pragma once

template <class... Members>
void Clear(Members&... members) {
  ((members = Members()), ...);
}

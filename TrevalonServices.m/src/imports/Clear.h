// Empties members of a structure. Numbers become 0, even if they have another value in a new structure.
#pragma once

template <class... Members>
void Clear(Members&... members) {
  ((members = Members()), ...);
}

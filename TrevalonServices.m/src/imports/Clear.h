// Sets members of a record back to what a new record holds, lists and references included.
#pragma once

template <class... Members>
void Clear(Members&... members) {
  ((members = Members()), ...);
}

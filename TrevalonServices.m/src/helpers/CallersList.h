// For lists that an operation hands out by pointer. The caller may pass one of its own, and owns the list
// afterwards in any case.
#pragma once

// The caller's list, which is made when the caller has passed none.
template <class List>
List& CallersList(List*& list) {
  if (!list) list = new List;
  return *list;
}

// Lists that an operation hands out by pointer: the caller may bring one, and owns it afterwards either way.
#pragma once

// The caller's list, made when there is none.
template <class List>
List& CallersList(List*& list) {
  if (!list) list = new List;
  return *list;
}

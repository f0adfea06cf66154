// Owns a list that an operation hands out by pointer, and deletes it. An OwnedList without list reads as an
// empty one.
//
//   OwnedList<ZORListValZORBaseUnknown_var> bodies;
//   if (Failed(part->ListFunctionalBodies(bodies.Receive()))) return E_FAIL;
//   for (const ZORBaseUnknown_var& body : bodies) ...
#pragma once

#include <utility>

template <class List>
class OwnedList {
 public:
  OwnedList() = default;
  OwnedList(OwnedList&& other) noexcept : m_list(other.Detach()) {}
  OwnedList& operator=(OwnedList other) noexcept {
    std::swap(m_list, other.m_list);
    return *this;
  }
  ~OwnedList() { delete m_list; }

  // Pass it to an operation that hands out a list. The list that was held before is deleted.
  List*& Receive() {
    delete Detach();
    return m_list;
  }
  // Gives the list to the caller, who deletes it. Null when there is none.
  List* Detach() { return std::exchange(m_list, nullptr); }

  // The list, which stays owned here. Null when there is none.
  List* Get() const { return m_list; }
  int Size() const { return m_list ? m_list->Size() : 0; }
  const List& operator*() const {
    static const List none;
    return m_list ? *m_list : none;
  }
  decltype(auto) operator[](int position) const { return (**this)[position]; }
  auto begin() const { return (**this).begin(); }
  auto end() const { return (**this).end(); }

 private:
  List* m_list = nullptr;
};

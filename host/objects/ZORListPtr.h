// Lists of plain pointers: no reference is taken or dropped, nothing is freed; null entries are allowed.
// Positions count from 1. Whether the reader has to release the entries depends on who filled the list.
#pragma once

#include <algorithm>
#include <unordered_set>
#include <vector>

template <class T>
class ZORListPtr {
 public:
  int Append(T* item) {
    m_items.push_back(item);
    return Size();
  }
  int Size() const { return static_cast<int>(m_items.size()); }
  T*& operator[](int position) {
    if (position >= 1 && position <= Size()) return m_items[static_cast<std::size_t>(position - 1)];
    static thread_local T* outside;
    return outside = nullptr;
  }
  T* operator[](int position) const { return const_cast<ZORListPtr&>(*this)[position]; }
  int Locate(const T* item) const {
    const auto found = std::find(m_items.begin(), m_items.end(), item);
    return found == m_items.end() ? 0 : static_cast<int>(found - m_items.begin()) + 1;
  }
  // Removes each entry that is also earlier in the list, and returns how many were removed.
  int RemoveDuplicates() {
    std::unordered_set<const T*> met;
    return static_cast<int>(std::erase_if(m_items, [&](const T* item) { return !met.insert(item).second; }));
  }
  void RemoveAll(int = 0) { m_items.clear(); }

  auto begin() const { return m_items.begin(); }
  auto end() const { return m_items.end(); }

 private:
  std::vector<T*> m_items;
};

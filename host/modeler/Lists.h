// Many small lists in two arrays. A vector of vectors would allocate memory for each of them.
#pragma once

#include <cstddef>
#include <span>
#include <utility>
#include <vector>

namespace modeler {

template <class T>
class Lists {
 public:
  void Add(const T& item) { m_items.push_back(item); }                  // to the last list, which is open
  void Close() { m_ends.push_back(static_cast<int>(m_items.size())); }  // ends that list, opens the next

  std::size_t Count() const { return m_ends.size() - 1; }
  std::size_t ItemCount() const { return m_items.size(); }  // number of items in all lists
  std::span<const T> operator[](std::size_t list) const {
    return {m_items.data() + m_ends[list], m_items.data() + m_ends[list + 1]};
  }

 private:
  template <class ListOf>
  friend Lists<int> SortIntoLists(std::size_t lists, std::size_t count, ListOf listOf);
  template <class U, class NumberOf>
  friend Lists<int> InvertLists(const Lists<U>& lists, std::size_t numbers, NumberOf numberOf);

  // Makes room for lists whose lengths stand in m_ends. Then m_ends[i + 1] is where Fill puts the next item
  // of list i. Once the list is full, this is its end.
  void Reserve() {
    int end = 0;
    // Each length is replaced by the start of its list.
    for (int& length : m_ends) end += std::exchange(length, end);
    m_items.resize(end);
  }
  void Fill(std::size_t list, const T& item) { m_items[m_ends[list + 1]++] = item; }

  std::vector<int> m_ends{0};  // a 0, then the end of each list
  std::vector<T> m_items;
};

// Puts each number below `count` into the list that `listOf` tells, or into none when that is negative. Each
// list ascends.
template <class ListOf>
Lists<int> SortIntoLists(std::size_t lists, std::size_t count, ListOf listOf) {
  Lists<int> sorted;
  sorted.m_ends.assign(lists + 1, 0);
  for (std::size_t i = 0; i < count; ++i)
    if (const int list = listOf(static_cast<int>(i)); list >= 0) ++sorted.m_ends[list + 1];
  sorted.Reserve();
  for (std::size_t i = 0; i < count; ++i)
    if (const int list = listOf(static_cast<int>(i)); list >= 0) sorted.Fill(list, static_cast<int>(i));
  return sorted;
}

// Makes a new list for each number below `numbers`. It tells which of the given lists have an item with this
// number. `numberOf` tells the number of an item.
template <class T, class NumberOf>
Lists<int> InvertLists(const Lists<T>& lists, std::size_t numbers, NumberOf numberOf) {
  Lists<int> inverse;
  inverse.m_ends.assign(numbers + 1, 0);
  for (const T& item : lists.m_items) ++inverse.m_ends[numberOf(item) + 1];
  inverse.Reserve();
  for (std::size_t list = 0; list < lists.Count(); ++list)
    for (const T& item : lists[list]) inverse.Fill(numberOf(item), static_cast<int>(list));
  return inverse;
}

}  // namespace modeler

// Lists by value. Positions count from 1; outside the list a null or empty entry is read. Handles in a list
// hold one reference each. Items are the same when they are equal by ==.
#pragma once

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

#include "ZORListPlaces.h"

template <class T>
class ZORListVal {
 public:
  using Value = T;

  explicit ZORListVal(int capacity = 0) { m_items.reserve(static_cast<std::size_t>(std::max(0, capacity))); }

  int Append(const T& item) {
    m_items.push_back(item);
    return Size();
  }
  int Append(T&& item) {
    m_items.push_back(std::move(item));
    return Size();
  }
  int Append(const ZORListVal& list) {
    const std::vector<T> items = list.m_items;  // the list may be appended to itself
    m_items.insert(m_items.end(), items.begin(), items.end());
    return Size();
  }
  int Size() const { return static_cast<int>(m_items.size()); }
  T& operator[](int position) {
    m_places.Forget();
    return const_cast<T&>(std::as_const(*this)[position]);
  }
  const T& operator[](int position) const {
    if (Holds(position)) return m_items[static_cast<std::size_t>(position - 1)];
    static thread_local T outside;
    return outside = T();
  }

  // Searches from position `from` on, and returns the position of the first item equal to `item`, or 0.
  int Locate(const T& item, int from = 1) const {
    if constexpr (ZORIsHandle<T>) {
      const void* const identity = from <= 1 && Size() > Short ? ZORListPlaces::Identity(item) : nullptr;
      if (identity) return m_places.Find(m_items, identity);
    }
    for (int position = std::max(1, from); position <= Size(); ++position) {
      if ((*this)[position] == item) return position;
    }
    return 0;
  }
  int RemoveValue(const T& item) {
    const T wanted = item;  // `item` may be a part of this list
    const int position = Locate(wanted);
    RemovePosition(position);
    return position;
  }
  void RemovePosition(int position) {
    m_places.Forget();
    if (Holds(position)) m_items.erase(m_items.begin() + (position - 1));
  }
  void InsertAt(int position, const T& item) {
    const T copy = item;
    m_places.Forget();
    m_items.insert(m_items.begin() + (std::clamp(position, 1, Size() + 1) - 1), copy);
  }
  // Removes each item that is also earlier in the list, and returns how many were removed.
  int RemoveDuplicates() {
    ZORListVal kept;
    for (T& item : *this) {
      if (!kept.Locate(item)) kept.Append(std::move(item));
    }
    const int removed = Size() - kept.Size();
    *this = std::move(kept);
    return removed;
  }
  void RemoveAll() {
    m_places.Forget();
    m_items.clear();
  }

  // Puts `a` before `b` when `compare(a, b)` is positive. Equal items keep their order. It is a merge sort,
  // which ends properly even when `compare` contradicts itself.
  void QuickSort(int (*compare)(T*, T*)) {
    m_places.Forget();
    Sort(0, m_items.size(), compare);
  }

  auto begin() {
    m_places.Forget();
    return m_items.begin();
  }
  auto end() { return m_items.end(); }
  auto begin() const { return m_items.begin(); }
  auto end() const { return m_items.end(); }

 private:
  static constexpr int Short = 32;  // up to this size, a plain search is as fast

  bool Holds(int position) const { return position >= 1 && position <= Size(); }

  void Sort(std::size_t from, std::size_t to, int (*compare)(T*, T*)) {
    if (to - from < 2) return;
    const std::size_t middle = from + (to - from) / 2;
    Sort(from, middle, compare);
    Sort(middle, to, compare);
    std::vector<T> merged;
    merged.reserve(to - from);
    std::size_t left = from;
    std::size_t right = middle;
    while (left < middle && right < to) {
      const bool rightFirst = compare(&m_items[right], &m_items[left]) > 0;
      merged.push_back(std::move(m_items[rightFirst ? right++ : left++]));
    }
    while (left < middle) merged.push_back(std::move(m_items[left++]));
    while (right < to) merged.push_back(std::move(m_items[right++]));
    std::move(merged.begin(), merged.end(), m_items.begin() + static_cast<std::ptrdiff_t>(from));
  }

  std::vector<T> m_items;
  mutable ZORListPlaces m_places;
};

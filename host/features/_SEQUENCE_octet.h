// Sequences that some operations of features take, indexed from 0.
#pragma once

#include <vector>

template <class T>
class ZORSequence {
 public:
  ZORSequence() = default;
  explicit ZORSequence(std::vector<T> items) : m_items(std::move(items)) {}

  int length() const { return static_cast<int>(m_items.size()); }
  // A negative count empties the sequence. Items added by growing are value-initialized: 0 for
  // octets.
  void length(int count) { m_items.resize(count > 0 ? static_cast<std::size_t>(count) : 0); }
  // Throws std::out_of_range for a bad index. A negative one is caught as well, as the cast makes
  // it huge.
  T& operator[](int index) { return m_items.at(static_cast<std::size_t>(index)); }
  const T& operator[](int index) const { return m_items.at(static_cast<std::size_t>(index)); }
  bool operator==(const ZORSequence&) const = default;

  const std::vector<T>& GetItems() const { return m_items; }

 private:
  std::vector<T> m_items;
};

using _SEQUENCE_octet = ZORSequence<unsigned char>;

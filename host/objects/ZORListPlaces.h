// Remembers where the objects in a long list of handles stand, so that the list needn't be searched each
// time. The first search notes all places. Any change of the list but Append makes this object forget them.
#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

template <class T>
class ZORHandle;

template <class T>
inline constexpr bool ZORIsHandle = false;
template <class T>
inline constexpr bool ZORIsHandle<ZORHandle<T>> = true;

class ZORListPlaces {
 public:
  ZORListPlaces() = default;
  ZORListPlaces(const ZORListPlaces&) {}
  ZORListPlaces(ZORListPlaces&&) noexcept = default;
  ZORListPlaces& operator=(const ZORListPlaces&) {
    Forget();
    return *this;
  }
  ZORListPlaces& operator=(ZORListPlaces&&) noexcept = default;

  void Forget() { m_first.reset(); }

  // A pointer that is the same for all handles to one object. Null for objects that have no ZORImplementation
  // behind them: only their IsEqual tells which of them are equal.
  template <class Handle>
  static const void* Identity(const Handle& handle) {
    return handle.Get() ? handle.Get()->GetImpl() : nullptr;
  }

  // Returns the first position of the object, or 0. Before it searches, it notes the places of the entries
  // that were appended since the last search.
  template <class Handle>
  int Find(const std::vector<Handle>& items, const void* identity) {
    if (!m_first) {
      m_first = std::make_unique<std::unordered_map<const void*, int>>();
      m_known = 0;
    }
    for (; m_known < items.size(); ++m_known)
      m_first->try_emplace(Identity(items[m_known]), static_cast<int>(m_known) + 1);
    const auto found = m_first->find(identity);
    return found == m_first->end() ? 0 : found->second;
  }

 private:
  std::unique_ptr<std::unordered_map<const void*, int>> m_first;  // the first position of each object
  std::size_t m_known = 0;                                        // how many items of the list are noted
};

// A reference to a shared object. The object counts its holders itself, so a reference is as small as a
// pointer. That matters, as a body has one for each loop. The count isn't atomic: all bodies live on one
// thread.
#pragma once

#include <cstddef>
#include <functional>
#include <utility>

namespace modeler {

// Base of the objects that a Ref can hold. A copy of such an object begins without holders.
template <class T>
class Counted {
 public:
  Counted() = default;
  Counted(const Counted&) {}
  Counted& operator=(const Counted&) { return *this; }

  void Hold() const { ++m_holders; }
  void Drop() const {
    if (--m_holders == 0) delete static_cast<const T*>(this);
  }

 private:
  mutable unsigned m_holders = 0;
};

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  explicit Ref(T* object) : m_object(object) {
    if (m_object) m_object->Hold();
  }
  Ref(const Ref& other) : Ref(other.m_object) {}
  Ref(Ref&& other) noexcept : m_object(std::exchange(other.m_object, nullptr)) {}
  template <class Other>
  requires std::is_convertible_v<Other*, T*> Ref(const Ref<Other>& other)
      : Ref(static_cast<T*>(other.get())) {}
  ~Ref() {
    if (m_object) m_object->Drop();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(m_object, other.m_object);
    return *this;
  }

  T* get() const { return m_object; }
  T& operator*() const { return *m_object; }
  T* operator->() const { return m_object; }
  explicit operator bool() const { return m_object != nullptr; }

  friend bool operator==(const Ref& a, const Ref& b) { return a.m_object == b.m_object; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a.m_object; }

 private:
  T* m_object = nullptr;
};

template <class T, class... Arguments>
Ref<T> Make(Arguments&&... arguments) {
  return Ref<T>(new T{std::forward<Arguments>(arguments)...});
}

}  // namespace modeler

template <class T>
struct std::hash<modeler::Ref<T>> {
  std::size_t operator()(const modeler::Ref<T>& ref) const { return std::hash<T*>()(ref.get()); }
};

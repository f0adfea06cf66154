// A handle holds one reference to an object through one of its interfaces. The type of the handle is named
// after the interface, as ZORISpecObject_var after ZORISpecObject. A handle that is made from another
// interface asks the object for the one that it needs, and is null when the object doesn't have it. Using a
// null handle raises ZORNullHandleError.
//
//   ZORIContribution_var contribution(feature);           // asks for the interface
//   ZORISpecObject_var father;
//   feature->GetFather(father.Receive());                 // takes over the reference that the call hands out
//   auto made = ZORISpecObject_var::Adopt(type->Instanciate(name, container));
//   return HandOut(father, result);                       // gives the reference to the caller
#pragma once

#include <cstddef>
#include <type_traits>
#include <utility>

#include "ZORBaseUnknown.h"
#include "ZORTypeName.h"

// Raises the error for the use of a null handle. Its message names the interface of the handle.
[[noreturn]] void ZORThrowNullHandle(std::string_view interface);

template <class T>
class ZORHandle {
 public:
  using Interface = T;

  ZORHandle() = default;
  ZORHandle(std::nullptr_t) {}
  ZORHandle(T* object) : m_object(object) { Keep(); }
  ZORHandle(const ZORHandle& other) : m_object(other.m_object) { Keep(); }
  ZORHandle(ZORHandle&& other) noexcept : m_object(std::exchange(other.m_object, nullptr)) {}
  template <class Other, class = std::enable_if_t<std::is_base_of_v<ZORBaseUnknown, Other>>>
  ZORHandle(Other* other) {
    Ask(other);
  }
  template <class Other>
  ZORHandle(const ZORHandle<Other>& other) {
    Ask(other.Get());
  }
  ~ZORHandle() { Drop(); }

  ZORHandle& operator=(ZORHandle other) noexcept {
    std::swap(m_object, other.m_object);
    return *this;
  }

  static ZORHandle Adopt(T* object) {
    ZORHandle handle;
    handle.m_object = object;
    return handle;
  }

  T* operator->() const {
    if (!m_object) ZORThrowNullHandle(ZORTypeName<T>());
    return m_object;
  }
  T& operator*() const { return *operator->(); }
  T* Get() const { return m_object; }
  operator T*() const { return m_object; }

  // Pass this to a call that hands out an object with a reference: the handle takes over that reference. What
  // the handle held before is released.
  T*& Receive() {
    Drop();
    return m_object;
  }
  // Gives the reference to the caller, and leaves the handle null.
  T* Detach() { return std::exchange(m_object, nullptr); }

 private:
  template <class Other>
  void Ask(Other* other) {
    if (!other) return;
    if constexpr (std::is_base_of_v<T, Other>) {
      m_object = other;
      Keep();
    } else {
      void* answer = nullptr;
      if (Succeeded(other->QueryInterface(T::ClassId(), &answer))) m_object = static_cast<T*>(answer);
    }
  }
  void Keep() {
    if (m_object) m_object->AddRef();
  }
  void Drop() {
    if (T* object = std::exchange(m_object, nullptr)) object->Release();
  }

  T* m_object = nullptr;
};

// Handles are equal when both are null, or when IsEqual says that their objects are equal: for features, when
// both are the same feature, whatever the interfaces.
template <class A, class B>
bool operator==(const ZORHandle<A>& a, const ZORHandle<B>& b) {
  return a.Get() ? a.Get()->IsEqual(b.Get()) : !b.Get();
}
template <class A, class B>
bool operator==(const ZORHandle<A>& a, B* b) {
  return a.Get() ? a.Get()->IsEqual(b) : !b;
}
template <class A>
bool operator==(const ZORHandle<A>& a, std::nullptr_t) {
  return !a.Get();
}

// Ends an operation that looked for an object: gives it to the caller with its reference and returns S_OK, or
// S_FALSE when the handle is null.
template <class T>
HRESULT HandOut(ZORHandle<T>& found, T*& result) {
  result = found.Detach();
  return result ? S_OK : S_FALSE;
}
template <class T>
HRESULT HandOut(ZORHandle<T>& found, T** result) {
  return HandOut(found, *result);
}

using ZORBaseUnknown_var = ZORHandle<ZORBaseUnknown>;

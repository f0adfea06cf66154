// Weak reference: keeps nothing alive, and reads as null once its object is destroyed or removed from its
// document.
#pragma once

#include "ZORHandle.h"

class ZORBaseUnknown_WR {
 public:
  ZORBaseUnknown_WR() = default;
  ZORBaseUnknown_WR(ZORBaseUnknown* object);
  ZORBaseUnknown_WR(const ZORBaseUnknown_WR& other);
  ZORBaseUnknown_WR& operator=(const ZORBaseUnknown_WR& other);
  ~ZORBaseUnknown_WR();

  // Returns the object, or null once it is gone. The caller doesn't release it.
  ZORBaseUnknown* Get() const;
  operator ZORBaseUnknown_var() const { return Get(); }
  bool operator==(const ZORBaseUnknown_WR& other) const { return m_link == other.m_link; }

 private:
  ZORBaseUnknown::WeakLink* m_link = nullptr;
};

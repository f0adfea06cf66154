#include "ZORKeshValueAdapter.h"

namespace {

template <class T>
T HeldValue(const ZORKeshContent& content) {
  const T* const held = std::get_if<T>(&content);
  return held ? *held : T();
}

}  // namespace

ZORUnicodeString ZORKeshValueAdapter::AsString() const { return HeldValue<ZORUnicodeString>(Read()); }
ZORKesh::Boolean ZORKeshValueAdapter::AsBoolean() const { return HeldValue<ZORKesh::Boolean>(Read()); }
int ZORKeshValueAdapter::AsInteger() const {
  const ZORKeshContent content = Read();
  return std::holds_alternative<ZORKesh::Boolean>(content) ? HeldValue<ZORKesh::Boolean>(content)
                                                           : HeldValue<int>(content);
}
double ZORKeshValueAdapter::AsReal() const {
  const ZORKeshContent content = Read();
  return std::holds_alternative<int>(content) ? HeldValue<int>(content) : HeldValue<double>(content);
}

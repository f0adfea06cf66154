#include "ZORKeshValueAdapter.h"

namespace {

template <class T>
T In(const ZORKeshContent& content) {
  const T* const held = std::get_if<T>(&content);
  return held ? *held : T();
}

}  // namespace

ZORUnicodeString ZORKeshValueAdapter::AsString() const { return In<ZORUnicodeString>(Read()); }
ZORKesh::Boolean ZORKeshValueAdapter::AsBoolean() const { return In<ZORKesh::Boolean>(Read()); }
int ZORKeshValueAdapter::AsInteger() const {
  const ZORKeshContent content = Read();
  return std::holds_alternative<ZORKesh::Boolean>(content) ? In<ZORKesh::Boolean>(content) : In<int>(content);
}
double ZORKeshValueAdapter::AsReal() const {
  const ZORKeshContent content = Read();
  return std::holds_alternative<int>(content) ? In<int>(content) : In<double>(content);
}

// Untyped value: unset, one scalar, or a list of values, nested at will. It may carry a name. Ask for the
// kind before the value. Positions count from 1; position 1 of a single value is that value.
#pragma once

#include <variant>
#include <vector>

#include "HResult.h"
#include "ZOROmxKeyString.h"
#include "ZORUnicodeString.h"
#include "ZORUuid.h"

class ZOROmxAny {
 public:
  enum Kind {
    Integer = 0,
    Boolean = 1,
    Octet = 2,
    Double = 3,
    String = 4,
    Uuid = 5,
    List = 8,
    Unset_ = 9,
  };
  static constexpr int AnyElements = 11;

  ZOROmxAny() = default;
  // Makes an empty list when `kind` is List, else an unset value. `elementKind` has no effect.
  ZOROmxAny(int kind, int elementKind);

  int GetKind() const;
  // 0 for an unset value or empty list, 1 for a single value.
  int Size() const;
  void Unset() { m_value = std::monostate(); }

  // Unsigned numbers are stored as integers, too.
  void SetInteger(int value) { m_value = value; }
  void SetBoolean(ZORBoolean value) { m_value = value != FALSE; }
  void SetOctet(unsigned char value) { m_value = value; }
  void SetDouble(double value) { m_value = value; }
  void SetString(const ZORUnicodeString& value) { m_value = value; }
  void SetUuid(const ZORUuid& value) { m_value = value; }
  int GetInteger() const { return Get<int>(); }
  ZORBoolean GetBoolean() const { return Get<bool>(); }
  unsigned char GetOctet() const { return Get<unsigned char>(); }
  double GetDouble() const { return Get<double>(); }
  ZORUnicodeString GetString() const { return Get<ZORUnicodeString>(); }
  ZORUuid GetUuid() const { return Get<ZORUuid>(); }

  ZOROmxAny Get(int position) const;
  // Replaces the whole element, its name too; outside the list it does nothing.
  void Set(int position, const ZOROmxAny& value);
  // Adds `value` as one element, even when it's a list. If this object holds a single value, it first becomes
  // a list with that value as first element.
  void Append(const ZOROmxAny& value);

  void SetIdentifier(const ZOROmxKeyString& name) { m_name = name; }
  ZOROmxKeyString GetIdentifier() const { return m_name; }

  // 0 when the values are equal, with all their elements and names.
  static int Compare(const ZOROmxAny& a, const ZOROmxAny& b) { return a == b ? 0 : 1; }
  bool operator==(const ZOROmxAny& other) const;

  // Returns the value as text for traces, with lists in brackets and names before their values.
  ZORUnicodeString Dump() const;

 private:
  using Elements = std::vector<ZOROmxAny>;

  template <class T>
  T Get() const {
    const T* value = std::get_if<T>(&m_value);
    return value ? *value : T();
  }

  std::variant<std::monostate, int, bool, unsigned char, double, ZORUnicodeString, ZORUuid, Elements> m_value;
  ZOROmxKeyString m_name;
};

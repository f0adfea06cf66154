#include "TrevalonOmxAnyBasicServices.h"

#include <cstdlib>

#include "ArgumentError.h"
#include "ZOROmxAny.h"
#include "ZORWOmxBinaryStream.h"

namespace {

bool IsSingle(const ZOROmxAny& value, int kind) { return value.GetKind() == kind && value.Size() == 1; }

ZOROmxKeyString NameOfEntry(const ZOROmxAny& value) {
  return value.Size() >= 2 ? value.Get(1).GetIdentifier() : ZOROmxKeyString();
}

ZOROmxAny NamedEntry(const ZORUnicodeString& name, const ZOROmxAny& value) {
  ZOROmxAny entry;
  entry.SetIdentifier(name.ConvertToChar());
  entry.Append(value);
  return entry;
}

}  // namespace

// ---- Conversions

HRESULT TrevalonOmxAnyBasicServices::ConvertBufferToOmxAny(const void* buffer, int length, ZOROmxAny& value) {
  if (!buffer || length < 1) return S_FALSE;
  for (int i = 0; i < length; ++i) {
    ZOROmxAny octet;
    octet.SetOctet(static_cast<const unsigned char*>(buffer)[i]);
    value.Append(octet);
  }
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertOmxAnyToBuffer(const ZOROmxAny& value, void*& buffer,
                                                           int& length) {
  length = value.Size();
  if (length < 1) return S_FALSE;
  auto* const octets = static_cast<unsigned char*>(std::malloc(static_cast<std::size_t>(length)));
  if (!octets) return E_OUTOFMEMORY;
  for (int i = 0; i < length; ++i) octets[i] = value.Get(i + 1).GetOctet();
  buffer = octets;
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertListOfIntToOmxAny(const ZORRawCollint& numbers,
                                                              ZOROmxAny& value) {
  if (numbers.Size() == 0) return S_FALSE;
  for (const int number : numbers) {
    ZOROmxAny element;
    element.SetInteger(number);
    value.Append(element);
  }
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertOmxAnyToListOfInt(const ZOROmxAny& value,
                                                              ZORRawCollint& numbers) {
  if (value.Size() == 0) return S_FALSE;
  for (int position = 1; position <= value.Size(); ++position) {
    numbers.Append(value.Get(position).GetInteger());
  }
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertScopeIdToOmxAny(const unsigned int& number, ZOROmxAny& value) {
  if (number == 0) return S_FALSE;
  value = ZOROmxAny();
  value.SetInteger(static_cast<int>(number));
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertOmxAnyToScopeId(const ZOROmxAny& value, unsigned int& number) {
  number = 0;
  if (!IsSingle(value, ZOROmxAny::Integer)) return E_FAIL;
  number = static_cast<unsigned int>(value.GetInteger());
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertOmxAnyToSequenceOctet(const ZOROmxAny& value,
                                                                  _SEQUENCE_octet& octets) {
  ZORWOmxBinaryStream stream;
  if (!stream.WriteAny(value)) return E_FAIL;
  const std::string& bytes = stream.GetBytes();
  octets = _SEQUENCE_octet(std::vector<unsigned char>(bytes.begin(), bytes.end()));
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::ConvertSequenceOctetToOmxAny(const _SEQUENCE_octet& octets,
                                                                  ZOROmxAny& value) {
  return ZORWOmxBinaryStream(octets.GetItems().data(), octets.length()).ReadAny(value) ? S_OK : E_FAIL;
}

// ---- Named lists, and lists of pairs

HRESULT TrevalonOmxAnyBasicServices::GetIndex(const ZOROmxAny& list, const ZORUnicodeString& name,
                                              int& position) {
  position = 0;
  if (list.Size() == 0) return S_FALSE;
  for (int i = 1; i <= list.Size() && !position; ++i) {
    if (list.Get(i).Size() >= 2 && NameOfEntry(list.Get(i)) == name.ConvertToChar()) position = i;
  }
  return S_OK;
}

// Finds the last entry that has a name.
HRESULT TrevalonOmxAnyBasicServices::GetLastIndex(const ZOROmxAny& list, int& position) {
  position = 0;
  if (list.Size() == 0) return S_FALSE;
  for (int i = list.Size(); i >= 1 && !position; --i) {
    if (!NameOfEntry(list.Get(i)).IsEmpty()) position = i;
  }
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::GetOmxAny(const ZORUnicodeString& name, const ZOROmxAny& list,
                                               ZOROmxAny& value) {
  if (list.Size() == 0) return S_FALSE;
  if (name.IsEmpty()) {
    value = list;
    return S_OK;
  }
  int position = 0;
  GetIndex(list, name, position);
  if (!position) return S_FALSE;
  value = list.Get(position);
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::SetOmxAny(const ZORUnicodeString& name, const ZOROmxAny& value,
                                               ZOROmxAny& list) {
  if (name.IsEmpty()) {
    if (list.Size() == 0) list = value;
    return S_OK;
  }
  const ZOROmxAny entry = NamedEntry(name, value);
  const ZOROmxKeyString singleName = NameOfEntry(list);
  // The list may be a single entry so far. One with the same name is replaced.
  if (list.Size() == 0 || singleName == name.ConvertToChar()) {
    list = entry;
    return S_OK;
  }

  int position = 0;
  if (singleName.IsEmpty()) GetIndex(list, name, position);
  if (position) {
    list.Set(position, entry);
    return S_OK;
  }
  // A single entry becomes the first element of a new list, as does a list of several values without names.
  int last = 0;
  GetLastIndex(list, last);
  if (!singleName.IsEmpty() || (list.Size() >= 2 && last <= 1)) {
    ZOROmxAny wrapped(ZOROmxAny::List, ZOROmxAny::AnyElements);
    wrapped.Append(list);
    list = wrapped;
  }
  list.Append(entry);
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::RetrieveOmxAnyValueInOmxAnyList(const ZORUnicodeString& name,
                                                                     const ZOROmxAny& list,
                                                                     ZOROmxAny& value) {
  value = ZOROmxAny();
  if (name.IsEmpty()) return ArgumentError();
  if (list.Size() == 0) return E_FAIL;
  bool onlyPairs = true;
  for (int position = 1; position <= list.Size(); ++position) {
    // A pair is a text and a value.
    const ZOROmxAny element = list.Get(position);
    if (element.Size() != 2) {
      onlyPairs = false;
      continue;
    }
    const ZOROmxAny first = element.Get(1), second = element.Get(2);
    bool isPair = IsSingle(first, ZOROmxAny::String);
    if (isPair && first.GetString() == name) {
      value = second;
      return S_OK;
    }
    for (const ZOROmxAny& inner : {first, second}) {  // either may hold pairs itself
      if (Failed(RetrieveOmxAnyValueInOmxAnyList(name, inner, value))) continue;
      if (value.GetKind() != ZOROmxAny::Unset_) return S_OK;
      isPair = true;
    }
    onlyPairs = onlyPairs && isPair;
  }
  return onlyPairs ? S_OK : E_FAIL;
}

HRESULT TrevalonOmxAnyBasicServices::IsSameOmxAny(const ZOROmxAny& a, const ZOROmxAny& b, ZORBoolean& same) {
  same = ZOROmxAny::Compare(a, b) == 0;
  return S_OK;
}

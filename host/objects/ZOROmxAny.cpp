#include "ZOROmxAny.h"

#include <sstream>

ZOROmxAny::ZOROmxAny(int kind, int) {
  if (kind == List) m_value = Elements();
}

int ZOROmxAny::GetKind() const {
  static constexpr int kinds[] = {Unset_, Integer, Boolean, Octet, Double, String, Uuid, List};
  return kinds[m_value.index()];
}

int ZOROmxAny::Size() const {
  if (const auto* elements = std::get_if<Elements>(&m_value)) return static_cast<int>(elements->size());
  return m_value.index() == 0 ? 0 : 1;
}

ZOROmxAny ZOROmxAny::Get(int position) const {
  if (position < 1 || position > Size()) return {};
  const auto* elements = std::get_if<Elements>(&m_value);
  return elements ? (*elements)[static_cast<std::size_t>(position - 1)] : *this;
}

void ZOROmxAny::Set(int position, const ZOROmxAny& value) {
  if (position < 1 || position > Size()) return;
  const ZOROmxAny copy = value;  // `value` may be an element of this list
  if (auto* elements = std::get_if<Elements>(&m_value)) {
    (*elements)[static_cast<std::size_t>(position - 1)] = copy;
  } else {
    *this = copy;
  }
}

void ZOROmxAny::Append(const ZOROmxAny& value) {
  const ZOROmxAny copy = value;
  if (!std::holds_alternative<Elements>(m_value)) {
    const bool isEmpty = Size() == 0 && m_name.IsEmpty();
    Elements elements;
    if (!isEmpty) elements.push_back(*this);
    m_value = std::move(elements);
    m_name = {};
  }
  std::get<Elements>(m_value).push_back(copy);
}

bool ZOROmxAny::operator==(const ZOROmxAny& other) const {
  return m_name == other.m_name && m_value == other.m_value;
}

ZORUnicodeString ZOROmxAny::Dump() const {
  std::ostringstream text;
  if (!m_name.IsEmpty()) text << m_name.GetText() << ": ";
  switch (GetKind()) {
    case Integer:
      text << GetInteger();
      break;
    case Boolean:
      text << (GetBoolean() ? "TRUE" : "FALSE");
      break;
    case Octet:
      text << static_cast<int>(GetOctet());
      break;
    case Double:
      text << GetDouble();
      break;
    case String:
      text << '"' << GetString().GetText() << '"';
      break;
    case Uuid:
      for (const unsigned char byte : GetUuid().bytes) text << std::hex << byte / 16 << byte % 16;
      break;
    case List:
      text << '[';
      for (int position = 1; position <= Size(); ++position) {
        text << (position > 1 ? ", " : "") << Get(position).Dump().GetText();
      }
      text << ']';
      break;
    default:
      text << "unset";
  }
  return text.str();
}

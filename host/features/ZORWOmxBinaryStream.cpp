// Each value is written as its kind, its name and its content. The content of a list begins with the number
// of its values.
#include "ZORWOmxBinaryStream.h"

#include "ZOROmxAny.h"

namespace {

// The outermost value has depth 0, so lists may stand at depths 0 to 63. Write and Read share the
// limit: what one writes, the other doesn't refuse as too deep.
constexpr int DeepestList = 64;
constexpr std::size_t SmallestValue = 2;  // bytes: the kind, and the length of an empty name

// Writes a list by calling itself for each element. On false, the kind and name of the refused
// list are in the stream already, so the bytes there are no complete value.
bool Write(const ZOROmxAny& value, ZORByteWriter& stream, int depth) {
  const int kind = value.GetKind();
  stream.WriteByte(static_cast<unsigned char>(kind));
  stream.WriteText(value.GetIdentifier().GetText());
  switch (kind) {
    case ZOROmxAny::Integer:
      stream.WriteInteger(value.GetInteger());
      break;
    case ZOROmxAny::Boolean:
      stream.WriteByte(value.GetBoolean());
      break;
    case ZOROmxAny::Octet:
      stream.WriteByte(value.GetOctet());
      break;
    case ZOROmxAny::Double:
      stream.WriteDouble(value.GetDouble());
      break;
    case ZOROmxAny::String:
      stream.WriteText(value.GetString().GetText());
      break;
    case ZOROmxAny::Uuid:
      stream.WriteUuid(value.GetUuid());
      break;
    case ZOROmxAny::List:
      if (depth == DeepestList) return false;
      stream.WriteNumber(static_cast<std::uint64_t>(value.Size()));
      // Elements of a list count from 1, unlike the sequences in this folder.
      for (int position = 1; position <= value.Size(); ++position) {
        if (!Write(value.Get(position), stream, depth + 1)) return false;
      }
      break;
  }
  return true;
}

ZOROmxAny Read(ZORByteReader& stream, int depth) {
  const int kind = stream.ReadByte();
  const std::string name = stream.ReadText();
  ZOROmxAny value;
  switch (kind) {
    case ZOROmxAny::Integer: {
      const std::int64_t number = stream.ReadInteger();
      // The stream holds 64 bits, the value only an int. Without this check, the cast would turn
      // 2147483648 into -2147483648.
      if (number < INT32_MIN || number > INT32_MAX) stream.Fail("an integer is too large");
      value.SetInteger(static_cast<int>(number));
      break;
    }
    case ZOROmxAny::Boolean:
      value.SetBoolean(stream.ReadByte());
      break;
    case ZOROmxAny::Octet:
      value.SetOctet(stream.ReadByte());
      break;
    case ZOROmxAny::Double:
      value.SetDouble(stream.ReadDouble());
      break;
    case ZOROmxAny::String:
      value.SetString(stream.ReadText());
      break;
    case ZOROmxAny::Uuid:
      value.SetUuid(stream.ReadUuid());
      break;
    case ZOROmxAny::List:
      if (depth == DeepestList) stream.Fail("lists are nested too deep");
      // Becomes a list before anything is appended, so that a count of 0 gives an empty list and
      // not an unset value.
      value = ZOROmxAny(ZOROmxAny::List, ZOROmxAny::AnyElements);
      for (std::size_t count = stream.ReadCount(SmallestValue); count > 0; --count) {
        value.Append(Read(stream, depth + 1));
      }
      break;
    // Write adds nothing after kind and name for an unset value, so there is nothing to read.
    case ZOROmxAny::Unset_:
      break;
    default:
      stream.Fail("no kind of value");
  }
  // The name comes first in the stream but is set last, as the List case replaces the whole value
  // and would lose it.
  value.SetIdentifier(name.c_str());
  return value;
}

}  // namespace

int ZORWOmxBinaryStream::WriteAny(const ZOROmxAny& value) { return Write(value, m_writer, 0); }

int ZORWOmxBinaryStream::ReadAny(ZOROmxAny& value) {
  try {
    // Assigned only when everything has been read, so the caller never gets half a list.
    value = Read(m_reader, 0);
    return 1;
  } catch (const ZORDamagedData&) {
    value = ZOROmxAny();
    return 0;
  }
}

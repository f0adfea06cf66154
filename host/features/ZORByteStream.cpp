/*
 * Turns values into bytes and back. Each write appends to one string, and reads must follow in the
 * same order and kinds, as no value carries a mark of its type. All reads end in ReadBytes, which
 * alone moves the position and checks the end first.
 */
#include "ZORByteStream.h"

#include <algorithm>
#include <bit>
#include <cstring>

void ZORByteWriter::WriteNumber(std::uint64_t value) {
  // The top bit says that more bytes follow, lowest 7 bits first: 300 becomes 0xAC 0x02.
  for (; value >= 0x80; value >>= 7) WriteByte(static_cast<unsigned char>(value | 0x80));
  WriteByte(static_cast<unsigned char>(value));
}

// Writes small numbers, positive or negative, in few bytes: the lowest bit tells the sign.
void ZORByteWriter::WriteInteger(std::int64_t value) {
  // The right shift gives all ones for a negative value, else 0, so 3 becomes 6 and -3 becomes 5.
  WriteNumber(static_cast<std::uint64_t>(value) << 1 ^ static_cast<std::uint64_t>(value >> 63));
}

void ZORByteWriter::WriteDouble(double value) {
  const auto bits = std::bit_cast<std::uint64_t>(value);
  // Shifts give the same byte order on every machine.
  for (int shift = 0; shift < 64; shift += 8) WriteByte(static_cast<unsigned char>(bits >> shift));
}

void ZORByteWriter::WriteText(std::string_view text) {
  WriteNumber(text.size());
  m_bytes.append(text);
}

void ZORByteWriter::WriteBytes(const void* bytes, std::size_t size) {
  m_bytes.append(static_cast<const char*>(bytes), size);
}

unsigned char ZORByteReader::ReadByte() { return static_cast<unsigned char>(ReadBytes(1)[0]); }

std::uint64_t ZORByteReader::ReadNumber() {
  std::uint64_t value = 0;
  for (int shift = 0; shift < 64; shift += 7) {
    const unsigned char byte = ReadByte();
    if (shift == 63 && byte > 1) break;  // of the 64 bits, only one is left
    value |= static_cast<std::uint64_t>(byte & 0x7f) << shift;
    if (!(byte & 0x80)) return value;
  }
  // Reached only by the break, since a tenth byte with its top bit set is also above 1.
  Fail("a number is too long");
}

unsigned int ZORByteReader::ReadNumberUpTo(unsigned int most) {
  const std::uint64_t value = ReadNumber();
  if (value > most) Fail("a number is too large");
  return static_cast<unsigned int>(value);
}

// The lowest bit tells the sign, as in WriteInteger.
std::int64_t ZORByteReader::ReadInteger() {
  const std::uint64_t value = ReadNumber();
  // The bracket is all ones for an odd value, else 0: 5 gives 2 with all bits flipped, which is
  // -3.
  return static_cast<std::int64_t>(value >> 1 ^ (~(value & 1) + 1));
}

double ZORByteReader::ReadDouble() {
  const std::string_view bytes = ReadBytes(8);
  std::uint64_t bits = 0;
  for (std::size_t i = 0; i < 8; ++i)
    bits |= static_cast<std::uint64_t>(static_cast<unsigned char>(bytes[i])) << 8 * i;
  return std::bit_cast<double>(bits);
}

std::string ZORByteReader::ReadText() { return std::string(ReadBytes(ReadCount())); }

std::string_view ZORByteReader::ReadBytes(std::size_t size) {
  // The position never passes the end, so this subtraction can't wrap, while adding a huge size to
  // the position could.
  if (size > m_bytes.size() - m_position) Fail("the data ends too early");
  m_position += size;
  return m_bytes.substr(m_position - size, size);
}

ZORUuid ZORByteReader::ReadUuid() {
  ZORUuid uuid;
  std::ranges::copy(ReadBytes(uuid.bytes.size()), reinterpret_cast<char*>(uuid.bytes.data()));
  return uuid;
}

std::size_t ZORByteReader::ReadCount(std::size_t itemSize) {
  const std::uint64_t count = ReadNumber();
  // Dividing avoids an overflow of count times itemSize, which must not be 0. With 10 bytes left
  // and items of 4, a count of 3 fails.
  if (count > (m_bytes.size() - m_position) / itemSize) Fail("a length is beyond the end of the data");
  return static_cast<std::size_t>(count);
}

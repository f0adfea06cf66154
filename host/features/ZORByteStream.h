// Plain data as bytes, for documents: whole numbers, of which small ones take few bytes, doubles in 8 bytes
// (little endian), and texts. The reader throws ZORDamagedData when a number is too large, or when the bytes
// end too early.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "ZORUuid.h"

struct ZORDamagedData {
  std::size_t offset;
  std::string reason;
};

class ZORByteWriter {
 public:
  void WriteByte(unsigned char value) { m_bytes.push_back(static_cast<char>(value)); }
  void WriteNumber(std::uint64_t value);  // one byte for each 7 bits
  void WriteInteger(std::int64_t value);  // the same, with a sign
  void WriteDouble(double value);
  void WriteText(std::string_view text);
  void WriteBytes(const void* bytes, std::size_t size);
  void WriteUuid(const ZORUuid& uuid) { WriteBytes(uuid.bytes.data(), uuid.bytes.size()); }

  const std::string& GetBytes() const { return m_bytes; }

 private:
  std::string m_bytes;
};

class ZORByteReader {
 public:
  // The bytes must outlive the reader. `offset` is their place in the whole file, for error messages.
  explicit ZORByteReader(std::string_view bytes, std::size_t offset = 0) : m_bytes(bytes), m_offset(offset) {}

  unsigned char ReadByte();
  std::uint64_t ReadNumber();
  unsigned int ReadNumberUpTo(unsigned int most);
  std::int64_t ReadInteger();
  double ReadDouble();
  std::string ReadText();
  std::string_view ReadBytes(std::size_t size);
  ZORUuid ReadUuid();
  // Reads how many items follow, each at least `itemSize` bytes long. Throws ZORDamagedData when fewer bytes
  // are left than they need, so it's safe to reserve room for so many.
  std::size_t ReadCount(std::size_t itemSize = 1);

  bool IsAtEnd() const { return m_position == m_bytes.size(); }
  std::size_t GetOffset() const { return m_offset + m_position; }
  [[noreturn]] void Fail(const std::string& reason) const { throw ZORDamagedData{GetOffset(), reason}; }

 private:
  std::string_view m_bytes;
  std::size_t m_offset;
  std::size_t m_position = 0;
};

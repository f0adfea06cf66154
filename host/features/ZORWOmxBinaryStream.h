// Turns untyped values into bytes and back, for documents: names, lists and identifiers included.
#pragma once

#include "ZORByteStream.h"

class ZOROmxAny;

class ZORWOmxBinaryStream {
 public:
  ZORWOmxBinaryStream() = default;
  // Makes a stream from which these bytes are read. They must outlive it.
  ZORWOmxBinaryStream(const void* bytes, int length)
      : m_reader(std::string_view(static_cast<const char*>(bytes), static_cast<std::size_t>(length))) {}

  // Both answer 0 on failure. Neither takes lists nested deeper than 64 levels. Damaged bytes give an unset
  // value.
  int WriteAny(const ZOROmxAny& value);
  int ReadAny(ZOROmxAny& value);

  // Returns the bytes that WriteAny has written.
  const std::string& GetBytes() const { return m_writer.GetBytes(); }

 private:
  ZORByteWriter m_writer;
  ZORByteReader m_reader{{}};
};

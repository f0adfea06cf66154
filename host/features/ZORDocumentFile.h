// The file of a document: a mark, the version of the format, then named sections, each with a check sum, and
// an empty section at the end.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "ZORByteStream.h"

class ZORDocumentFileWriter {
 public:
  ZORDocumentFileWriter();
  void Add(std::string_view name, const std::string& content);
  // Replaces the content of the file. `known` is the hash of what the caller last read or wrote there.
  // Returns false with the reason when somebody else has changed the file since, or it can't be written.
  bool Save(const std::string& path, std::optional<std::size_t>& known, std::string& reason);

 private:
  ZORByteWriter m_stream;
};

struct ZORDocumentFileSection {
  std::string name;  // empty for the section that ends the file
  ZORByteReader content;
};

class ZORDocumentFileReader {
 public:
  static constexpr std::string_view Mark = "ZORDocument\n";  // the first bytes of each document's file

  // The bytes must outlive the reader. Throws ZORDamagedData when they are no document, or one in a later
  // version of the format.
  explicit ZORDocumentFileReader(std::string_view bytes);
  ZORDocumentFileSection Next();

 private:
  ZORByteReader m_stream;
};

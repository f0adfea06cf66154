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
  // Writes the file as ZORReplaceFile does.
  bool Save(const std::string& path, std::optional<std::size_t>& known, std::string& reason);

 private:
  ZORByteWriter m_stream;
};

struct ZORDocumentFileSection {
  std::string name;  // empty: the end
  ZORByteReader content;
};

class ZORDocumentFileReader {
 public:
  static constexpr std::string_view Mark = "ZORDocument\n";  // the first bytes of each document's file

  // The bytes must outlive the reader. Throws ZORDamagedData when they are no document, or one that a later
  // version has written.
  explicit ZORDocumentFileReader(std::string_view bytes);
  ZORDocumentFileSection Next();

 private:
  ZORByteReader m_stream;
};

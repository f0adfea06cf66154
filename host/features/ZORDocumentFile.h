// A document's file: a mark, the version of the form, then named sections, each with the sum of its bytes,
// and an empty one at the end.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "ZORByteStream.h"

class ZORDocumentFileWriter {
 public:
  ZORDocumentFileWriter();
  void Add(std::string_view name, const std::string& content);
  // As ZORReplaceFile does it.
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
  static constexpr std::string_view Mark = "ZORDocument\n";  // the first bytes of each

  // The bytes must outlive the reader. ZORDamagedData when they are no document.
  explicit ZORDocumentFileReader(std::string_view bytes);
  ZORDocumentFileSection Next();

 private:
  ZORByteReader m_stream;
};

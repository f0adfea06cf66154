#include "ZORDocumentFile.h"

#include "ZORReplaceFile.h"

namespace {

// Each file is written with this mark and version. Raise the version when older programs couldn't read what
// this one writes. In version 2, the quality of an attribute may be stored as "the one that the catalog
// declares".
constexpr std::string_view Mark = ZORDocumentFileReader::Mark;
constexpr std::uint64_t Version = 2;

// Returns the check sum of a section. Any single changed byte changes it.
std::uint64_t SumOf(std::string_view name, std::string_view content) {
  std::uint64_t sum = 0xcbf29ce484222325u;
  const auto add = [&](std::string_view bytes) {
    for (const char each : bytes) sum = (sum ^ static_cast<unsigned char>(each)) * 0x100000001b3u;
  };
  add(name);
  add(std::string_view("\0", 1));
  add(content);
  return sum;
}

}  // namespace

ZORDocumentFileWriter::ZORDocumentFileWriter() {
  m_stream.WriteBytes(Mark.data(), Mark.size());
  m_stream.WriteNumber(Version);
}

void ZORDocumentFileWriter::Add(std::string_view name, const std::string& content) {
  m_stream.WriteText(name);
  m_stream.WriteNumber(SumOf(name, content));
  m_stream.WriteText(content);
}

bool ZORDocumentFileWriter::Save(const std::string& path, std::optional<std::size_t>& known,
                                 std::string& reason) {
  Add("", "");  // the end
  return ZORReplaceFile(path, m_stream.GetBytes(), known, reason);
}

ZORDocumentFileReader::ZORDocumentFileReader(std::string_view bytes) : m_stream(bytes) {
  if (!bytes.starts_with(Mark)) m_stream.Fail("this is no document");
  m_stream.ReadBytes(Mark.size());
  if (m_stream.ReadNumber() > Version) m_stream.Fail("the document was written by a later version");
}

ZORDocumentFileSection ZORDocumentFileReader::Next() {
  std::string name = m_stream.ReadText();
  const std::uint64_t sum = m_stream.ReadNumber();
  const std::size_t size = m_stream.ReadCount();
  const std::size_t offset = m_stream.GetOffset();
  const std::string_view content = m_stream.ReadBytes(size);
  if (sum != SumOf(name, content)) throw ZORDamagedData{offset, "the section \"" + name + "\" was changed"};
  if (name.empty() && !m_stream.IsAtEnd()) m_stream.Fail("something follows the end of the document");
  return {std::move(name), ZORByteReader(content, offset)};
}

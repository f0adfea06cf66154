#include "ZORReadFile.h"

#include <filesystem>
#include <fstream>

#include "ZORDocumentFile.h"

bool ZORReadFile(const std::string& path, std::string& bytes) {
  std::error_code failure;
  const std::uintmax_t size = std::filesystem::file_size(path, failure);
  if (failure) return false;
  std::ifstream file(path, std::ios::binary);
  const auto readUpTo = [&](std::size_t end) {
    const std::size_t start = bytes.size();
    bytes.resize(end);
    return bool(file.read(bytes.data() + start, static_cast<std::streamsize>(end - start)));
  };
  bytes.clear();
  if (!readUpTo(std::min<std::uintmax_t>(size, ZORDocumentFileReader::Mark.size()))) return false;
  return bytes != ZORDocumentFileReader::Mark || readUpTo(size);
}

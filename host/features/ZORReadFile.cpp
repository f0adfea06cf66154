/*
 * Reads a file in two steps: its first bytes are compared with the document mark, and only a match
 * leads to the rest.
 */
#include "ZORReadFile.h"

#include <cerrno>
#include <filesystem>
#include <fstream>

#include "ZORDocumentFile.h"

std::error_code ZORReadFile(const std::string& path, std::string& bytes) {
  std::error_code failure;
  const std::uintmax_t size = std::filesystem::file_size(path, failure);
  if (failure) return failure;
  errno = 0;  // not all failures set it
  std::ifstream file(path, std::ios::binary);
  const auto readUpTo = [&](std::size_t end) {
    const std::size_t start = bytes.size();
    bytes.resize(end);
    return bool(file.read(bytes.data() + start, static_cast<std::streamsize>(end - start)));
  };
  bytes.clear();
  // A file of 2 bytes, if shorter than the mark, is read whole, differs from it and still counts
  // as read.
  const bool isRead = readUpTo(std::min<std::uintmax_t>(size, ZORDocumentFileReader::Mark.size())) &&
                      (bytes != ZORDocumentFileReader::Mark || readUpTo(size));
  return {isRead ? 0 : errno ? errno : EIO, std::generic_category()};
}

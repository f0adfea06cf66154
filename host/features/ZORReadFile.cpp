#include "ZORReadFile.h"

#include <filesystem>
#include <fstream>

bool ZORReadFile(const std::string& path, std::string& bytes) {
  std::error_code failure;
  const std::uintmax_t size = std::filesystem::file_size(path, failure);
  if (failure) return false;
  bytes.resize(size);
  return bool(std::ifstream(path, std::ios::binary).read(bytes.data(), std::ssize(bytes)));
}

// A folder for files of tests, which nobody else uses. It is removed with the object:
//
//   const ScratchFolder folder;
//   part.Save(folder / "wheel.part");
#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <string>

class ScratchFolder {
 public:
  ScratchFolder() {
    std::string name = testing::TempDir() + "trevalon-XXXXXX";
    if (!mkdtemp(name.data())) throw std::filesystem::filesystem_error("no folder", name, std::error_code());
    m_path = name;
  }
  ~ScratchFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(m_path, ignored);
  }
  ScratchFolder(const ScratchFolder&) = delete;
  ScratchFolder& operator=(const ScratchFolder&) = delete;

  const std::filesystem::path& GetPath() const { return m_path; }
  std::filesystem::path operator/(const std::filesystem::path& name) const { return m_path / name; }

 private:
  std::filesystem::path m_path;
};

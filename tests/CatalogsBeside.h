// Types that only tests know have their catalog beside the source that registers them, which says so once:
//
//   const bool s_isFound = FindCatalogsBeside(__FILE__);
#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

// Adds the folder of the file to those that the host searches.
inline bool FindCatalogsBeside(const char* file) {
  const char* const known = std::getenv("ZORInstallPath");
  const std::string folder = std::filesystem::path(file).parent_path();
  return setenv("ZORInstallPath", ((known ? known + std::string(":") : "") + folder).c_str(), 1) == 0;
}

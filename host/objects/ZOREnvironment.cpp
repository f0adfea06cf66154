/*
 * Reads environment variables and searches the folders listed in them for files. The search for
 * installed files is the general one applied to ZORInstallPath, with a trace on failure.
 */
#include "ZOREnvironment.h"

#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <sstream>

#include "ZORTrace.h"
#include "ZORUnicodeString.h"

int ZORGetEnvValue(const char* name, char** value) {
  const char* const found = std::getenv(name);
  if (!found) return 1;
  // Copied because the text from `getenv` belongs to the environment and may change later.
  if (value) *value = strdup(found);
  return 0;
}

int ZORDevelopmentStage(int) { return std::getenv("ZORDevelopmentStage") ? 1 : 0; }

int ZORGetFilePathFromOfficialVariable(const char* variable, const char* relativePath,
                                       ZORUnicodeString& fullPath) {
  const char* const folders = std::getenv(variable);
  // An unset variable acts as an empty list: the loop doesn't run, and the answer is 1.
  std::istringstream list(folders ? folders : "");
  for (std::string folder; std::getline(list, folder, ':');) {
    const std::filesystem::path path = std::filesystem::path(folder) / relativePath;
    std::error_code error;
    // With `error` passed, a folder that can't be read is skipped instead of throwing.
    if (!std::filesystem::is_regular_file(path, error)) continue;
    fullPath = std::filesystem::absolute(path).string();
    return 0;
  }
  return 1;
}

int ZORGetInstalledFilePath(const char* relativePath, ZORUnicodeString& fullPath) {
  const int isMissing = ZORGetFilePathFromOfficialVariable("ZORInstallPath", relativePath, fullPath);
  if (isMissing) {
    ZORTrace(ZORTraceKind::Error, std::string(relativePath) + " is in no folder of ZORInstallPath.");
  }
  return isMissing;
}

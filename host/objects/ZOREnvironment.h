// Environment and installation of the host.
#pragma once

class ZORUnicodeString;

// Returns 0 when the variable is defined, even if it's empty. `value` gets a copy, which the caller frees
// with `free`.
int ZORGetEnvValue(const char* name, char** value = nullptr);
// Returns non-zero while the environment variable ZORDevelopmentStage is set.
int ZORDevelopmentStage(int zero);
// Returns 0 when the file exists in one of the folders that the variable lists, separated by colons.
// `fullPath` gets the file in the first of these folders.
int ZORGetFilePathFromOfficialVariable(const char* variable, const char* relativePath,
                                       ZORUnicodeString& fullPath);
// The same for a file that must be in one of the folders of ZORInstallPath. A trace tells when it's missing.
int ZORGetInstalledFilePath(const char* relativePath, ZORUnicodeString& fullPath);

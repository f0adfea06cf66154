// Environment and installation of the host.
#pragma once

class ZORUnicodeString;

// Returns 0 when the variable is defined, even if it's empty. `value` gets a copy, which the caller frees
// with `free`.
int ZORGetEnvValue(const char* name, char** value = nullptr);
// Returns non-zero while the environment variable ZORDevelopmentStage is set.
int ZORDevelopmentStage(int zero);
// Looks for the file in the folders that the variable lists, separated by colons. Returns 0 when one of them
// has the file: `fullPath` gets the first that is found.
int ZORGetFilePathFromOfficialVariable(const char* variable, const char* relativePath,
                                       ZORUnicodeString& fullPath);
// Looks for a file in the folders of ZORInstallPath. Returns 0 when one of them has it: `fullPath` gets its
// path. Otherwise a trace tells that the file is missing.
int ZORGetInstalledFilePath(const char* relativePath, ZORUnicodeString& fullPath);

// Environment and installation of the host.
#pragma once

class ZORUnicodeString;

// 0 when the variable is defined, even empty; `value` gets a copy to free with `free`.
int ZORGetEnvValue(const char* name, char** value = nullptr);
// Non-zero while the environment variable ZORDevelopmentStage is set.
int ZORDevelopmentStage(int zero);
// 0 when the file exists under one of the folders that the variable lists (separated by colons); the first
// one wins.
int ZORGetFilePathFromOfficialVariable(const char* variable, const char* relativePath,
                                       ZORUnicodeString& fullPath);
// The same for a file that must be in one of the folders of ZORInstallPath. A trace tells when it's missing.
int ZORGetInstalledFilePath(const char* relativePath, ZORUnicodeString& fullPath);

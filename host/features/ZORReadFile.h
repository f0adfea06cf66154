// The bytes of a whole file; false when it can't be read.
#pragma once

#include <string>

bool ZORReadFile(const std::string& path, std::string& bytes);

// The bytes of a document's file; of any other file, however large, only the first ones, which tell that it
// is none. False when it can't be read.
#pragma once

#include <string>

bool ZORReadFile(const std::string& path, std::string& bytes);

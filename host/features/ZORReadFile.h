// The bytes of a document's file; of any other file, however large, only the first ones, which tell that it
// is none. Answers what kept them from being read, if anything.
#pragma once

#include <string>
#include <system_error>

std::error_code ZORReadFile(const std::string& path, std::string& bytes);

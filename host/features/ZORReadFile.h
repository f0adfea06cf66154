// Reads the bytes of a document's file. Of any other file, however large, it reads only the first ones, which
// show that it is no document. Returns the error that has prevented reading, if any.
#pragma once

#include <string>
#include <system_error>

std::error_code ZORReadFile(const std::string& path, std::string& bytes);

// A type of combining shape whose template each test writes.
#pragma once

#include <string>

namespace testtemplate {

// The whole file, or what stands in the root element. Answers its path.
std::string Write(const std::string& text);
std::string WriteContent(const std::string& content);

}  // namespace testtemplate

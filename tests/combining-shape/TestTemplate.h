// A type of combining shape whose template each test writes.
#pragma once

#include <string>

namespace testtemplate {

// Both write the template and answer its path: Write the whole file, WriteContent what stands in its root
// element.
std::string Write(const std::string& text);
std::string WriteContent(const std::string& content);

}  // namespace testtemplate

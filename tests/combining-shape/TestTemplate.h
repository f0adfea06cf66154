// A type of combining shape whose template each test writes.
#pragma once

#include <string>

namespace testtemplate {

// Both functions write the template and answer its path. The text is the whole file for Write, and what
// stands in the root element for WriteContent.
std::string Write(const std::string& text);
std::string WriteContent(const std::string& content);

}  // namespace testtemplate

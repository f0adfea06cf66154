// Gives a file a new content all at once: it is written beside the old file, which it then replaces. So the
// old one stays whole when anything fails, and mode and owner stay what they were.
#pragma once

#include <string>
#include <string_view>

// The path leads through no link, as that would be replaced. False with the reason when the file is protected
// or can't be written.
bool ZORReplaceFile(const std::string& path, std::string_view content, std::string& reason);

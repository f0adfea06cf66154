// Gives a file a new content all at once: it is written beside the old file, which it then replaces. So the
// old one stays whole when anything fails, also the power. Mode and owner stay what they were, as far as the
// system allows it.
#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// Tells contents apart.
std::size_t ZORHashContent(std::string_view content);

// Whether the file was read, and isn't what the caller last read or wrote there, if anything.
bool ZORHoldsOtherContent(const std::string& path, const std::optional<std::size_t>& known);

// The path must lead through no link, as that would be replaced. False with the reason when the file is
// protected or can't be written, or when it holds something else than the caller knows, or can't be read to
// tell. `known` is the hash of what the caller last read or wrote there, if anything; it becomes that of the
// new content.
bool ZORReplaceFile(const std::string& path, std::string_view content, std::optional<std::size_t>& known,
                    std::string& reason);

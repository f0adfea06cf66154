// Gives a file a new content all at once: it is written beside the old file, which it then replaces. So the
// old one stays whole when anything fails, also the power. Mode and owner stay what they were, as far as the
// system allows it.
#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// Returns a hash by which contents are compared.
std::size_t ZORHashContent(std::string_view content);

// Whether the file can be read, and holds something else than the caller last read or wrote there. `known` is
// the hash of what the caller knows; without a hash, the answer is false.
bool ZORHoldsOtherContent(const std::string& path, const std::optional<std::size_t>& known);

// Replaces the content of the file. Returns false with the reason when the file is protected or can't be
// written. `known` is the hash of what the caller last read or wrote there, if anything. With a hash, the
// function also fails when the file holds something else, or can't be read to find out. On success, `known`
// becomes the hash of the new content. The path must not end at a symbolic link: the link would be replaced.
bool ZORReplaceFile(const std::string& path, std::string_view content, std::optional<std::size_t>& known,
                    std::string& reason);

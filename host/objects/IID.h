// Identifiers of interfaces and classes: 16 bytes, compared by value. An interface's id is made from its
// name, unless the interface fixes one (see ZORInterface.h).
#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

struct IID {
  std::uint64_t high = 0;
  std::uint64_t low = 0;

  constexpr bool operator==(const IID&) const = default;

  // Reads the usual written form, as in {F71E272F-0ACB-480E-B634-95A3E45FC02C}.
  static constexpr IID Parse(std::string_view text) {
    IID id;
    int digits = 0;
    for (char c : text) {
      const int value = HexValue(c);
      if (value < 0) continue;
      std::uint64_t& half = digits++ < 16 ? id.high : id.low;
      half = half << 4 | static_cast<std::uint64_t>(value);
    }
    return id;
  }

  static constexpr IID OfName(std::string_view name) {
    return {Hash(name, 0xcbf29ce484222325u), Hash(name, 0x9e3779b97f4a7c15u)};
  }

 private:
  static constexpr int HexValue(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    return -1;
  }

  static constexpr std::uint64_t Hash(std::string_view text, std::uint64_t seed) {
    for (char c : text) seed = (seed ^ static_cast<unsigned char>(c)) * 0x100000001b3u;
    return seed ^ seed >> 29;
  }
};

using CLSID = IID;
using GUID = IID;

inline constexpr CLSID CLSID_ZORBaseUnknown = IID::OfName("ZORBaseUnknown");
inline constexpr CLSID CLSID_ZORMetaClass = IID::OfName("ZORMetaClass");

struct IIDHash {
  std::size_t operator()(const IID& id) const { return static_cast<std::size_t>(id.low); }
};

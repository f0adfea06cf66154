/*
 * Keeps a map from a modification's identifier to the level recorded for it, together with a
 * version number, and turns both into bytes and back. Stream writes the mark, the version, the
 * number of entries and then the entries; the constructor that takes a buffer reads them in that
 * same order, so the two must change together. Features built with older levels keep them because
 * AddModification leaves an existing entry alone, while ForceModification overwrites it.
 */
#include "ZORSoftwareConfiguration.h"

#include <cstdlib>
#include <cstring>

#include "ZORByteStream.h"
#include "ZORSoftwareModification.h"

namespace {

constexpr int RunningVersion = 5;
// The first octet of each stream. Where a configuration is stored, a single octet "N" or "O" can stand
// instead: a stream is never taken for these, as it is longer and begins otherwise.
constexpr unsigned char FormatMark = 'C';

}  // namespace

ZORSoftwareConfiguration::ZORSoftwareConfiguration() : m_version(RunningVersion) {}

// The version starts at 0, which IsSupported accepts, and stays so when there is nothing to read.
ZORSoftwareConfiguration::ZORSoftwareConfiguration(const void* buffer, unsigned int length) : m_version(0) {
  if (!buffer || !length) return;
  try {
    ZORByteReader stream(std::string_view(static_cast<const char*>(buffer), length));
    if (stream.ReadByte() != FormatMark) stream.Fail("no configuration");
    const int version = static_cast<int>(stream.ReadNumber());
    // Entries go into a local map first, so bytes that break off halfway leave neither a version
    // nor some of the levels behind.
    decltype(m_levels) levels;
    for (std::size_t count = stream.ReadCount(3); count > 0; --count) {
      GUID identifier;
      identifier.high = stream.ReadNumber();
      identifier.low = stream.ReadNumber();
      levels[identifier] = static_cast<short>(stream.ReadInteger());
    }
    m_version = version;
    m_levels = std::move(levels);
  } catch (const ZORDamagedData&) {
    // Damaged bytes give the same configuration as no data.
  }
}

HRESULT ZORSoftwareConfiguration::AddModification(const ZORSoftwareModification& modification) {
  // With level 2 recorded and a current level of 3, emplace keeps 2; ForceModification would make
  // it 3.
  m_levels.emplace(modification.GetIdentifier(), modification.GetCurrentLevel());
  return S_OK;
}

HRESULT ZORSoftwareConfiguration::ForceModification(const ZORSoftwareModification& modification) {
  m_levels[modification.GetIdentifier()] = modification.GetCurrentLevel();
  return S_OK;
}

short ZORSoftwareConfiguration::GetModificationLevel(const ZORSoftwareModification& modification) {
  const auto found = m_levels.find(modification.GetIdentifier());
  return found == m_levels.end() ? short{0} : found->second;
}

ZORBoolean ZORSoftwareConfiguration::IsSupported() const { return m_version <= RunningVersion; }

HRESULT ZORSoftwareConfiguration::Stream(char*& buffer, unsigned int& length) const {
  buffer = nullptr;
  length = 0;
  ZORByteWriter stream;
  stream.WriteByte(FormatMark);
  stream.WriteNumber(static_cast<std::uint64_t>(m_version));
  stream.WriteNumber(m_levels.size());
  // The map is sorted by identifier, so the order in which levels were recorded doesn't affect the
  // order written.
  for (const auto& [identifier, level] : m_levels) {
    stream.WriteNumber(identifier.high);
    stream.WriteNumber(identifier.low);
    stream.WriteInteger(level);
  }
  const std::string& bytes = stream.GetBytes();
  buffer = static_cast<char*>(std::malloc(bytes.size()));
  if (!buffer) return E_OUTOFMEMORY;
  std::memcpy(buffer, bytes.data(), bytes.size());
  length = static_cast<unsigned int>(bytes.size());
  return S_OK;
}

ZORSoftwareConfiguration* GetVGXSoftwareConfiguration(int level) {
  auto* const configuration = new ZORSoftwareConfiguration;
  // Replaces the running version that the constructor has set; with 6, for instance, IsSupported
  // gives FALSE, as 6 is above 5.
  configuration->m_version = level;
  return configuration;
}

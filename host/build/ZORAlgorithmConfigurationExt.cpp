/*
 * Keeps the algorithm configuration of a feature as a stream of octets in one of its attributes.
 * GetConfiguration reads the stream or makes a new configuration, and caches the result together
 * with a flag that tells whether it has to be stored. StoreConfiguration writes what is cached if
 * the flag is set, and empties the cache in any case. So a new configuration reaches the attribute
 * only if StoreConfiguration follows before the cache is reset.
 */
#include "ZORAlgorithmConfigurationExt.h"

#include <cstdlib>
#include <memory>

#include "ZORFeature.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiAttribute.h"
#include "ZORMfAlgoConfigStatus.h"
#include "ZORMfErrInternalError.h"

ZOR_REGISTER_BOA(ZORIAlgorithmConfiguration, ZORAlgorithmConfigurationExt)

namespace {

// The attribute in which a feature keeps its configuration. As a condition, this object is false when the
// feature's type has no such attribute.
struct StoredConfiguration {
  explicit StoredConfiguration(ZORFeature* feature) : access(feature) {
    if (access) access->GetAttrKey(MaAlgorithmConfiguration, key.Receive());
  }
  explicit operator bool() const { return key.Get(); }
  // Ask only when the object is true as a condition, since access and key are used unchecked. An
  // empty stream counts as no value here, whereas ReadStatusAndOctets tells it from an unset
  // attribute.
  bool HasValue() const { return access->IsValued(key) && access->GetListSize(key) > 0; }

  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;
};

[[noreturn]] void RaiseInvalidStatus() {
  ZORError::Throw(new ZORMfErrInternalError("Invalid status for configuration"), __FILE__, __LINE__);
}

// Reads the stored configuration into the octets, and answers its status (ZORMfAlgoConfigStatus).
int ReadStatusAndOctets(ZORFeature* feature, _SEQUENCE_octet& octets) {
  const StoredConfiguration stored(feature);
  if (!stored) return ZORMfAlgoConfigStatus_NoAttribute;
  if (!stored.access->IsValued(stored.key)) return ZORMfAlgoConfigStatus_Unset;
  stored.access->GetOctetSequence(stored.key, octets);
  if (octets.length() == 0) return ZORMfAlgoConfigStatus_EmptyStream;
  // A stream of one octet is no configuration but a mark: N for not wanted, O for old. Any other
  // single octet raises an error. The length must be tested first, as a longer stream may begin
  // with any octet.
  if (octets.length() > 1) return ZORMfAlgoConfigStatus_Stored;
  if (octets[0] == 'N') return ZORMfAlgoConfigStatus_NotWanted;
  if (octets[0] != 'O') RaiseInvalidStatus();
  return ZORMfAlgoConfigStatus_Old;
}

}  // namespace

HRESULT ZORAlgorithmConfigurationExt::CreateConfigurationRepository() {
  const StoredConfiguration stored(Feature());
  if (!stored) return E_FAIL;
  // The cache is reset along with the value. Otherwise GetConfiguration would go on answering with
  // the configuration from before.
  stored.access->UnsetValue(stored.key);
  return ResetConfigurationCache();
}

ZORBoolean ZORAlgorithmConfigurationExt::HasConfigurationAttribute() {
  return StoredConfiguration(Feature()) ? TRUE : FALSE;
}

HRESULT ZORAlgorithmConfigurationExt::IsConfigurationUnset(ZORBoolean& unset) {
  unset = TRUE;
  const StoredConfiguration stored(Feature());
  if (!stored) return E_FAIL;
  unset = !stored.HasValue();
  return S_OK;
}

HRESULT ZORAlgorithmConfigurationExt::ReadConfigurationStream(_SEQUENCE_octet& octets) {
  const StoredConfiguration stored(Feature());
  if (!stored || !stored.access->IsValued(stored.key)) return E_FAIL;
  return stored.access->GetOctetSequence(stored.key, octets);
}

HRESULT ZORAlgorithmConfigurationExt::WriteConfigurationStream(const _SEQUENCE_octet& octets) {
  const StoredConfiguration stored(Feature());
  return stored ? stored.access->SetOctetSequence(stored.key, octets) : E_FAIL;
}

HRESULT ZORAlgorithmConfigurationExt::GetConfiguration(ZORSoftwareConfiguration*& configuration,
                                                       int& toStore) {
  configuration = nullptr;
  toStore = 0;
  // The attribute is read only while nothing is cached. A later WriteConfigurationStream doesn't
  // show here until the cache is reset.
  if (!m_cached) {
    int status = 0;
    ComputeConfiguration(m_cached.Receive(), m_toStore, status);
  }
  toStore = m_toStore;
  ZORSoftwareConfiguration_var found = m_cached;
  return HandOut(found, configuration) == S_OK ? S_OK : E_FAIL;
}

HRESULT ZORAlgorithmConfigurationExt::StoreConfiguration() {
  // Fails also when there is simply nothing new to store. The cache is dropped even if writing
  // fails, so the next GetConfiguration starts again from the attribute.
  const HRESULT code = m_cached && m_toStore ? Write(*m_cached) : E_FAIL;
  ResetConfigurationCache();
  return code;
}

HRESULT ZORAlgorithmConfigurationExt::ResetConfigurationCache() {
  m_cached = nullptr;
  m_toStore = 0;
  return S_OK;
}

HRESULT ZORAlgorithmConfigurationExt::SetConfiguration(ZORSoftwareConfiguration* configuration) {
  // Refused while a configuration is cached, as the cache would then differ from the attribute.
  // The new one isn't cached either, but read back on the next request.
  if (!configuration || m_cached) return E_FAIL;
  int status = 0;
  GetConfigurationStatus(status);
  return status < ZORMfAlgoConfigStatus_Unset ? E_FAIL : Write(*configuration);
}

HRESULT ZORAlgorithmConfigurationExt::GetCachedConfiguration(ZORSoftwareConfiguration*& configuration,
                                                             int& toStore) {
  // Computes nothing: with an empty cache, the answer is null together with S_OK.
  configuration = m_cached;
  toStore = m_toStore;
  return S_OK;
}

HRESULT ZORAlgorithmConfigurationExt::GetConfigurationStatus(int& status) {
  _SEQUENCE_octet octets;
  status = ReadStatusAndOctets(Feature(), octets);
  return S_OK;
}

HRESULT ZORAlgorithmConfigurationExt::ComputeConfiguration(ZORSoftwareConfiguration*& configuration,
                                                           int& toStore, int& status) {
  configuration = nullptr;
  toStore = 0;
  _SEQUENCE_octet octets;
  status = ReadStatusAndOctets(Feature(), octets);
  if (status == ZORMfAlgoConfigStatus_Stored) {
    auto stored = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration(
        octets.GetItems().data(), static_cast<unsigned int>(octets.GetItems().size())));
    // A stored configuration that isn't supported raises an error, and is never replaced by a new
    // one.
    if (!stored->IsSupported()) RaiseInvalidStatus();
    return HandOut(stored, configuration);
  }
  // Depends on the numeric order of the status values, as SetConfiguration does. A status added
  // below Unset would mean a feature that stores no configuration.
  toStore = status >= ZORMfAlgoConfigStatus_Unset ? 1 : 0;
  // An empty stream stands for a configuration of version 5. Otherwise a feature that keeps a configuration
  // gets a new one of today's version, and any other feature one without data.
  if (status == ZORMfAlgoConfigStatus_EmptyStream) {
    configuration = GetVGXSoftwareConfiguration(5);
  } else {
    configuration = toStore ? new ZORSoftwareConfiguration : new ZORSoftwareConfiguration(nullptr, 0);
  }
  return S_OK;
}

HRESULT ZORAlgorithmConfigurationExt::Write(const ZORSoftwareConfiguration& configuration) {
  char* buffer = nullptr;
  unsigned int length = 0;
  const HRESULT code = configuration.Stream(buffer, length);
  // Takes over the buffer before the code is checked, so that it is freed on failure, too. It is
  // released with free, so Stream has to allocate it to match.
  const std::unique_ptr<char, decltype(&std::free)> owned(buffer, &std::free);
  if (Failed(code)) return code;
  return WriteConfigurationStream(_SEQUENCE_octet(std::vector<unsigned char>(buffer, buffer + length)));
}

// Configuration of the algorithms that a feature was built with, kept on the feature in the octet attribute
// MaAlgorithmConfiguration.
//
// | status | the attribute                                               | configuration given | new |
// | 1      | absent                                                      | built from no data  | no  |
// | 2      | octet "N": none wanted, the functional specification has it | built from no data  | no  |
// | 3      | without value                                               | default             | yes |
// | 4      | octet "O": old                                              | default             | yes |
// | 5      | empty stream                                                | that of level 5     | yes |
// | 6      | a stream                                                    | rebuilt from it     | no  |
#pragma once

#include "ZORInterface.h"
#include "_SEQUENCE_octet.h"

class ZORSoftwareConfiguration;

class ZORIAlgorithmConfiguration : public ZORInterface<ZORIAlgorithmConfiguration> {
 public:
  // Leaves the attribute without value and empties the cache; E_FAIL when the type lacks it.
  virtual HRESULT CreateConfigurationRepository() = 0;
  virtual ZORBoolean HasConfigurationAttribute() = 0;
  virtual HRESULT IsConfigurationUnset(ZORBoolean& unset) = 0;
  // The stored bytes; E_FAIL without value or attribute.
  virtual HRESULT ReadConfigurationStream(_SEQUENCE_octet& octets) = 0;
  virtual HRESULT WriteConfigurationStream(const _SEQUENCE_octet& octets) = 0;
  // Configuration to build with, cached, and whether it is new.
  virtual HRESULT GetConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore) = 0;
  // After a good build: writes a new one, which makes the status 6; always empties the cache.
  virtual HRESULT StoreConfiguration() = 0;
  virtual HRESULT ResetConfigurationCache() = 0;
  // Stores a given one; refused with a filled cache or status 1 or 2.
  virtual HRESULT SetConfiguration(ZORSoftwareConfiguration* configuration) = 0;
  // The cached values, borrowed.
  virtual HRESULT GetCachedConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore) = 0;
  virtual HRESULT Reserved11() = 0;
  virtual HRESULT Reserved12() = 0;
  virtual HRESULT Reserved13() = 0;
  virtual HRESULT GetConfigurationStatus(int& status) = 0;
  // As GetConfiguration, past the cache.
  virtual HRESULT ComputeConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore,
                                       int& status) = 0;
  virtual HRESULT Reserved16() = 0;
};
using ZORIAlgorithmConfiguration_var = ZORHandle<ZORIAlgorithmConfiguration>;

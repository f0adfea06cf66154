// Configuration of the algorithms that a feature was built with, kept on the feature in the octet attribute
// MaAlgorithmConfiguration. What the attribute holds decides on the status, and on the configuration that
// GetConfiguration gives. A new configuration has to be stored after the build.
//
// | status | the attribute                                               | configuration given | new |
// | 1      | absent                                                      | built from no data  | no  |
// | 2      | octet "N": none wanted, the functional specification has it | built from no data  | no  |
// | 3      | without value                                               | default             | yes |
// | 4      | octet "O": old                                              | default             | yes |
// | 5      | empty stream                                                | that of level 5     | yes |
// | 6      | a stream                                                    | rebuilt from it     | no  |
//
// Another single octet, or a stream that is newer than the running modeler, raises an error.
#pragma once

#include "ZORInterface.h"
#include "_SEQUENCE_octet.h"

class ZORSoftwareConfiguration;

class ZORIAlgorithmConfiguration : public ZORInterface<ZORIAlgorithmConfiguration> {
 public:
  // Leaves the attribute without value and empties the cache; E_FAIL when the type lacks it.
  virtual HRESULT CreateConfigurationRepository() = 0;
  virtual ZORBoolean HasConfigurationAttribute() = 0;
  // Whether the attribute has no value, or an empty stream; E_FAIL without attribute.
  virtual HRESULT IsConfigurationUnset(ZORBoolean& unset) = 0;
  // The stored bytes; E_FAIL without value or attribute.
  virtual HRESULT ReadConfigurationStream(_SEQUENCE_octet& octets) = 0;
  virtual HRESULT WriteConfigurationStream(const _SEQUENCE_octet& octets) = 0;
  // The configuration to build with, and whether it is new and has to be stored. Both are kept in the cache.
  virtual HRESULT GetConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore) = 0;
  // Called after a good build: stores the cached configuration if it is new, which makes the status 6. Fails
  // when it isn't. Always empties the cache.
  virtual HRESULT StoreConfiguration() = 0;
  virtual HRESULT ResetConfigurationCache() = 0;
  // Stores the given configuration. Refused while the cache is filled, and with status 1 or 2.
  virtual HRESULT SetConfiguration(ZORSoftwareConfiguration* configuration) = 0;
  // The cached values, borrowed.
  virtual HRESULT GetCachedConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore) = 0;
  virtual HRESULT Reserved11() = 0;
  virtual HRESULT Reserved12() = 0;
  virtual HRESULT Reserved13() = 0;
  virtual HRESULT GetConfigurationStatus(int& status) = 0;
  // Answers like GetConfiguration, but neither reads nor fills the cache.
  virtual HRESULT ComputeConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore,
                                       int& status) = 0;
  virtual HRESULT Reserved16() = 0;
};
using ZORIAlgorithmConfiguration_var = ZORHandle<ZORIAlgorithmConfiguration>;

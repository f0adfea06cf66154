// Configuration of the algorithms that a feature was built with, kept on the feature in the octet attribute
// MaAlgorithmConfiguration. What the attribute holds decides on the status, and on the configuration that
// GetConfiguration gives. A new configuration has to be stored after the build.
//
// | status | the attribute                                               | configuration given | new |
// | 1      | absent                                                      | built from no data  | no  |
// | 2      | octet "N": the feature keeps no configuration of its own    | built from no data  | no  |
// | 3      | without value                                               | default             | yes |
// | 4      | octet "O": old                                              | default             | yes |
// | 5      | empty stream                                                | that of version 5   | yes |
// | 6      | a stream                                                    | rebuilt from it     | no  |
//
// Another single octet, or a stream that is newer than the running modeler, raises an error.
#pragma once

#include "ZORInterface.h"
#include "_SEQUENCE_octet.h"

class ZORSoftwareConfiguration;

class ZORIAlgorithmConfiguration : public ZORInterface<ZORIAlgorithmConfiguration> {
 public:
  // Leaves the attribute without value and empties the cache; E_FAIL without attribute.
  virtual HRESULT CreateConfigurationRepository() = 0;
  virtual ZORBoolean HasConfigurationAttribute() = 0;
  // Whether the attribute has no value, or an empty stream; E_FAIL without attribute.
  virtual HRESULT IsConfigurationUnset(ZORBoolean& unset) = 0;
  // The stored bytes; E_FAIL without value or attribute.
  virtual HRESULT ReadConfigurationStream(_SEQUENCE_octet& octets) = 0;
  virtual HRESULT WriteConfigurationStream(const _SEQUENCE_octet& octets) = 0;
  // The configuration to build with, and whether it is new and has to be stored. Both are kept in the cache.
  virtual HRESULT GetConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore) = 0;
  // Stores the cached configuration if it is new, and fails if it isn't. Empties the cache in both cases. A
  // feature with a stored configuration has status 6.
  virtual HRESULT StoreConfiguration() = 0;
  virtual HRESULT ResetConfigurationCache() = 0;
  // Stores the given configuration. Fails while the cache is filled, and for a feature that keeps no
  // configuration (status 1 or 2).
  virtual HRESULT SetConfiguration(ZORSoftwareConfiguration* configuration) = 0;
  // Gives what the cache holds, or null when it is empty. The caller doesn't release the configuration.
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

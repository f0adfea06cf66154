// Algorithm configuration of functional specifications. In place of a configuration the attribute may hold a
// single octet, which tells why there is none. A configuration that looks like such an octet is refused.
#include "ZORAlgorithmConfigurationExt.h"
#include "ZORError.h"
#include "ZORMfErrInternalError.h"

class ZOREAlgorithmConfigurationFuncSpec
    : public ZORExtension<ZOREAlgorithmConfigurationFuncSpec, ZORAlgorithmConfigurationExt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORIAlgorithmConfiguration::MetaObject,
      {"FunctionalSpecification", "FunctionalSpecificationQORGeom", "ElementaryFunctionalSpecification"}};

  HRESULT WriteConfigurationStream(const _SEQUENCE_octet& octets) override {
    if (octets.length() == 0) Refuse("Not Authorized AlgoConfig  - Empty Config");
    // 'N' means that no configuration is wanted, 'O' that the feature is old.
    if (octets.length() == 1 && (octets[0] == 'N' || octets[0] == 'O')) Refuse("Not Authorized AlgoConfig");
    return ZORAlgorithmConfigurationExt::WriteConfigurationStream(octets);
  }

 private:
  [[noreturn]] static void Refuse(const char* reason) {
    ZORError::Throw(new ZORMfErrInternalError(reason), __FILE__, __LINE__);
  }
};
ZOR_REGISTER_BOA(ZORIAlgorithmConfiguration, ZOREAlgorithmConfigurationFuncSpec)

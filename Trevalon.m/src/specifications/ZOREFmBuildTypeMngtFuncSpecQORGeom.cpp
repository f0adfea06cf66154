// Remembers the build type of a surfacic specification as long as the document is open. This is a number that
// only applications set and read.
#include "ArgumentError.h"
#include "ZORExtension.h"
#include "ZORIFmBuildTypeMngt.h"

class ZOREFmBuildTypeMngtFuncSpecQORGeom
    : public ZORExtension<ZOREFmBuildTypeMngtFuncSpecQORGeom, ZORIFmBuildTypeMngt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmBuildTypeMngt::MetaObject, {"FunctionalSpecificationQORGeom"}};

  HRESULT SetBuildType(const unsigned int* type) override {
    if (!type) return ArgumentError();
    m_type = *type;
    return S_OK;
  }
  HRESULT GetBuildType(unsigned int* type) override {
    if (!type) return ArgumentError();
    *type = m_type;
    return S_OK;
  }

 private:
  unsigned int m_type = 1;
};
ZOR_REGISTER_BOA(ZORIFmBuildTypeMngt, ZOREFmBuildTypeMngtFuncSpecQORGeom)

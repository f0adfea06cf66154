#include "KeyNamed.h"
#include "Modeler.h"
#include "ZOREBuildEdgeCutAdpt.h"
#include "ZORExtension.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"

// Builds chamfers. They cut away a wedge that is as wide on one face as on the other.
class ZOREBuildChamfer : public ZORExtension<ZOREBuildChamfer, ZOREBuildEdgeCutAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"ChamferElement"}};

 protected:
  HRESULT GetProfile(const ZORISpecAttrAccess_var& input, std::vector<Corner>& profile) override {
    const double width = input->GetDouble(KeyNamed(input, "Width"));
    if (!(width > modeler::Tolerance)) {
      return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__,
                                              new ZORMbiInputError("WidthNotPositive", "Chamfers"));
    }
    profile = {{0, 0}, {width, 0}, {0, width}};
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildChamfer)

// After a functional body was pasted, the tool that shows it from outside becomes current.
#include "TrevalonServices.h"
#include "ZORExtension.h"
#include "ZORICCPInfoAdapter.h"

class ZORECCPInfoFuncBody : public ZORExtension<ZORECCPInfoFuncBody, ZORICCPInfoAdapter> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORICCPInfo::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};

  int CanBeInWorkAfterCCP() override { return 1; }
  HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) override {
    const HRESULT found = TrevalonServices::GetExternalTool(this, &inWork.Receive());
    return Succeeded(found) && inWork ? S_FALSE : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORICCPInfo, ZORECCPInfoFuncBody)

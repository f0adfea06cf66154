// What is to become current after a functional body was pasted: the tool around it, or the body itself when
// it lies right under the part.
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
    // S_FALSE: `inWork` is to become current.
    return Succeeded(found) && inWork ? S_FALSE : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORICCPInfo, ZORECCPInfoFuncBody)

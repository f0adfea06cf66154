// What the constraint solver looks at in a functional result: the specifications of its functional body.
#include "PlaceInPart.h"
#include "ZOREExtBlocMfAdpt.h"
#include "ZORExtension.h"

class ZOREExtBlocFuncSolid : public ZORExtension<ZOREExtBlocFuncSolid, ZOREExtBlocMfAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalSolid", "FunctionalQORGeom"}};

  HRESULT GetAllChildrensToAnalyse(ZORListValZORISpecObject_var& children) override {
    const ZORIExtBloc_var body(BodyOf(this));
    return body && Succeeded(body->GetAllChildrensToAnalyse(children)) ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_TIE(ZORIExtBloc, ZOREExtBlocFuncSolid)

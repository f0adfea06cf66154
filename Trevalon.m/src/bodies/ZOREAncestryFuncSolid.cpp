// Asked what it was built from, a functional result gives the answer of its functional body. It fails when
// the body can't tell.
#include "PlaceInPart.h"
#include "ZOREAncestryAdpt.h"
#include "ZORExtension.h"

class ZOREAncestryFuncSolid : public ZORExtension<ZOREAncestryFuncSolid, ZOREAncestryAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIAncestry::MetaObject, {"FunctionalSolid", "FunctionalQORGeom"}};

  HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const override {
    const ZORIAncestry_var body(BodyOf(GetImpl()));
    return body && Succeeded(body->GetAncestry(ancestors)) ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIAncestry, ZOREAncestryFuncSolid)

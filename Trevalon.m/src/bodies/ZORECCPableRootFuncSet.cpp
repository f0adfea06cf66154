// The root set of a functional body may be deleted only with the body, which could take no elements without
// its root set.
#include "PlaceInPart.h"
#include "TrevalonErrorObjServices.h"
#include "ZORExtension.h"
#include "ZORICCPable.h"

class ZORECCPableRootFuncSet : public ZORExtension<ZORECCPableRootFuncSet, ZORICCPable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICCPable::MetaObject, {"RootFunctionalSet"}};

  HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var&, int& answer, ZORUnicodeString& message) override {
    answer = 1;
    message = "";
    return S_OK;
  }

  HRESULT CanBeDeleted(const ZORListValZORBaseUnknown_var& selection, int& answer,
                       ZORUnicodeString& message) override {
    const ZORIFunctionalBody_var body = BodyOf(this);
    answer = !body || selection.Locate(body) ? 1 : 0;
    message = answer ? ZORUnicodeString() : TrevalonErrorObjServices::NewMsg_0049_RootSet(this);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICCPable, ZORECCPableRootFuncSet)

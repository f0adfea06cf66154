// A functional sub result may be deleted alone, but copied only with the specification or functional body
// that makes it.
#include "Says.h"
#include "TrevalonCCPServices.h"
#include "TrevalonErrorObjServices.h"
#include "ZORExtension.h"
#include "ZORICCPable.h"

class ZORECCPableFunctionalSubResult : public ZORExtension<ZORECCPableFunctionalSubResult, ZORICCPable> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICCPable::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};

  HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var& selection, int& answer,
                      ZORUnicodeString& message) override {
    answer = Says(&TrevalonCCPServices::ValidSelectionForFuncSubResultCCP, this, selection) ? 1 : 0;
    message = answer ? ZORUnicodeString() : TrevalonErrorObjServices::NewMsg_0048_SubResult(this);
    return S_OK;
  }

  HRESULT CanBeDeleted(const ZORListValZORBaseUnknown_var&, int& answer, ZORUnicodeString& message) override {
    answer = 1;
    message = "";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICCPable, ZORECCPableFunctionalSubResult)

// Host default of ZORICCPable: every feature may be copied, and may be deleted unless it is a part or the
// main body of one.
#include "FeatureNames.h"
#include "ZORExtension.h"
#include "ZORICCPable.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"
#include "ZORMsgCatalog.h"

class ZORCCPableExt : public ZORExtension<ZORCCPableExt, ZORICCPable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var&, int& answer, ZORUnicodeString& message) override {
    return Allow(answer, message);
  }
  HRESULT CanBeDeleted(const ZORListValZORBaseUnknown_var&, int& answer, ZORUnicodeString& message) override {
    if (!IsInEveryPart()) return Allow(answer, message);
    answer = 0;
    const ZORUnicodeString name = NameInMessage(this);
    message = ZORMsgCatalog::BuildMessage("HostErrors", "ZORMbiERR_0107", &name, 1);
    return S_OK;
  }

 private:
  // Whether this feature is one that every part has: the part itself, or its main body.
  bool IsInEveryPart() {
    const ZORISpecObject_var feature(this);
    ZORISpecObject_var father, mainBody;
    if (feature) feature->GetFather(father.Receive());
    if (const ZORIPrtPart_var part(father); part) part->GetPartBody(mainBody.Receive());
    return ZORIPrtPart_var(feature) || (mainBody && mainBody == feature);
  }
  static HRESULT Allow(int& answer, ZORUnicodeString& message) {
    answer = 1;
    message = "";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICCPable, ZORCCPableExt)

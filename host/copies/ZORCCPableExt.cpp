// Host default of ZORICCPable: allows everything.
#include "ZORExtension.h"
#include "ZORICCPable.h"

class ZORCCPableExt : public ZORExtension<ZORCCPableExt, ZORICCPable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var&, int& answer, ZORUnicodeString& message) override {
    return Allow(answer, message);
  }
  HRESULT CanBeDeleted(const ZORListValZORBaseUnknown_var&, int& answer, ZORUnicodeString& message) override {
    return Allow(answer, message);
  }

 private:
  static HRESULT Allow(int& answer, ZORUnicodeString& message) {
    answer = 1;
    message = "";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICCPable, ZORCCPableExt)

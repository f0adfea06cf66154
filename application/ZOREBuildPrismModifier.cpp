#include "PrismShape.h"
#include "ZORBody.h"
#include "ZOREBuildModifierAdpt.h"
#include "ZORExtension.h"

// Builds a prism that stands in the place of what it modifies, whatever that is.
class ZOREBuildPrismModifier : public ZORExtension<ZOREBuildPrismModifier, ZOREBuildModifierAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"PrismModifier"}};

  // While the modifier is at work, its shape is made from its own attributes alone.
  using ZOREBuildModifierAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override {
    return IsAtWork() ? S_OK : ZOREBuildModifierAdpt::GetFRTCContextForReport(frtc, type, inputs, keys);
  }

 protected:
  HRESULT ModifyBody(const ZORUnicodeString& operand, ZORBaseUnknown* frtc, ZORTopData* data,
                     ZORMfStoreProcReportType&, ZORBody_var& body) override {
    return operand == ReadOperand(this) ? BuildPrism(this, frtc, data, body) : S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildPrismModifier)

#include "BodyOf.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZOREBuildPrism.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmLocalModifier.h"
#include "ZORISpecObject.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMfKeyNone.h"

namespace {

bool IsAtWork(ZORBaseUnknown* specification) {
  ZORBoolean active = TRUE;
  ZORBoolean ghost = FALSE;
  TrevalonActivityServices::IsActive(specification, active, ZORMbiActivity_Geometric);
  TrevalonBasicServices::IsGhost(specification, ghost);
  return active && !ghost;
}

ZORUnicodeString OperandOf(ZORBaseUnknown* result) {
  ZORUnicodeString operand;
  TrevalonServices::GetOperandName(result, operand);
  return operand;
}

// Those of other bodies stay as they are.
ZORListValZORBaseUnknown_var ModifiedBy(ZORBaseUnknown* specification) {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  const ZORIFmLocalModifier_var modifier(specification);
  if (modifier) modifier->GetModifiedFeatures(listed.Receive());
  ZORListValZORBaseUnknown_var modified;
  for (const ZORBaseUnknown_var& each : listed) {
    if (BodyOf(each) == BodyOf(specification)) modified.Append(each);
  }
  return modified;
}

}  // namespace

// Builds a prism that takes the place of other specifications. They contribute nothing themselves as long as
// it modifies them, so while it is inactive or a ghost it gives their shapes instead of its own, each for its
// operand.
class ZOREBuildPrismModifier : public ZORExtension<ZOREBuildPrismModifier, ZOREBuildPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"PrismModifier"}};

  unsigned int BuildBehavior() override {
    return ZOREBuildPrism::BuildBehavior() | ZORMbiBuildBehavior_DelegateInactiveBuild;
  }

  using ZOREBuildPrism::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override {
    if (IsAtWork(this)) return S_OK;
    const ZORUnicodeString operand = OperandOf(frtc);
    for (const ZORBaseUnknown_var& modified : ModifiedBy(this)) {
      if (!IsAtWork(modified) && !ModifiedBy(modified).Size()) continue;
      ZORListValZORISpecObject_var results;
      ZORListValZORUnicodeString operands;
      if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(
              modified, results, &operands, nullptr, nullptr, ZORFmManageContribution_Basic))) {
        return E_FAIL;
      }
      for (int i = 1; i <= results.Size(); ++i) {
        if (operands[i] != operand) continue;
        inputs.Append(results[i]);
        keys.Append(MfKeyNone);
      }
    }
    return S_OK;
  }

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    if (IsAtWork(this) && OperandOf(frtc) == ReadOperand(this))
      return ZOREBuildPrism::CreateFRTCBody(frtc, type, data, inputs, bodies, store, body);
    HRESULT code = S_FALSE;  // nothing to give
    for (const ZORBaseUnknown_var& each : bodies) {
      code = TrevalonBuildServices::CreateBooleanOperation(frtc, data, body, ZORBody_var(each),
                                                           ZORMbiBooleanOperationType_Add,
                                                           GetTopoOperatorMode(), store, body);
      if (Failed(code)) return code;
    }
    return code;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildPrismModifier)

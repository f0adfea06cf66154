#include "ZOREBuildModifierAdpt.h"

#include "BodyOf.h"
#include "IsAtWork.h"
#include "OwnedList.h"
#include "TrevalonBuildServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmLocalModifier.h"
#include "ZORISpecObject.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMfKeyNone.h"

namespace {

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

bool ZOREBuildModifierAdpt::IsAtWork() { return ::IsAtWork(this); }

unsigned int ZOREBuildModifierAdpt::BuildBehavior() {
  return ZOREBuildFuncSpecAdpt::BuildBehavior() | ZORMbiBuildBehavior_DelegateInactiveBuild;
}

HRESULT ZOREBuildModifierAdpt::GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                                       ZORListValZORBaseUnknown_var& inputs,
                                                       ZORListValZORUnicodeString& keys) {
  const ZORUnicodeString operand = OperandOf(frtc);
  for (const ZORBaseUnknown_var& modified : ModifiedBy(this)) {
    if (!::IsAtWork(modified) && !ModifiedBy(modified).Size()) continue;
    ZORListValZORISpecObject_var results;
    ZORListValZORUnicodeString operands;
    if (Failed(TrevalonFRTCServices::CheckTellsResults(modified)) ||
        Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(
            modified, results, &operands, nullptr, nullptr, ZORFmManageContribution_Basic)))
      return E_FAIL;
    for (int i = 1; i <= results.Size(); ++i) {
      if (operands[i] != operand) continue;
      inputs.Append(results[i]);
      keys.Append(MfKeyNone);
    }
  }
  return S_OK;
}

HRESULT ZOREBuildModifierAdpt::CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                                              const ZORListValZORBaseUnknown_var&,
                                              const ZORListValZORBaseUnknown_var& bodies,
                                              ZORMfStoreProcReportType& store, ZORBody_var& body) {
  for (const ZORBaseUnknown_var& each : bodies) {
    const HRESULT added = TrevalonBuildServices::CreateBooleanOperation(frtc, data, body, ZORBody_var(each),
                                                                        ZORMbiBooleanOperationType_Add,
                                                                        GetTopoOperatorMode(), store, body);
    if (Failed(added)) return added;
  }
  const HRESULT modified = IsAtWork() ? ModifyBody(OperandOf(frtc), frtc, data, store, body) : S_OK;
  return Failed(modified) || body ? modified : S_FALSE;
}

#include "ZOREBuildModifierAdpt.h"

#include "BodyOf.h"
#include "IsAtWork.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "TrevalonBuildServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORISpecObject.h"
#include "ZORIUdfFeature.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMfKeyNone.h"

namespace {

// The operand of a result; empty while the description of its specification can't tell.
ZORUnicodeString OperandOf(ZORBaseUnknown* result) {
  ZORUnicodeString operand;
  TrevalonServices::GetOperandName(result, operand);
  return operand;
}

// Lists what the specification modifies in its own body. What it modifies in others stays as it is.
ZORListValZORBaseUnknown_var ModifiedBy(ZORBaseUnknown* specification) {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  ReadModified(specification, listed);
  ZORListValZORBaseUnknown_var modified;
  for (const ZORBaseUnknown_var& each : listed) {
    if (BodyOf(each) == BodyOf(specification)) modified.Append(each);
  }
  return modified;
}

bool IsModified(ZORBaseUnknown* specification) {
  ZORBoolean isModified = FALSE;
  const ZORIFmLocalModifierMngt_var management(specification);
  if (management) management->IsLocallyModified(isModified);
  return isModified;
}

// Appends the specification if it gives shapes: while it is at work, or when it modifies others. While an
// instance of a template is off, it gives none itself. In its place, the modifiers inside are appended, which
// still give the shapes of what they modify.
void AppendGivers(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var& givers) {
  if (IsAtWork(specification) || ModifiedBy(specification).Size()) {
    givers.Append(specification);
  } else if (ZORIUdfFeature_var(specification)) {
    OwnedList<ZORListValZORBaseUnknown_var> inside;
    ListSpecificationsInInstance(specification, inside);
    for (const ZORBaseUnknown_var& each : inside) {
      if (!IsModified(each)) AppendGivers(each, givers);
    }
  }
}

}  // namespace

bool ZOREBuildModifierAdpt::IsAtWork() { return ::IsAtWork(this); }

unsigned int ZOREBuildModifierAdpt::BuildBehavior() {
  // A modifier that is off must be built, too, as it gives the shapes of what it modifies.
  return ZOREBuildFuncSpecAdpt::BuildBehavior() | ZORMbiBuildBehavior_DelegateInactiveBuild;
}

HRESULT ZOREBuildModifierAdpt::GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                                       ZORListValZORBaseUnknown_var& inputs,
                                                       ZORListValZORUnicodeString& keys) {
  const ZORUnicodeString operand = OperandOf(frtc);
  if (operand.IsEmpty()) return E_FAIL;
  ZORListValZORBaseUnknown_var givers;
  for (const ZORBaseUnknown_var& modified : ModifiedBy(this)) AppendGivers(modified, givers);
  for (const ZORBaseUnknown_var& giver : givers) {
    ZORListValZORISpecObject_var results;
    ZORListValZORUnicodeString operands;
    if (Failed(TrevalonFRTCServices::CheckTellsResults(giver)) ||
        Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(
            giver, results, &operands, nullptr, nullptr, ZORFmManageContribution_Basic)))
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
  const ZORUnicodeString operand = OperandOf(frtc);
  if (operand.IsEmpty()) return E_FAIL;
  for (const ZORBaseUnknown_var& each : bodies) {
    const HRESULT added = TrevalonBuildServices::CreateBooleanOperation(frtc, data, body, ZORBody_var(each),
                                                                        ZORMbiBooleanOperationType_Add,
                                                                        GetTopoOperatorMode(), store, body);
    if (Failed(added)) return added;
  }
  const HRESULT modified = IsAtWork() ? ModifyBody(operand, frtc, data, store, body) : S_OK;
  // S_FALSE: there is no shape for this operand.
  return Failed(modified) || body ? modified : S_FALSE;
}

#include "ZOREElementaryFunctionalSpecificationAdpt.h"

#include <memory>

#include "Answers.h"
#include "ArgumentError.h"
#include "TrevalonBRepServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIContribution.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ZORIFunctionalDressupSpecification;

using EFS = TrevalonEFSInternalServices;
using Adapter = ZOREElementaryFunctionalSpecificationAdpt;

// --- Operand and result ---

HRESULT Adapter::GetBucketName(ZORUnicodeString& name) const {
  return EFS::GetElementaryFuncSpecOperandName(GetImpl(), name);
}
HRESULT Adapter::SetBucketName(const ZORUnicodeString& name) {
  return EFS::SetElementaryFuncSpecOperandName(this, name);
}
HRESULT Adapter::GetFRTC(ZORISpecObject** frtc) const {
  return EFS::GetElementaryFuncSpecFRTC(GetImpl(), frtc);
}
HRESULT Adapter::GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const {
  if (!specification) return ArgumentError();
  return TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(GetImpl(), specification);
}

HRESULT Adapter::GetContribution(ZORIContribution** contribution) const {
  if (!contribution) return ArgumentError();
  *contribution = nullptr;
  ZORUnicodeString operand;
  ZORISpecObject_var found;
  if (Failed(GetBucketName(operand)) ||
      Failed(TrevalonContributionServices::GetContribution(GetImpl(), operand, &found.Receive()))) {
    return E_FAIL;
  }
  ZORIContribution_var answer(found);
  return answer ? HandOut(answer, contribution) : E_FAIL;
}

// --- Input context ---

HRESULT Adapter::GetInputContextAttrKey(ZORISpecAttrKey** key) const {
  return EFS::GetElementaryFuncSpecInputContextAttrKey(GetImpl(), key);
}

HRESULT Adapter::GetInputContext(ZORISpecObject** context) const {
  if (!context) return ArgumentError();
  *context = nullptr;
  const ZORISpecAttrAccess_var access(GetImpl());
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetInputContextAttrKey(&key.Receive())) || !key) return E_FAIL;
  access->GetSpecObject(key, 0, *context);
  return *context ? S_OK : E_FAIL;
}

HRESULT Adapter::SetInputContext(ZORISpecObject* context, ZORISpecAttrKey* key) {
  return EFS::SetElementaryFuncSpecInputContextAttribute(this, context, key);
}

HRESULT Adapter::UnsetInputContextAttribute() {
  const ZORISpecAttrAccess_var access(this);
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetInputContextAttrKey(&key.Receive())) || !key) return E_FAIL;
  return access->UnsetValue(key);
}

HRESULT Adapter::SwapBRepSupportOnElementaryFuncSpecInputContext(ZORIMfBRep* brep) {
  if (!brep) return ArgumentError();
  ZORISpecAttrKey_var key;
  if (Failed(GetInputContextAttrKey(&key.Receive())) || !key) return E_FAIL;
  return TrevalonBRepServices::SetBRepSupport(brep, this, key);
}

// --- Input handle, BReps, father context ---

HRESULT Adapter::LinkToInputHandle(ZORIFmInputHandle* handle) {
  return EFS::LinkEFSToInputHandle(this, handle);
}
HRESULT Adapter::UnlinkToInputHandle(ZORIFmInputHandle* handle) {
  return EFS::UnlinkEFSToInputHandle(this, handle);
}
HRESULT Adapter::GetInputHandle(ZORIFmInputHandle** handle) const {
  return EFS::GetEFSInputHandle(GetImpl(), handle);
}

HRESULT Adapter::LinkInputBrep(ZORIMfBRep* brep) { return EFS::LinkEFSInputBrep(this, brep); }
HRESULT Adapter::UnlinkInputBrep(ZORIMfBRep* brep) {
  return brep ? EFS::UnlinkEFSInputBrep(this, brep) : ArgumentError();
}
HRESULT Adapter::UnlinkAllInputBreps() { return EFS::UnlinkEFSInputBrep(this, nullptr); }
HRESULT Adapter::GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const {
  return EFS::GetEFSListOfInputBreps(GetImpl(), breps);
}
HRESULT Adapter::SetListOfBRepsToOperate(ZORListValZORBaseUnknown_var* breps) {
  return EFS::SetEFSListOfBRepsToOperate(this, breps);
}
HRESULT Adapter::GetListOfBRepsToOperate(ZORListValZORBaseUnknown_var*& breps) const {
  return EFS::GetEFSListOfBRepsToOperate(GetImpl(), breps);
}

HRESULT Adapter::SetFunctionalFatherContext(ZORISpecObject* context) {
  return EFS::SetEFSFunctionalFatherContext(this, context);
}
HRESULT Adapter::GetFunctionalFatherContext(ZORISpecObject** context) const {
  return EFS::GetEFSFunctionalFatherContext(GetImpl(), context);
}

// --- What may be done with it ---

HRESULT Adapter::IsAMultiOperandsEFS(ZORBoolean& answer) const {
  ZORBoolean isEFS = FALSE;
  return EFS::IsAElementaryFuncSpec(GetImpl(), isEFS, answer);
}

HRESULT Adapter::IsModifiable(ZORIFmLocalModifier*, ZORBoolean& answer) const {
  answer = FALSE;
  return S_OK;
}

// A dressup may follow when the results that its BReps stand on are among what moves.
HRESULT Adapter::ChangeFuncBodyAuthorized(ZORBaseUnknown*, ZORBaseUnknown*,
                                          const ZORFMChangePositionInfos& infos,
                                          ZORBoolean& authorized) const {
  authorized = FALSE;
  ZORIFunctionalSpecification_var specification;
  if (Failed(GetFunctionalSpecification(&specification.Receive())) || !specification) return E_FAIL;
  ZORListValZORBaseUnknown_var* listed = nullptr;
  const bool isDressup = Answers(specification, ZORInterfaceId<ZORIFunctionalDressupSpecification>);
  if (isDressup && Failed(GetListOfInputBrep(listed))) return E_FAIL;
  const std::unique_ptr<ZORListValZORBaseUnknown_var> breps(listed);
  if (!breps) {
    authorized = TRUE;
    return S_OK;
  }

  ZORListValZORBaseUnknown_var moving;
  for (const ZORBaseUnknown_WR& element : infos.SelectedSpecs) moving.Append(element);
  ZORRawCollint brepPositions, specificationPositions;
  ZORListValZORUnicodeString operands;
  ZORListValZORBaseUnknown_var frtcs;
  if (Failed(TrevalonBRepServices::RetrieveListOfFRTCSupportInLabel(
          *breps, moving, brepPositions, specificationPositions, operands, frtcs))) {
    return S_OK;
  }
  const int size = frtcs.Size();
  if (brepPositions.Size() != size || specificationPositions.Size() != size || operands.Size() != size) {
    return E_FAIL;
  }
  authorized = TRUE;
  return S_OK;
}

// Results to connect of imports: whether they agree with their source, and whether they may stay empty.
#include "ArgumentError.h"
#include "OwnerOfResult.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"

namespace {

// For imports that have combining-shape elements of their own. Such an import takes its result to connect
// from the result of its element for the operand: these two results are compared.
HRESULT AgreesWithInternalCFE(ZORBaseUnknown* import, ZORBaseUnknown* frtc, const ZORUnicodeString& operand,
                              ZORBoolean& inStep) {
  ZORISpecObject_var cfe;
  if (operand.IsEmpty() || Failed(TrevalonCFEServices::GetCFEByName(import, operand, &cfe.Receive())) ||
      !cfe) {
    return E_FAIL;
  }
  const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(cfe, TRUE);
  // As long as the element has no result, the answer stays no.
  return result ? TrevalonImportServices::IsSynchronizedFRTCResultInfos(import, frtc, result, cfe, operand,
                                                                        inStep)
                : S_OK;
}

// A dress-up that came with an import builds its result itself. This result agrees with the source when the
// dress-up has followed the last change of its source, and is up to date.
bool IsBuiltLikeSource(ZORBaseUnknown* dressup, const ZORIFunctionalResultToConnect_var& source) {
  const ZORBaseUnknown_var original = source ? OwnerOfResult(*source) : nullptr;
  return original && Says(&TrevalonImportEFSServices::IsSynchronizedEFS, dressup, original) &&
         Says(&TrevalonBasicServices::IsUpToDate, dressup);
}

// Compares the import's result with that of its source. S_FALSE when the source can't be reached.
HRESULT AgreesWithSource(ZORBaseUnknown* import, ZORBaseUnknown* efs, ZORBaseUnknown* frtc,
                         const ZORUnicodeString& operand, ZORBoolean& inStep, ZORBoolean& unreachable) {
  ZORBaseUnknown_var source;
  const HRESULT found =
      TrevalonImportServices::RetrieveSourceElem(import, nullptr, frtc, &source.Receive(), unreachable);
  if (Failed(found)) return E_FAIL;
  if (unreachable) return S_FALSE;
  if (efs && Says(&TrevalonImportDressupServices::IsAImportDressupEFS, efs, nullptr, nullptr, nullptr)) {
    inStep = IsBuiltLikeSource(efs, source);
    return S_OK;
  }

  ZORBoolean hasResult = FALSE;
  if (source && Failed(TrevalonGNServices::HasAScope(source, hasResult))) return E_FAIL;
  // The stamp tells whether the source was updated since the import copied its shape.
  ZORBoolean sameStamp = TRUE;
  if (hasResult && Failed(TrevalonMMLServices::IsSynchronizedImportUpdateStamp(frtc, source, sameStamp))) {
    return E_FAIL;
  }
  ZORBoolean sameInfos = FALSE;
  TrevalonImportServices::IsSynchronizedFRTCResultInfos(import, frtc, source, nullptr, operand, sameInfos);
  inStep = sameStamp && sameInfos ? TRUE : FALSE;
  return S_OK;
}

}  // namespace

HRESULT TrevalonFRTCServices::IsSynchronizedFRTCResult(ZORBaseUnknown* frtc, ZORBoolean& inStep,
                                                       ZORBoolean& unreachable) {
  inStep = unreachable = FALSE;
  if (!frtc) return ArgumentError();
  const ZORIFunctionalResultToConnect_var result(frtc);
  ZORUnicodeString operand;
  ZORIFunctionalSpecification_var specification;
  ZORIElementaryFunctionalSpecification_var efs;
  if (!result || Failed(result->GetBucketName(operand)) ||
      Failed(result->GetFunctionalSpecification(&specification.Receive(), &efs.Receive()))) {
    return E_FAIL;
  }
  const ZORIFmImportMngt_var import(specification);
  if (!import) {
    inStep = TRUE;
    return S_FALSE;
  }
  return import->WithInternalCFE() && !efs
             ? AgreesWithInternalCFE(specification, frtc, operand, inStep)
             : AgreesWithSource(specification, efs, frtc, operand, inStep, unreachable);
}

HRESULT TrevalonFRTCServices::IsAuthorizedEmptyFRTC(ZORBaseUnknown* specification, ZORBaseUnknown* import,
                                                    const ZORUnicodeString& operand, ZORBaseUnknown* owner,
                                                    const ZORISpecAttrKey* key, ZORBoolean& authorized) {
  authorized = FALSE;
  if (!specification || !import || !owner || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(owner);
  ZORISpecObject_var frtc;
  if (access) access->GetSpecObject(key, 0, frtc.Receive());
  ZORBoolean hasResult = FALSE;
  // The question makes sense only for a result without shape.
  if (!frtc || Failed(TrevalonGNServices::HasAScope(frtc, hasResult)) || hasResult) return E_FAIL;

  const ZORIFmImportMngt_var management(import);
  ZORBoolean mayStayEmpty = TRUE;
  const HRESULT asked =
      management ? management->IsAuthorizedEmptyFRTC(specification, operand, frtc, mayStayEmpty) : E_FAIL;
  if (Failed(asked)) return E_FAIL;
  authorized = mayStayEmpty;
  return asked;
}

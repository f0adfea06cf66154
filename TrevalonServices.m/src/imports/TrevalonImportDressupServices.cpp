/*
 * Tells whether a single-operand specification belongs to an owner that answers to
 * ZORIFmImportMngt, and hands out the related features the caller asked for. An element of another
 * kind is an ordinary "no": S_OK, with the answer FALSE and the passed outputs null.
 */
#include "TrevalonImportDressupServices.h"

#include "Answers.h"
#include "ArgumentError.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

class ZORIFmImportMngt;

HRESULT TrevalonImportDressupServices::IsAImportDressupEFS(ZORBaseUnknown* element, ZORBoolean& answer,
                                                           ZORBaseUnknown** import, ZORISpecObject** frtc,
                                                           ZORISpecObject** contribution) {
  answer = FALSE;
  if (import) *import = nullptr;
  if (frtc) *frtc = nullptr;
  if (contribution) *contribution = nullptr;
  if (!element) return ArgumentError();
  const ZORIElementaryFunctionalSpecification_var efs(element);
  if (!efs) return S_OK;
  ZORBoolean hasSeveralOperands = FALSE;
  if (Failed(efs->IsAMultiOperandsEFS(hasSeveralOperands))) return E_FAIL;
  if (hasSeveralOperands) return S_OK;

  ZORIFunctionalSpecification_var owner;
  if (Failed(efs->GetFunctionalSpecification(&owner.Receive())) || !owner) return E_FAIL;
  if (!Answers(owner, ZORInterfaceId<ZORIFmImportMngt>)) return S_OK;
  // The answer is settled before the outputs are fetched, so E_FAIL can come with TRUE and with
  // some outputs filled.
  answer = TRUE;
  bool all = true;
  if (import) {
    ZORBaseUnknown_var found(owner);
    all = HandOut(found, import) == S_OK;
  }
  // `all` stands last so that the FRTC is still fetched when the import couldn't be handed out.
  if (frtc) all = Succeeded(efs->GetFRTC(frtc)) && *frtc && all;
  if (contribution) {
    ZORIContribution_var found;
    efs->GetContribution(&found.Receive());
    ZORISpecObject_var feature(found);
    all = HandOut(feature, contribution) == S_OK && all;
  }
  return all ? S_OK : E_FAIL;
}

// Tells whether an import copies the dress-ups of its source, and which of its elements are such copies.
#include "TrevalonImportDressupServices.h"

#include "Answers.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "InternalStatusBits.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFlags.h"
#include "TrevalonInternalStatusServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

namespace {

using Switches = TrevalonDynamicFlagsServices;

ZORBoolean StoreWithDressup(ZORBaseUnknown* import, ZORBoolean with) {
  TrevalonInternalStatusServices::ForceInternalStatusBit(import, status_bit::WithDressup, with);
  return with;
}

ZORBoolean IsWithDressup(ZORBaseUnknown* import) {
  return Says(&TrevalonInternalStatusServices::ReadInternalStatusBit, import, status_bit::WithDressup);
}

// Whether dress-ups are imported. Yes when the application doesn't implement ForceImportWithDressup, no when
// that fails. When it succeeds, its value isn't read: dress-ups are then imported only if the source's
// combining shape has the type ThinPrtCFS, and not while a flag forbids it.
ZORBoolean AskWhetherWithDressup(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration) {
  const ZORIFmImportMngt_var application(import);
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (!application || Failed(application->GetImportType(type))) return FALSE;
  ZORBoolean unread = FALSE;
  const HRESULT told = application->ForceImportWithDressup(configuration, type, unread);
  if (told == E_NOTIMPL) return TRUE;
  if (Failed(told) || TrevalonFlags::FM_IMPORT_WITHOUT_DRESSUP()) return FALSE;
  ZORUnicodeString shape;
  TrevalonCFSServices::GetCFSType(import, shape);
  return shape == "ThinPrtCFS" ? TRUE : FALSE;
}

}  // namespace

ZORBoolean TrevalonImportDressupServices::WithDressupImport(const ZORFmIsSelectionImportContext& selection,
                                                            ZORBaseUnknown* import,
                                                            ZORSoftwareConfiguration* configuration) {
  if (HasFlags(selection.importBehavior, ZORFmImportBehavior_Without_Dressup) ||
      Switches::ImportWithoutDressupForDebug()) {
    return FALSE;
  }
  return import ? StoreWithDressup(import, AskWhetherWithDressup(import, configuration)) : TRUE;
}

ZORBoolean TrevalonImportDressupServices::WithDressupImport(const ZORFmIsSelectionImportContext& selection,
                                                            ZORFmIsImportData& data, ZORBaseUnknown* import,
                                                            ZORSoftwareConfiguration* configuration) {
  const ZORBaseUnknown_var& model = data.sourceElement;
  if (!ZORIFmImportMngt_var(model)) return WithDressupImport(selection, import, configuration);
  // An import whose source is an import copies dress-ups only if its source does.
  ZORBoolean with = IsWithDressup(model);
  if (import && data.withDressupImport != with)
    with = StoreWithDressup(import, with && !Switches::ImportWithoutDressupForDebug());
  return data.withDressupImport = with;
}

ZORBoolean TrevalonImportDressupServices::WithDressupImport(ZORBaseUnknown* import,
                                                            ZORSoftwareConfiguration*) {
  return import ? IsWithDressup(import) : !Switches::ImportWithoutDressupForDebug();
}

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
  if (hasSeveralOperands) return S_OK;  // a piece of an import, which is no dress-up

  ZORIFunctionalSpecification_var owner;
  if (Failed(efs->GetFunctionalSpecification(&owner.Receive())) || !owner) return E_FAIL;
  if (!Answers(owner, ZORInterfaceId<ZORIFmImportMngt>)) return S_OK;
  answer = TRUE;
  bool all = true;
  if (import) {
    ZORBaseUnknown_var found(owner);
    all = HandOut(found, import) == S_OK;
  }
  if (frtc) all = Succeeded(efs->GetFRTC(frtc)) && *frtc && all;
  if (contribution) {
    ZORIContribution_var found;
    efs->GetContribution(&found.Receive());
    ZORISpecObject_var feature(found);
    all = HandOut(feature, contribution) == S_OK && all;
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonImportDressupServices::IsOperandAreUsedByImportedDressup(
    ZORBaseUnknown* searched, ZORBaseUnknown* scanned, ZORSoftwareConfiguration* configuration,
    const ZORUnicodeString&, ZORBaseUnknown*, ZORBaseUnknown*, int, const ZORFmIsImportData& data,
    ZORBoolean& used) {
  used = FALSE;
  if (!searched || !configuration) return ArgumentError();
  if (!scanned) scanned = searched;
  // With these lists, `data` belongs to an import that combines the results of its pieces inside itself. The
  // dress-ups aren't searched then: the answer is no.
  const bool isMadeOfPieces =
      data.internalElements || data.internalElementValues || data.internalElementNames;
  if (!IsWithDressup(scanned) || isMadeOfPieces) return S_OK;

  OwnedList<ZORListValZORBaseUnknown_var> elements;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(scanned, elements.Receive());
  for (const ZORIElementaryFunctionalSpecification_var efs : *elements) {
    ZORIContribution_var contribution;
    ZORBoolean hasSeveralOperands = FALSE;
    if (!efs || Failed(efs->GetContribution(&contribution.Receive())) || !contribution ||
        Failed(efs->IsAMultiOperandsEFS(hasSeveralOperands)) || hasSeveralOperands) {
      continue;
    }
    OwnedList<ZORListValZORBaseUnknown_var> edges;
    efs->GetListOfInputBrep(edges.Receive());
    for (const ZORBaseUnknown_var& edge : *edges) {
      ZORListValZORISpecObject_var operands;
      TrevalonBRepServices::GetIntersectionEdgeFirstOperand(edge, operands);
      TrevalonBRepServices::GetIntersectionEdgeSecondOperand(edge, operands);
      if (operands.Locate(ZORISpecObject_var(searched))) used = TRUE;
    }
  }
  return S_OK;
}

// Lists what an import takes from its source, and makes the results to connect for it.
#include "ArgumentError.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ImportSteps.h"
#include "ImportTransformations.h"
#include "MadeFeature.h"
#include "MadeForImport.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmManageContribution.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecObject.h"

namespace {

using Self = TrevalonImportServices;
using SpecObjects = ZORListValZORISpecObject_var;
using Names = ZORListValZORUnicodeString;

// What is taken: results to connect, or elements of a combining shape. The three lists run parallel.
struct TakenLists {
  SpecObjects& elements;
  Names& operands;
  ZORRawCollint& withGeometry;
};

bool IsAmongChosen(const std::optional<Names>& chosen, const ZORUnicodeString& operand) {
  return !chosen || chosen->Locate(operand);
}

// ---- Results to connect of a specification

// Whether the import needs the shape of its source. It doesn't while the source is off. A piece doesn't
// either when a modifier of its source was imported, too.
bool TakesShape(ZORBaseUnknown* import, const ZORFmIsSourceStatus& status) {
  return status.activated && !(status.modified && ZORIElementaryFunctionalSpecification_var(import));
}

// Lists the results of a specification. Operands without result may be listed, too, with null. A null owner
// means that the specification can't tell the result for now.
HRESULT ReadResults(ZORBaseUnknown* source, ZORICFS* cfs, SpecObjects& frtcs, Names& operands,
                    ZORListValZORBaseUnknown_var& owners) {
  const ZORIFunctionalSpecificationDescription_var description(source);
  if (!description) return ZORIFunctionalSpecification_var(source) ? S_OK : E_FAIL;
  ZORBoolean locked = FALSE;
  if (Failed(description->ChangeBehaviorLocked(locked)) || !cfs) return E_FAIL;
  ZORListValZORISpecAttrKey_var keys;
  const HRESULT read =
      locked ? description->GetAllFunctionalResultToConnects(frtcs, operands, keys, owners,
                                                             ZORFmManageContribution_Basic)
             : description->GetAllFunctionalResultToConnectsToImport(cfs, frtcs, operands, keys, owners);
  return Failed(read) || frtcs.Size() != operands.Size() ? E_FAIL : S_OK;
}

// Lists the results to connect that the import takes from a specification.
HRESULT TakeResults(ZORBaseUnknown* import, ZORICFS* cfs, const ZORFmIsImportData& data,
                    const TakenLists& taken) {
  SpecObjects frtcs;
  Names operands;
  ZORListValZORBaseUnknown_var owners;
  if (Failed(InHostFrame([&] { return ReadResults(data.sourceElement, cfs, frtcs, operands, owners); })))
    return E_FAIL;
  for (int i = 1; i <= frtcs.Size(); ++i) {
    if (!IsAmongChosen(data.partialImportOperands, operands[i])) continue;
    // Fails when the import needs a result that the source can't tell for now.
    if (!frtcs[i] && !owners[i] && TakesShape(import, data.sourceStatus)) return E_FAIL;
    taken.elements.Append(frtcs[i]);
    taken.operands.Append(operands[i]);
    taken.withGeometry.Append(1);
  }
  return S_OK;
}

// ---- Elements of the source's combining shape

HRESULT ListOperands(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORICFS* cfs, Names& operands,
                     ZORRawCollint& withGeometry) {
  // A source that is an import itself tells what can be taken from the combining shape.
  if (const ZORIFmImportMngt_var management = source) {
    return Failed(management->ListOperandsToImport(cfs, operands, withGeometry)) ? E_FAIL : S_OK;
  }
  ZORUnicodeString type, informationKey;
  int version = -1;
  Names all;
  if (Failed(TrevalonCFSServices::GetCFSOperandsNameForImport(cfs, all, operands, type, version,
                                                              informationKey))) {
    return E_FAIL;
  }
  return Self::GetListGeometryToImportFlag(import, all, operands, withGeometry);
}

// Lists what the import takes from the source's combining shape. Where an element doesn't exist yet, the
// combining shape itself stands in the list.
HRESULT TakeShapeElements(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORICFS* cfs,
                          const std::optional<Names>& chosen, const TakenLists& taken) {
  Names operands;
  ZORRawCollint withGeometry;
  if (Failed(ListOperands(import, source, cfs, operands, withGeometry)) ||
      operands.Size() != withGeometry.Size()) {
    return E_FAIL;
  }
  for (int i = 1; i <= operands.Size(); ++i) {
    if (!IsAmongChosen(chosen, operands[i])) continue;
    ZORISpecObject_var element;
    TrevalonCFEServices::GetCFEByName(cfs, operands[i], &element.Receive());
    taken.elements.Append(element ? element : ZORISpecObject_var(cfs));
    taken.operands.Append(operands[i]);
    taken.withGeometry.Append(withGeometry[i]);
  }
  return S_OK;
}

// Notes in `data` which elements of the source's combining shape are imported: the import gets elements
// inside for them.
HRESULT NoteInnerElements(ZORBaseUnknown* import, ZORICFS* cfs, ZORFmIsImportData& data) {
  SpecObjects elements;
  Names operands;
  ZORRawCollint withGeometry;
  const HRESULT listed = TakeShapeElements(import, data.sourceElement, cfs, data.partialImportOperands,
                                           {elements, operands, withGeometry});
  if (Failed(listed)) return listed;
  if (!data.internalElements) data.internalElements.emplace();
  if (!data.internalElementValues) data.internalElementValues.emplace();
  if (!data.internalElementNames) data.internalElementNames.emplace();
  for (int i = 1; i <= elements.Size(); ++i) {
    data.internalElements->Append(ZORBaseUnknown_WR(elements[i]));
    data.internalElementValues->Append(withGeometry[i]);
    data.internalElementNames->Append(operands[i]);
  }
  return listed;
}

// Lists what a body gives. S_FALSE when the import is made of pieces, which take the results themselves.
HRESULT TakeFromBody(ZORBaseUnknown* import, ZORICFS* cfs, ZORFmIsImportData& data, const TakenLists& taken) {
  const auto takeShape = [&] {
    return TakeShapeElements(import, data.sourceElement, cfs, data.partialImportOperands, taken);
  };
  if (HasFlags(data.importBehavior, ZORFmImportBehavior_ImportCFEOfCFS)) {
    return data.withElementaryImport ? E_FAIL : takeShape();
  }
  if (!data.withElementaryImport) data.withElementaryImport = Self::WithElementaryImport(import);
  if (!data.withElementaryImport) return takeShape();
  if (!Self::WithInternalCFE(import)) return E_FAIL;  // nothing would combine the pieces
  data.withInternalCFE = TRUE;
  const HRESULT noted = NoteInnerElements(import, cfs, data);
  return Failed(noted) ? noted : S_FALSE;
}

// Whether the import has the expected type. An unknown type becomes the expected one.
bool ConfirmType(ZORFmImportType& type, ZORFmImportType expected) {
  if (type == ZORFmImportType_Unknown) type = expected;
  return type == expected;
}

}  // namespace

// ---- What is to be taken

HRESULT TrevalonImportServices::GetElemToImport(ZORBaseUnknown* import,
                                                ZORSoftwareConfiguration* configuration,
                                                ZORFmIsImportData& data, SpecObjects& elements,
                                                Names& operands, ZORRawCollint& withGeometry) {
  if (!import) return ArgumentError();
  const ZORBaseUnknown_var& source = data.sourceElement;
  ZORICFS_var cfs = data.sourceCFS;
  if (!cfs && source) {
    ZORUnicodeString type;
    TrevalonCFSServices::GetCFSType(source, type);
    TrevalonCFSServices::GetCFS(source, &cfs.Receive(), type);
  }
  short level = 0;
  if (!cfs || !source || Failed(GetSoftVersion(import, configuration, level))) return E_FAIL;
  const TakenLists taken = {elements, operands, withGeometry};
  // Older imports only take elements of a combining shape.
  if (level < 3) return TakeShapeElements(import, source, cfs, data.partialImportOperands, taken);

  ZORFmImportType& type = data.importType;
  if (ZORIFunctionalBody_var(source)) {
    return ConfirmType(type, ZORFmImportType_FunctionalBody) ? TakeFromBody(import, cfs, data, taken)
                                                             : E_FAIL;
  }
  if (ZORIFunctionalSpecification_var(source)) {
    // An import that is made of pieces gets elements inside later. Their operands are noted here in `data`.
    if (data.withInternalCFE && Failed(NoteInnerElements(import, cfs, data))) return E_FAIL;
    return ConfirmType(type, ZORFmImportType_FunctionalSpecification) ? TakeResults(import, cfs, data, taken)
                                                                      : E_FAIL;
  }
  // An import of a set takes no results itself: its pieces do.
  if (ZORIFunctionalSet_var(source)) {
    if (type != ZORFmImportType_FunctionalSet)
      return ConfirmType(type, ZORFmImportType_FunctionalSet) ? S_OK : E_FAIL;
    if (!WithInternalCFE(import)) return E_UNEXPECTED;
    const HRESULT noted = NoteInnerElements(import, cfs, data);
    return Failed(noted) ? noted : S_FALSE;
  }
  return ZORIElementaryFunctionalSpecification_var(source) ? TakeResults(import, cfs, data, taken) : E_FAIL;
}

// Fills `withGeometry` for the operands in `toImport`: 1 where the import takes their geometry. An import of
// level 4 or more can also have results without geometry, for operands that are only in `all`. So `toImport`
// becomes `all` there, and the added operands get 0.
HRESULT TrevalonImportServices::GetListGeometryToImportFlag(ZORBaseUnknown* import, const Names& all,
                                                            Names& toImport, ZORRawCollint& withGeometry) {
  short level = 0;
  if (Failed(GetSoftVersion(import, level))) return E_FAIL;
  if (level < 4) {
    for (int i = 1; i <= toImport.Size(); ++i) withGeometry.Append(1);
    return S_OK;
  }
  for (const ZORUnicodeString& operand : all) withGeometry.Append(toImport.Locate(operand) ? 1 : 0);
  toImport = all;
  return S_OK;
}

// ---- The results to connect for what is taken

// Makes the import's results to connect, and copies the shapes that it takes into them.
HRESULT TrevalonImportServices::CreateAllImportFRTC(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORFmIsImportData& data,
                                                    ZORFmIsTransformationsData& transformations) {
  if (!import || !configuration) return ArgumentError();
  SpecObjects sources, frtcs;
  Names operands, made;
  ZORRawCollint withGeometry;
  if (Failed(GetElemToImport(import, configuration, data, sources, operands, withGeometry))) return E_FAIL;
  if (!sources.Size()) return S_FALSE;

  for (int i = 1; i <= sources.Size(); ++i) {
    TakenResult taken{
        import,      owner,           configuration, data, PointerTo(transformations.frtcTransformation),
        operands[i], withGeometry[i], sources[i]};
    if (Failed(ImportSteps::CreateImportFRTC(taken))) {
      DiscardImported(import);
      return E_FAIL;
    }
    frtcs.Append(taken.frtc);
    made.Append(operands[i]);
    // Later steps find in `data` what was made.
    if (!data.createdFRTCs) data.createdFRTCs.emplace();
    if (!data.createdFRTCNames) data.createdFRTCNames.emplace();
    data.createdFRTCs->Append(ZORBaseUnknown_WR(taken.frtc));
    data.createdFRTCNames->Append(operands[i]);
    ReportImportColor(taken.frtc, taken.source ? taken.source : data.sourceElement, data);
  }
  return Failed(InitFRTCAttributesFuncSpecImport(import, configuration, data.sourceElement, data.sourceCFS,
                                                 frtcs, made))
             ? E_FAIL
             : S_OK;
}

HRESULT ImportSteps::CreateImportFRTC(TakenResult& taken) {
  const HRESULT created =
      TrevalonSynchronizableFuncSpecServices::CreateFRTC(taken.import, &taken.frtc.Receive());
  if (Failed(created) || !taken.frtc) return E_FAIL;
  MadeFeature made(taken.frtc);
  const HRESULT code = ManageImportFRTCResult(taken);
  if (Succeeded(code)) made.Keep();
  return code;
}

HRESULT TrevalonImportServices::InitFRTCAttributesFuncSpecImport(ZORBaseUnknown* import,
                                                                 ZORSoftwareConfiguration* configuration,
                                                                 ZORBaseUnknown*, ZORBaseUnknown* sourceCFS,
                                                                 const SpecObjects& frtcs,
                                                                 const Names& operands) {
  if (!import) return ArgumentError();
  short level = 0;
  if (Failed(GetSoftVersion(import, configuration, level))) return E_FAIL;
  if (level >= 3) return TrevalonSynchronizableFuncSpecServices::InitFRTCAttributes(import, frtcs, operands);
  // In an import of the oldest generation, these attributes are inputs: features inside it make the results.
  return TrevalonImportOldServices::InitFRTCAttributesFuncSpecImport1(import, level ? sp_OUT : sp_IN,
                                                                      sourceCFS, frtcs, operands);
}

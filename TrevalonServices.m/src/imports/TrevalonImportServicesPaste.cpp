// An import that is pasted as specification. The copy has the results of the import that was copied, but must
// not share its link: it gets its own one to what that import follows, and its results are made anew from
// there.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "BorrowedImportLevel.h"
#include "FindLink.h"
#include "Flags.h"
#include "ImportTransformations.h"
#include "InternalStatusBits.h"
#include "LinkInput.h"
#include "LinkTrace.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "SourceStamp.h"
#include "TakeResultManagement.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonIHInternalServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportIHServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORFmIsSourceImportInfos.h"
#include "ZORFmManageImportMode.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZOROmxAny.h"
#include "ZORPathElement.h"

namespace {

using Self = TrevalonImportServices;
using Attributes = TrevalonImportAttributesServices;
using Links = TrevalonMMLServices;
using Selection = ZORFmIsSelectionImportContext;

// The functional element that was copied. Null when its document was closed.
HRESULT FindCopied(ZORBaseUnknown* selected, ZORBaseUnknown_var& element) {
  const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(selected));
  if (!path) return E_FAIL;
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (Failed(TrevalonBaseUIServices::GetSourceFunctionalImportInPath(path, &element.Receive(), type)))
    element = nullptr;
  return S_OK;
}

// What the copied import followed, as the clipboard remembers it.
HRESULT FindRemembered(ZORBaseUnknown* pasted, ZORBaseUnknown* copied, ZORBaseUnknown_var& root) {
  ZORBoolean isImport = FALSE, withoutInput = FALSE, isLinked = FALSE;
  if (Failed(Self::IsAnImport(pasted, isImport, withoutInput, isLinked)) || !isImport || isLinked ||
      Failed(TrevalonCCPServices::GetRootFeature(copied, "CCP_IMPORT_Source", &root.Receive()))) {
    return E_FAIL;
  }
  if (!root) {
    return ReturnNewError(
        &TrevalonErrorObjServices::NewError_0109_ImpossibleToCutAndPasteAsSpecImportWithoutLink, "");
  }
  const bool canBeFollowed =
      ZORIFunctionalSpecification_var(root) || ZORIFunctionalBody_var(root) || ZORIFunctionalSet_var(root);
  return canBeFollowed ? S_OK : E_FAIL;
}

HRESULT NoteInnerElements(ZORBaseUnknown* pasted, ZORFmIsImportData& data) {
  if (!data.withInternalCFE) return S_FALSE;
  OwnedList<ZORListValZORBaseUnknown_var> elements;
  if (Failed(TrevalonCFEServices::GetListOfCFE(pasted, elements.Receive())) || !elements.Get())
    return S_FALSE;
  if (!elements.Size()) return E_FAIL;
  data.existingInternalCFEs.emplace();
  for (const ZORBaseUnknown_var& element : elements)
    data.existingInternalCFEs->Append(ZORBaseUnknown_WR(element));
  return S_OK;
}

// The results to connect that were copied along. They are those of the copied import, or something got lost.
HRESULT NoteResults(ZORBaseUnknown* pasted, ZORBaseUnknown* copied, ZORFmIsImportData& data) {
  constexpr unsigned int mode = ZORFmManageContribution_Basic |
                                ZORFmManageContribution_InternalFunctionalElement |
                                ZORFmManageContribution_DressupEFS;
  std::vector<ResultToConnect> results, originals;
  if (Failed(ReadResultsToConnect(pasted, mode, results)) ||
      Failed(ReadResultsToConnect(copied, mode, originals)) || results.size() != originals.size()) {
    return E_FAIL;
  }
  data.existingFRTCs.emplace();
  data.existingFRTCNames.emplace();
  data.existingFRTCKeys.emplace();
  data.existingFRTCOwners.emplace();
  for (const auto& [frtc, operand, key, owner] : results) {
    data.existingFRTCs->Append(ZORBaseUnknown_WR(frtc));
    data.existingFRTCNames->Append(operand);
    data.existingFRTCKeys->Append(key);
    data.existingFRTCOwners->Append(ZORBaseUnknown_WR(owner));
  }
  return S_OK;
}

HRESULT NoteOperands(ZORBaseUnknown* pasted, ZORFmIsImportData& data) {
  ZORBoolean isPartial = FALSE;
  int count = 0;
  OwnedList<ZORListValZORUnicodeString> operands;
  Attributes::IsAPartialImport(pasted, isPartial, count);
  if (Failed(Attributes::GetFRTCBucketNamesToImport(pasted, operands.Receive()))) return E_FAIL;
  if (!isPartial) return S_OK;
  data.partialImportOperands.emplace();
  if (count) *data.partialImportOperands = *operands;
  return S_OK;
}

void NoteSourceStatus(ZORBaseUnknown* pasted, ZORFmIsImportData& data) {
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (Succeeded(Self::GetImportType(pasted, type)) && type == ZORFmImportType_FunctionalSpecification)
    Attributes::GetSourceActivity(pasted, data.sourceStatus.activated);
}

// A copy in the same part is seen through the same instance of it, whichever way the designer got there.
void SeeThroughInstance(ZORBaseUnknown* pasted, ZORBaseUnknown* copied, Selection& selection) {
  const auto selected =
      ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(selection.target));
  const ZORISpecObject_var part = TrevalonDocumentServices::GetPart(pasted);
  ZORISpecObject_var instance;
  ZORBaseUnknown_var chosen;
  if (!selected || !part || part != ZORISpecObject_var(TrevalonDocumentServices::GetPart(copied)) ||
      Failed(Links::GetTargetProductMML(copied, &instance.Receive())) ||
      Succeeded(TrevalonBaseUIServices::GetProductInPath(selected, &chosen.Receive()))) {
    return;
  }
  const auto path = ZORPathElement_var::Adopt(selected->Clone());
  if (Succeeded(Links::AddMMLObjectsToPath(path, instance))) selection.target = path;
}

// Without link it takes what the copied import has, where that stands: each element inside that of the other
// which it was copied from. Copies keep the order.
HRESULT TakeFromCopied(ZORBaseUnknown* pasted, ZORBaseUnknown* copied) {
  using Elements = ZORListValZORBaseUnknown_var;
  const struct {
    HRESULT (*list)(ZORBaseUnknown*, Elements*&);
    HRESULT (*remember)(ZORBaseUnknown*, const ZOROmxAny&);
  } kinds[] = {
      {&TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements,
       &TrevalonImportEFSServices::SetSourceEFSIdentifier},
      {&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs,
       &TrevalonImportEFSServices::SetSourceEFSIdentifier},
      {&TrevalonIHInternalServices::GetListOfInputHandles, &TrevalonImportIHServices::SetSourceIHIdentifier}};
  for (const auto& [list, remember] : kinds) {
    OwnedList<Elements> elements, sources;
    list(pasted, elements.Receive());
    list(copied, sources.Receive());
    if (elements.Size() != sources.Size()) return E_FAIL;
    for (int i = 1; i <= elements.Size(); ++i) {
      ZOROmxAny identifier;
      if (Failed(TrevalonOmxAnyBasicServices::GetIdentifier((*sources)[i], identifier)) ||
          Failed(remember((*elements)[i], identifier))) {
        return E_FAIL;
      }
    }
  }
  return Attributes::SetPositioningMatrix(pasted, nullptr, FALSE);
}

bool CanBeLinkedAgain(int mode) {
  return mode == ZORFmInputLinkMode_LocalInput || mode == ZORFmInputLinkMode_RefRefInput ||
         mode == ZORFmInputLinkMode_RefInstInput || mode == ZORFmInputLinkMode_PositionedRepRep;
}

HRESULT RefuseBody(const ZORIFunctionalBody_var& body, ZORBaseUnknown* source) {
  using Errors = TrevalonErrorObjServices;
  ZORBoolean fits = FALSE;
  TrevalonFunctionalToolInternalServices::IsACompatibleToolType(source, body, fits, FALSE);
  return fits ? ReturnNewError(&Errors::NewError_0013_IncompatibleCFSVersion, source, body, "")
              : ReturnNewError(&Errors::NewError_0027_TheBodyIsNotCompatible, body, "");
}

// From where the pasted import stands now, which may be another part.
HRESULT Link(ZORBaseUnknown* pasted, const ZORFmIsImportData& data, Selection& selection) {
  HRESULT checked = Links::CheckNoMMLCycle(FatherOf(pasted), data.sourceElement);
  if (Failed(checked)) return checked;
  const ZORIFunctionalBody_var body = BodyOf(pasted);
  const unsigned int status =
      Without(Self::GetImportFunctionalBodyStatus(selection), ZORFmFuncBodyStatus_DetectMMLCycle);
  ZORBoolean isValid = FALSE;
  checked = TrevalonFunctionalBodyServices::ValidTargetFuncBody(
      body, data.sourceElement, status, isValid,
      static_cast<ZORFMActionContext>(Self::GetFMActionContext(selection)), nullptr);
  if (Failed(checked)) return checked;
  if (!isValid) return RefuseBody(body, data.sourceElement);
  ZORFmIsMMLContext context;
  if (const HRESULT found = FindLink(selection, context); Failed(found)) return found;
  return TraceLink(pasted, "CreateMML", [&] {
    const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(pasted);
    return Links::CreateMML(pasted, data.sourceElement, container, context);
  });
}

}  // namespace

HRESULT Self::GetSourceImportInfosForCCPAS(ZORBaseUnknown* pasted, ZORBaseUnknown* copied,
                                           Selection& selection, ZORFmIsSourceImportInfos& infos) {
  if (!pasted || !copied) return ArgumentError();
  ZORBaseUnknown_var element, root;
  if (selection.source) {
    if (Failed(FindCopied(selection.source, element))) return E_FAIL;
    const HRESULT remembered = element ? S_OK : FindRemembered(pasted, copied, root);
    if (Failed(remembered)) return remembered;
  } else {
    ZORFmImportType type = ZORFmImportType_Unknown;
    if (Failed(GetImportType(copied, type))) return E_FAIL;
    element = copied;
  }
  if (element) SeeThroughInstance(pasted, element, selection);
  // The copied one tells its link: what that leads to isn't known to a copy in another document.
  const HRESULT found = Links::GetSourceImportInfos(copied, copied, element, root, infos);
  infos.importElement = pasted;
  selection.inputLinkMode = infos.inputLinkMode;
  selection.importType = infos.importType;
  selection.source = infos.sourcePath;
  return found;
}

// Before the import stands in a functional body.
HRESULT Self::ManageImportForCCPAS(ZORBaseUnknown* pasted, ZORSoftwareConfiguration* configuration,
                                   ZORFmIsSourceImportInfos& infos, Selection& selection,
                                   ZORFmIsImportData*& data, ZORFmIsTransformationsData&) {
  if (!pasted || !configuration || !data || !infos.importElement || !infos.copiedElement)
    return ArgumentError();
  if (!pasted->IsEqual(infos.importElement)) return E_FAIL;
  data->sourceElement = infos.sourceElement;
  data->copiedImport = infos.copiedElement;
  data->withInternalCFE = WithInternalCFE(pasted);
  if (Failed(NoteInnerElements(pasted, *data)) || Failed(NoteResults(pasted, infos.copiedElement, *data)) ||
      Failed(NoteOperands(pasted, *data))) {
    return E_FAIL;
  }
  NoteSourceStatus(pasted, *data);
  TakeResultManagement(selection, *data);
  selection.partialImportOperands = data->partialImportOperands;
  if (Says(&TrevalonInternalStatusServices::ReadInternalStatusBit, pasted,
           status_bit::WithSubResultsOfImport))
    selection.importBehavior |= ZORFmImportBehavior_WithFunctionalSubResult;
  selection.keepLink = infos.inputLinkMode != ZORFmInputLinkMode_NoInput;
  if (selection.keepLink && (!CanBeLinkedAgain(infos.inputLinkMode) ||
                             Failed(Links::CreateSelectionImportContext(infos, selection)))) {
    return E_FAIL;
  }
  // In another document only the kind of the link has come along.
  return Links::HasMML(pasted) ? Links::BreakLinkMML(pasted) : Links::RazMMLTypeLink(pasted);
}

// As in the creation of an import, but that its results are there already.
HRESULT Self::FinalMngtImportForCCPAS(ZORBaseUnknown* pasted, ZORSoftwareConfiguration* configuration,
                                      Selection& selection, ZORFmIsImportData* data,
                                      ZORFmIsTransformationsData& transformations) {
  if (!pasted || !configuration || !data || !data->sourceElement) return ArgumentError();
  const HRESULT completed = CompletePasted(pasted, configuration, selection, data, transformations);
  return Failed(ResetImportDataInCache(pasted)) ? E_FAIL : completed;
}

HRESULT Self::CompletePasted(ZORBaseUnknown* pasted, ZORSoftwareConfiguration* configuration,
                             Selection& selection, ZORFmIsImportData* data,
                             ZORFmIsTransformationsData& transformations) {
  ZORISpecObject_var source;
  ZORICFS_var sourceCFS, targetCFS;
  if (Failed(GetSourceAndTargetCFS(pasted, data->sourceElement, 0, &source.Receive(), &sourceCFS.Receive(),
                                   &targetCFS.Receive())) ||
      !sourceCFS || !targetCFS) {
    return E_FAIL;
  }
  data->sourceCFS = sourceCFS;
  data->targetCFS = targetCFS;
  const HRESULT linked = selection.keepLink ? Link(pasted, *data, selection) : S_OK;
  if (Failed(linked)) return linked;
  std::optional<ZORMathTransformation> place;
  short level = GetCurrentImportModifLevel();
  if (Failed(selection.keepLink ? FindFormerPlace(pasted, place)
                                : TakeFromCopied(pasted, data->sourceElement)) ||
      Failed(Attributes::GetCreationImportModifLevel(pasted, level))) {
    return E_FAIL;
  }
  {
    const BorrowedImportLevel asCopied(level);
    selection.userTransfo = PointerTo(place);
    ZORBoolean forcedLink = FALSE;
    const bool made = Succeeded(SetInfosForImportMngt(pasted, configuration, data)) &&
                      Succeeded(CreateAndManageImportFRTC(pasted, configuration, selection, *data,
                                                          transformations, forcedLink));
    selection.userTransfo = nullptr;
    if (!made) return E_FAIL;
  }
  const HRESULT completed = ManageCreationImport(pasted, configuration, selection, *data, transformations,
                                                 FALSE, ZORFmManageImportMode_NewImport);
  if (Failed(completed) || !selection.keepLink) return completed;
  // What came along is as the copied import had it, which may have missed something.
  SourceStamp(pasted, "_MML_UpdateStampUUID", "_MML_UpdateStamp").Forget(pasted);
  Attributes::SetSourceActivity(pasted, data->sourceStatus.activated);
  return Failed(LookAtSourceAgain(pasted)) ? E_FAIL : completed;
}

// An import that is pasted as specification. The clipboard has all of it: its results, and what it follows.
// It gets a link of its own to that, from where it stands now.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CopiedLink.h"
#include "FindLink.h"
#include "ImportTransformations.h"
#include "LinkInput.h"
#include "LinkTrace.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "SourceStamp.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "TrevalonImportServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSourceImportInfos.h"
#include "ZORFmManageImportMode.h"
#include "ZORICFS.h"
#include "ZORIConnector.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalBody.h"
#include "ZORILinkableObject.h"
#include "ZORIProduct.h"
#include "ZORISpecObject.h"
#include "ZORPathElement.h"

namespace {

using Links = TrevalonMMLServices;
using Selection = ZORFmIsSelectionImportContext;

// A copy in the same part is seen through the same instance of it, whichever way the designer got there.
void SeeThroughInstance(ZORBaseUnknown* pasted, const CopiedLink& link, Selection& selection) {
  const auto selected =
      ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(selection.target));
  ZORBaseUnknown_var chosen;
  if (!selected || !link.targetInstance || !(link.part == TrevalonDocumentServices::GetPart(pasted)) ||
      Succeeded(TrevalonBaseUIServices::GetProductInPath(selected, &chosen.Receive()))) {
    return;
  }
  const auto path = ZORPathElement_var::Adopt(selected->Clone());
  if (Succeeded(Links::AddMMLObjectsToPath(path, link.targetInstance))) selection.target = path;
}

// Links the pasted import from where it stands now, which may be another part. Versions that don't fit are no
// hindrance: it waits for the upgrade of its body, as the copied one does.
HRESULT Link(ZORBaseUnknown* pasted, const ZORFmIsImportData& data, Selection& selection) {
  const ZORIFunctionalBody_var body = BodyOf(pasted);
  ZORBoolean fits = FALSE;
  TrevalonFunctionalToolInternalServices::IsACompatibleToolTypeForImport(data.sourceElement, body, fits);
  if (!fits) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0027_TheBodyIsNotCompatible, body, "");
  }
  const HRESULT checked = Links::CheckNoMMLCycle(FatherOf(pasted), data.sourceElement, true);
  if (Failed(checked)) return checked;
  ZORFmIsMMLContext context;
  if (const HRESULT found = FindLink(selection, context); Failed(found)) return found;
  return TraceLink(pasted, "CreateMML", [&] {
    const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(pasted);
    return Links::CreateMML(pasted, data.sourceElement, container, context);
  });
}

// While its assembly isn't open, nobody can make such a link: a copy in the same part shares that of the
// copied import.
bool SharesLink(ZORBaseUnknown* pasted, const ZORFmIsSourceImportInfos& infos) {
  return !infos.sourceProduct && Links::HasInput(pasted) && Says(&Links::IsAContextualImportMML, pasted);
}

// Whether the assembly still shows the old file: it was closed when the source was saved as another one.
bool ShowsAnother(const ZORIProduct_var& instance, const ZORILinkableObject_var& source) {
  ZORIConnector_var connector;
  return instance && source && Failed(instance->CreateConnector(source, nullptr, connector.Receive()));
}

}  // namespace

HRESULT TrevalonImportServices::KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy) {
  if (!import || !copy) return ArgumentError();
  TrevalonImportFuncSubResultServices::KeepForPaste(import, copy);
  return CopiedLink::Keep(import, copy);
}

// Everything is read from the pasted import itself: the copied one may be gone.
HRESULT TrevalonImportServices::GetSourceImportInfosForCCPAS(ZORBaseUnknown* pasted, ZORBaseUnknown* copied,
                                                             Selection& selection,
                                                             ZORFmIsSourceImportInfos& infos) {
  if (!pasted || !copied) return ArgumentError();
  const CopiedLink link = CopiedLink::Take(pasted);
  infos.importElement = pasted;
  infos.copiedElement = copied;
  infos.sourceElement = link.source;
  if (!ShowsAnother(link.sourceInstance, link.source)) infos.sourceProduct = link.sourceInstance;
  if (!infos.sourceElement && Links::HasInput(pasted)) {  // the source was copied along
    ZORISpecObject_var source;
    Links::GetSourceMML(pasted, &source.Receive(), FALSE);
    infos.sourceElement = source;
  }
  SeeThroughInstance(pasted, link, selection);
  selection.source = nullptr;
  return GetImportType(pasted, infos.importType);
}

// To be called before the import stands in a functional body.
HRESULT TrevalonImportServices::ManageImportForCCPAS(ZORBaseUnknown* pasted,
                                                     ZORSoftwareConfiguration* configuration,
                                                     ZORFmIsSourceImportInfos& infos, Selection& selection,
                                                     ZORFmIsImportData*& data, ZORFmIsTransformationsData&) {
  if (!pasted || !configuration || !data || !infos.importElement || !infos.copiedElement)
    return ArgumentError();
  if (!pasted->IsEqual(infos.importElement)) return E_FAIL;
  data->sourceElement = infos.sourceElement;
  const bool shares = SharesLink(pasted, infos);
  data->withLink = shares || infos.sourceElement ? TRUE : FALSE;
  if (shares) return S_OK;
  selection.keepLink = data->withLink;
  if (selection.keepLink && Failed(Links::CreateSelectionImportContext(infos, selection))) return E_FAIL;
  // In another document only the kind of the link has come along.
  return Links::HasMML(pasted) ? Links::BreakLinkMML(pasted) : Links::RazMMLTypeLink(pasted);
}

HRESULT TrevalonImportServices::FinalMngtImportForCCPAS(ZORBaseUnknown* pasted,
                                                        ZORSoftwareConfiguration* configuration,
                                                        Selection& selection, ZORFmIsImportData* data,
                                                        ZORFmIsTransformationsData& transformations) {
  if (!pasted || !configuration || !data) return ArgumentError();
  const HRESULT linked = selection.keepLink ? Link(pasted, *data, selection) : S_OK;
  if (Failed(linked)) return linked;
  if (Failed(KeepPlace(pasted)) || Failed(ReadPlace(pasted, transformations))) return E_FAIL;
  unsigned int steps = ZORFmManageImportMode_SendNotifVisu | ZORFmManageImportMode_InitInternalContext;
  ZORISpecObject_var source;
  ZORICFS_var sourceCFS, targetCFS;
  if (selection.keepLink && Succeeded(GetSourceAndTargetCFS(pasted, data->sourceElement, 0, &source.Receive(),
                                                            &sourceCFS.Receive(), &targetCFS.Receive()))) {
    data->sourceCFS = sourceCFS;
    data->targetCFS = targetCFS;
    GetSourceStatus(source, data->sourceStatus);
    steps |= ZORFmManageImportMode_OnlyImport_UserData | ZORFmManageImportMode_All_TR;
  }
  if (Failed(TrevalonImportFuncSubResultServices::MakeKept(pasted, data->withLink))) return E_FAIL;
  const HRESULT completed =
      ManageCreationImport(pasted, configuration, selection, *data, transformations, FALSE, steps);
  if (Failed(completed) || !data->withLink) return completed;
  // What came along is as the copied import had it, which may have missed something.
  SourceStamp(pasted, LinkStamp).Forget(pasted);
  return LookAtSourceAgain(pasted);
}

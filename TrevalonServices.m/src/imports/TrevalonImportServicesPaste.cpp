// Pastes a copied import as an import again. Its copy in the clipboard holds the results and remembers the
// source. The pasted import gets a new link to this source, or shares the link of the copied import.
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

// Completes the path to the place of the pasted import. This is only done when the import was pasted into
// its former part, and the designer hasn't selected an instance of this part in the assembly. Then the path
// gets the product that the copied import stood in.
void CompleteTargetPath(ZORBaseUnknown* pasted, const CopiedLink& link, Selection& selection) {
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

// Links the pasted import to its source from its new place, which may be in another part. The versions of the
// two bodies aren't compared here: the update of the import does that.
HRESULT LinkToSource(ZORBaseUnknown* pasted, const ZORFmIsImportData& data, Selection& selection) {
  const ZORIFunctionalBody_var body = BodyOf(pasted);
  ZORBoolean fits = FALSE;
  TrevalonFunctionalToolInternalServices::IsACompatibleToolTypeForImport(data.sourceElement, body, fits);
  if (!fits) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0027_TheBodyIsNotCompatible, body, "");
  }
  // The copied import was linked, too. So the link is allowed even while nobody can tell whether it closes a
  // circle.
  const HRESULT checked = Links::CheckNoMMLCycle(FatherOf(pasted), data.sourceElement, true);
  if (Failed(checked)) return checked;
  ZORFmIsMMLContext context;
  if (const HRESULT found = FindLink(selection, context); Failed(found)) return found;
  return TraceLink(pasted, "CreateMML", [&] {
    const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(pasted);
    return Links::CreateMML(pasted, data.sourceElement, container, context);
  });
}

// Whether the pasted import has to go on with the link of the copied import. This happens when both lie in
// the same part, the link leads through an assembly, and no instance there is known to show the source's
// file. A new link couldn't lead through the assembly then.
bool SharesLink(ZORBaseUnknown* pasted, const ZORFmIsSourceImportInfos& infos) {
  return !infos.sourceProduct && Links::HasInput(pasted) && Says(&Links::IsAContextualImportMML, pasted);
}

// Whether the instance in the assembly doesn't show the source's file. This happens when the source was saved
// under a new name while the assembly was closed.
bool ShowsAnotherFile(const ZORIProduct_var& instance, const ZORILinkableObject_var& source) {
  ZORIConnector_var connector;
  return instance && source && Failed(instance->CreateConnector(source, nullptr, connector.Receive()));
}

}  // namespace

HRESULT TrevalonImportServices::KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy) {
  if (!import || !copy) return ArgumentError();
  TrevalonImportFuncSubResultServices::KeepForPaste(import, copy);
  return CopiedLink::Keep(import, copy);
}

// Reads the link from what the pasted import remembers: the import that was copied may be gone.
HRESULT TrevalonImportServices::GetSourceImportInfosForCCPAS(ZORBaseUnknown* pasted, ZORBaseUnknown* copied,
                                                             Selection& selection,
                                                             ZORFmIsSourceImportInfos& infos) {
  if (!pasted || !copied) return ArgumentError();
  const CopiedLink link = CopiedLink::Take(pasted);
  infos.importElement = pasted;
  infos.copiedElement = copied;
  infos.sourceElement = link.source;
  if (!ShowsAnotherFile(link.sourceInstance, link.source)) infos.sourceProduct = link.sourceInstance;
  // When the former source can't be found, it may have been copied along with the import. Then the pasted
  // import is linked to this copy.
  if (!infos.sourceElement && Links::HasInput(pasted)) {
    ZORISpecObject_var source;
    Links::GetSourceMML(pasted, &source.Receive(), FALSE);
    infos.sourceElement = source;
  }
  CompleteTargetPath(pasted, link, selection);
  selection.source = nullptr;
  return GetImportType(pasted, infos.importType);
}

// Prepares the new link of the pasted import. FinalMngtImportForCCPAS makes it.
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
  // A pasted import without link may still have the kind of its former link, which is reset.
  return Links::HasMML(pasted) ? Links::BreakLinkMML(pasted) : Links::RazMMLTypeLink(pasted);
}

// Completes the pasted import once it stands in a functional body: links it to its source, and keeps its
// place.
HRESULT TrevalonImportServices::FinalMngtImportForCCPAS(ZORBaseUnknown* pasted,
                                                        ZORSoftwareConfiguration* configuration,
                                                        Selection& selection, ZORFmIsImportData* data,
                                                        ZORFmIsTransformationsData& transformations) {
  if (!pasted || !configuration || !data) return ArgumentError();
  const HRESULT linked = selection.keepLink ? LinkToSource(pasted, *data, selection) : S_OK;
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
  // The pasted results are those of the copied import, which may have missed changes. So the pasted import
  // counts as out of step with its source.
  SourceStamp(pasted, LinkStamp).Forget(pasted);
  return LookAtSourceAgain(pasted);
}

// Breaks links, loads their sources, and tells with which mask the tree shows them: an icon that marks a link
// whose source is closed or gone.
#include "ArgumentError.h"
#include "InstanceLinks.h"
#include "LinkInput.h"
#include "NeutralQuality.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "ZORExternalLinkObject.h"
#include "ZORIContainer.h"
#include "ZORICstChanged.h"
#include "ZORIXDLLinkFactory.h"

namespace {

// Removes the link from the import, without putting the import out of date.
HRESULT ClearLink(ZORBaseUnknown* import, const Attribute& link) {
  const NeutralQuality silent(link.access, link.key);
  link.access->UnsetValue(link.key);
  return TrevalonMMLServices::RazMMLTypeLink(import);
}

// Lists the imports that use the input of a link. False when the host can't tell them.
bool ListInputUsers(ZORBaseUnknown* input, OwnedList<ZORListValZORBaseUnknown_var>& users) {
  const ZORISpecAttrAccess_var access(input);
  return access &&
         Succeeded(access->ListPointingFeatures(nullptr, ZORICstChanged::ClassName(), users.Receive()));
}

HRESULT DeleteReferenceInput(ZORBaseUnknown*, ZORISpecObject* input) {
  const ZORIXDLLinkFactory_var factory(TrevalonBasicServices::GetSpecContainer(input));
  return factory ? factory->DeleteLinkInput(input) : E_FAIL;
}

// Removes the link of the import, with its input. An input that other imports use as well stays.
template <class Delete>
HRESULT RemoveLinkInput(ZORBaseUnknown* import, const ZORISpecObject_var& input, Delete deleteInput) {
  const Attribute link(import, "_MML_InputLink");
  if (!link) return E_FAIL;
  if (!link.IsValued()) return S_FALSE;
  OwnedList<ZORListValZORBaseUnknown_var> users;
  if (!input || !ListInputUsers(input, users)) return E_FAIL;
  const auto isOther = [&](const ZORBaseUnknown_var& user) { return !(user == import); };
  const bool isShared = std::any_of(users.begin(), users.end(), isOther);
  if (Failed(ClearLink(import, link))) return E_FAIL;
  return isShared ? S_OK : deleteInput(import, input);
}

HRESULT RemoveLocalInput(ZORBaseUnknown* import) {
  const Attribute link(import, "_MML_InputLink");
  return link.IsValued() ? ClearLink(import, link) : E_FAIL;
}

// Removes a link of the oldest kind, with the input that only this link has.
HRESULT RemoveExternalPartInput(ZORBaseUnknown* import, const ZORISpecObject_var& input) {
  const Attribute link(import, "FromExternalSpecification");
  const NeutralQuality silent(link.access, link.key);
  link.access->UnsetValue(link.key);
  TrevalonBasicServices::DeleteFeature(input);
  return S_OK;
}

HRESULT RefusePhase2(const char* kind) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_Internal,
                        ZORUnicodeString("*** Phase 2 *** Remove ") + kind + " links not yet implemented");
}

// Reads the mask with which the tree shows the link. Fails when none is to be shown.
HRESULT ReadMask(const ZORIExternalLink_var& link, ZORUnicodeString& mask) {
  if (!link) return E_FAIL;
  ZORUnicodeString found;
  int isShown = 0;
  ZORExternalLinkObject(link).GetAssociatedMask(found);
  link->GetProperty(isShown);
  if (!isShown || found.IsEmpty()) return E_FAIL;
  mask = found;
  return S_OK;
}

// Opens the document of the source by asking for the source. The link input is asked if there is one, else
// the import itself.
HRESULT LoadSource(const ZORIExternalLink_var& import) {
  if (!import) return E_FAIL;
  ZORBaseUnknown_var source;
  ZORIExternalLink_var link;
  if (Failed(import->GetSourceExternalLink(link.Receive())))
    return import->GetPointedElement(source.Receive(), TRUE);
  return link ? link->GetPointedElement(source.Receive(), TRUE) : E_FAIL;
}

}  // namespace

HRESULT TrevalonMMLServices::BreakLinkMML(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  if (!HasMML(import)) return S_OK;
  if (const ZORISpecObject_var oldest = ExternalPartInput(import))
    return RemoveExternalPartInput(import, oldest);
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  if (input.mode == ZORFmInputLinkMode_LocalInput) return RemoveLocalInput(import);

  const bool isPhase2 = input.level == ZORFmMMLLevel_Phase2;
  if (!isPhase2 && input.level != ZORFmMMLLevel_Phase1) return E_FAIL;
  switch (input.mode) {
    case ZORFmInputLinkMode_RefRefInput:
      return isPhase2 ? RefusePhase2("RefRef") : RemoveLinkInput(import, input.feature, DeleteReferenceInput);
    case ZORFmInputLinkMode_RefInstInput:
      return isPhase2 ? RefusePhase2("RefInst") : RemoveLinkInput(import, input.feature, RemoveInstanceInput);
    case ZORFmInputLinkMode_PositionedRepRep:
      return isPhase2 ? RefusePhase2("PositionedRepRep") : E_NOTIMPL;
    case ZORFmInputLinkMode_PositionedDatumTempoInput:
      return isPhase2 ? RefusePhase2("PositionedDatum") : E_NOTIMPL;
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonMMLServices::RemoveAllMML(ZORBaseUnknown* father, ZORBaseUnknown* import, int keep) {
  if (!father || !import) return ArgumentError();
  return keep ? S_OK : BreakLinkMML(import);
}

HRESULT TrevalonMMLServices::ForceLoadMML(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  if (input.mode == ZORFmInputLinkMode_LocalInput) return S_OK;
  const bool isPositioned = input.mode == ZORFmInputLinkMode_PositionedRepRep;
  const bool isLinked =
      input.mode == ZORFmInputLinkMode_RefRefInput || input.mode == ZORFmInputLinkMode_RefInstInput;
  if ((!isPositioned && !isLinked) || input.level == ZORFmMMLLevel_Phase0) return E_FAIL;
  if (isPositioned || input.level == ZORFmMMLLevel_Phase2) return E_NOTIMPL;
  return LoadSource(import);
}

HRESULT TrevalonMMLServices::GetAssociatedMaskMML(ZORBaseUnknown* import, ZORUnicodeString& mask) {
  mask = "";
  if (!import) return E_FAIL;
  const LinkGeneration generation = GenerationOf(import);
  if (generation == LinkGeneration::Unreadable) return E_FAIL;
  if (generation == LinkGeneration::InternalFeatures) return ReadMask(import, mask);

  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  switch (input.mode) {
    case ZORFmInputLinkMode_LocalInput:
      return ReadMask(import, mask);
    case ZORFmInputLinkMode_RefRefInput:
    case ZORFmInputLinkMode_RefInstInput:
    case ZORFmInputLinkMode_PositionedRepRep:
      if (input.level == ZORFmMMLLevel_Phase2) return E_NOTIMPL;
      return input.level == ZORFmMMLLevel_Phase1 ? ReadMask(import, mask) : E_FAIL;
    default:
      return E_FAIL;
  }
}

// --- Documents of older editions

// The host has no documents of this kind, so this function and the next one always fail.
HRESULT TrevalonMMLServices::GetAssociatedMaskMML_SourceVyxInQalData(ZORBaseUnknown* import, ZORBaseUnknown*,
                                                                     ZORFmInputLinkMode&,
                                                                     ZORUnicodeString& mask) {
  mask = "";
  if (!import) return ArgumentError();
  if (!Says(&TrevalonDocumentServices::IsVyxINQalData, import)) return E_FAIL;
  mask = "I_PLMLinksMaskBroken";
  return S_OK;
}

HRESULT TrevalonMMLServices::ManageErrorForSourceVyxInQalData(ZORBaseUnknown* import, ZORBaseUnknown*,
                                                              ZORFmInputLinkMode&) {
  if (!import) return ArgumentError();
  ZORBoolean isOldData = FALSE;
  if (Failed(TrevalonDocumentServices::IsVyxINQalData(import, isOldData))) return E_FAIL;
  return isOldData ? S_FALSE : E_NOTIMPL;
}

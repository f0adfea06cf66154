// Links are broken, their sources loaded, and the tree learns how to mark them.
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

// The import stays as it is: nothing becomes out of date.
HRESULT Unlink(ZORBaseUnknown* import, const Attribute& link) {
  const NeutralQuality silent(link.access, link.key);
  link.access->UnsetValue(link.key);
  return TrevalonMMLServices::RazMMLTypeLink(import);
}

// False when the host can't tell.
bool ReadUsers(ZORBaseUnknown* input, OwnedList<ZORListValZORBaseUnknown_var>& users) {
  const ZORISpecAttrAccess_var access(input);
  return access &&
         Succeeded(access->ListPointingFeatures(nullptr, ZORICstChanged::ClassName(), users.Receive()));
}

HRESULT DeleteReferenceInput(ZORBaseUnknown*, ZORISpecObject* input) {
  const ZORIXDLLinkFactory_var factory(TrevalonBasicServices::GetSpecContainer(input));
  return factory ? factory->DeleteLinkInput(input) : E_FAIL;
}

// An input that other imports use as well stays.
template <class Delete>
HRESULT RemoveLinkInput(ZORBaseUnknown* import, const ZORISpecObject_var& input, Delete deleteInput) {
  const Attribute link(import, "_MML_InputLink");
  if (!link) return E_FAIL;
  if (!link.IsValued()) return S_FALSE;
  OwnedList<ZORListValZORBaseUnknown_var> users;
  if (!input || !ReadUsers(input, users)) return E_FAIL;
  const auto isOther = [&](const ZORBaseUnknown_var& user) { return !(user == import); };
  const bool isShared = std::any_of(users.begin(), users.end(), isOther);
  if (Failed(Unlink(import, link))) return E_FAIL;
  return isShared ? S_OK : deleteInput(import, input);
}

HRESULT RemoveLocalInput(ZORBaseUnknown* import) {
  const Attribute link(import, "_MML_InputLink");
  return link.IsValued() ? Unlink(import, link) : E_FAIL;
}

// The oldest links have an input of their own, which goes with them.
HRESULT RemoveExternalPartInput(ZORBaseUnknown* import, const ZORISpecObject_var& input) {
  const Attribute link(import, "FromExternalSpecification");
  const NeutralQuality silent(link.access, link.key);
  link.access->UnsetValue(link.key);
  TrevalonBasicServices::DeleteFeature(input);
  return S_OK;
}

HRESULT RefuseLater(const char* kind) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_Internal,
                        ZORUnicodeString("*** Phase 2 *** Remove ") + kind + " links not yet implemented");
}

// Gives the mask only when the link wants one to be shown.
HRESULT MaskOf(const ZORIExternalLink_var& link, ZORUnicodeString& mask) {
  if (!link) return E_FAIL;
  ZORUnicodeString found;
  int isShown = 0;
  ZORExternalLinkObject(link).GetAssociatedMask(found);
  link->GetProperty(isShown);
  if (!isShown || found.IsEmpty()) return E_FAIL;
  mask = found;
  return S_OK;
}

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

  const bool isLater = input.level == ZORFmMMLLevel_Phase2;
  if (!isLater && input.level != ZORFmMMLLevel_Phase1) return E_FAIL;
  switch (input.mode) {
    case ZORFmInputLinkMode_RefRefInput:
      return isLater ? RefuseLater("RefRef") : RemoveLinkInput(import, input.feature, DeleteReferenceInput);
    case ZORFmInputLinkMode_RefInstInput:
      return isLater ? RefuseLater("RefInst") : RemoveLinkInput(import, input.feature, RemoveInstanceInput);
    case ZORFmInputLinkMode_PositionedRepRep:
      return isLater ? RefuseLater("PositionedRepRep") : E_NOTIMPL;
    case ZORFmInputLinkMode_PositionedDatumTempoInput:
      return isLater ? RefuseLater("PositionedDatum") : E_NOTIMPL;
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
  if (generation == LinkGeneration::InternalFeatures) return MaskOf(import, mask);

  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  switch (input.mode) {
    case ZORFmInputLinkMode_LocalInput:
      return MaskOf(import, mask);
    case ZORFmInputLinkMode_RefRefInput:
    case ZORFmInputLinkMode_RefInstInput:
    case ZORFmInputLinkMode_PositionedRepRep:
      if (input.level == ZORFmMMLLevel_Phase2) return E_NOTIMPL;
      return input.level == ZORFmMMLLevel_Phase1 ? MaskOf(import, mask) : E_FAIL;
    default:
      return E_FAIL;
  }
}

// --- Documents of older editions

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

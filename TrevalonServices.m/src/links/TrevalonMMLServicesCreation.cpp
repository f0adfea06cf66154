// How imports are linked to their sources. A link that can't be completed is removed again.
#include "ArgumentError.h"
#include "Attribute.h"
#include "InstanceLinks.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "SourceState.h"
#include "TrevalonActivityServices.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonListenerServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmIsMMLContext.h"
#include "ZORILinkableObject.h"
#include "ZORIPrtContainer.h"
#include "ZORIXDLLinkFactory.h"
#include "ZORMbiActivity.h"
#include "ZORXDLLinkServices.h"

namespace {

using Links = TrevalonMMLServices;

void ForgetLink(ZORBaseUnknown* import) {
  for (const char* name :
       {"_MML_InputLink", "_MML_TypeLink", "_MML_UpdateStampUUID", "_MML_UpdateStamp", "_MML_InactiveLink"}) {
    const Attribute attribute(import, name);
    if (attribute) attribute.access->UnsetValue(attribute.key);
  }
}

// Stores what all links but those of the oldest kind have in common: the input, the type, the stamp of the
// source, and whether the link is active. It is active if its import is. While the source may still change,
// its stamp isn't stored: that is left to the update of the import. For a link to another part or instance,
// S_FALSE means that its activity was right already.
HRESULT StoreLink(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* input,
                  ZORFmInputLinkMode mode) {
  const bool isLocal = mode == ZORFmInputLinkMode_LocalInput;
  const ZORFmMMLLevel level = isLocal ? ZORFmMMLLevel_Phase0 : ZORFmMMLLevel_Phase1;
  const bool isRecorded =
      Succeeded(Links::SetInput(import, input, FALSE, FALSE)) &&
      (!Links::HasMMLTypeLinkAttribute(import, FALSE) ||
       Succeeded(Links::SetMMLTypeLink(import, mode, level))) &&
      (IsStillChanging(source) || Succeeded(Links::SetImportUpdateStamp(import, source))) &&
      (isLocal || Succeeded(TrevalonListenerServices::InitListener_FMImportLinkListener()));
  ZORBoolean isActive = TRUE;
  TrevalonActivityServices::IsActive(import, isActive, ZORMbiActivity_Geometric);
  const HRESULT switched = isRecorded ? Links::SwapActivityStatus(import, isActive, FALSE) : E_FAIL;
  if (Failed(switched)) {
    ForgetLink(import);
    return E_FAIL;
  }
  return isLocal ? S_OK : switched;
}

// Links the import to a source in another document. The input of the link lies beside the import.
HRESULT LinkToReference(ZORBaseUnknown* import, ZORBaseUnknown* source) {
  const ZORILinkableObject_var target(import);
  const ZORILinkableObject_var element(source);
  if (!target || !element || !target->GetDocument() || !element->GetDocument()) return E_FAIL;
  const ZORIXDLLinkFactory_var factory(
      ZORIContainer_var::Adopt(ZORXDLLinkServices::GetLinkContainer(target->GetDocument(), 1)));
  if (!factory) return E_FAIL;
  ZORListValZORBaseUnknown_var documentAndSource;
  documentAndSource.Append(element->GetDocument());
  documentAndSource.Append(element);
  ZORBaseUnknown_var input;
  if (Failed(factory->CreateLinkInput(documentAndSource, "RefRef", "Geometry", input.Receive())))
    return E_FAIL;
  MadeFeature made{ZORISpecObject_var(input)};
  const HRESULT recorded =
      made.Get() ? StoreLink(import, source, made.Get(), ZORFmInputLinkMode_RefRefInput) : E_FAIL;
  if (Succeeded(recorded)) made.Keep();
  return recorded;
}

// Whether the context tells the products at both ends of the link: as source and target product, or by the
// last two `pathObjects`, which nobody sets so far.
bool LeadsToInstance(const ZORFmIsMMLContext& context) {
  if (context.pathObjects[2] && context.pathObjects[3]) return true;
  ZORBoolean sourceIs = FALSE, targetIs = FALSE;
  return context.sourceProduct && context.targetProduct &&
         Succeeded(TrevalonDocumentServices::IsAProduct(context.sourceProduct, sourceIs)) && sourceIs &&
         Succeeded(TrevalonDocumentServices::IsAProduct(context.targetProduct, targetIs)) && targetIs;
}

// Links the import to a source in another instance of an assembly.
HRESULT LinkToInstance(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORIContainer* container,
                       const ZORFmIsMMLContext& context) {
  const ZORISpecObject_var element(source);
  if (!LeadsToInstance(context) || !element) return E_FAIL;
  ZORISpecObject_var input;
  if (Failed(MakeInstanceInput(element, container, context, input.Receive()))) return E_FAIL;
  const HRESULT recorded = StoreLink(import, source, input, ZORFmInputLinkMode_RefInstInput);
  if (Failed(recorded)) RemoveInstanceInput(import, input);
  return recorded;
}

// Makes a link of the oldest kind: the import gets an input of its own, which refers to the source. Such a
// reference isn't saved when it leads to another document, so the input has an external link as well.
HRESULT LinkThroughExternalPartInput(ZORBaseUnknown* import, ZORBaseUnknown* source) {
  const ZORISpecObject_var element(source);
  const ZORIPrtContainer_var container(TrevalonBasicServices::GetSpecContainer(import));
  if (!ZORISpecObject_var(import) || !element || !container) return E_FAIL;
  MadeFeature made(NewFeature(import, "MechMod.feat", "MfInput", ""));
  if (!made.Get()) return E_FAIL;

  ZORISpecObject_var part;
  container->GetPart(part.Receive());
  const Attribute inputs(part, "ExternalPartInputs");
  const Attribute product(made.Get(), "PrdInput");
  const Attribute link(made.Get(), "ExtLink");
  if (!inputs || !product || !link || Failed(inputs.access->SetSpecObject(inputs.key, made.Get())) ||
      Failed(product.access->SetSpecObject(product.key, element)) ||
      Failed(product.access->SetQuality(product.key, sp_NEUTRAL)) ||
      Failed(link.access->SetExternalObject(link.key, element))) {
    return E_FAIL;
  }

  ZORISpecAttrKey_var stamp, input;
  TrevalonAttributesServices::AddAttribute(made.Get(), "_RefUpdateStamp", tk_integer, sp_NEUTRAL,
                                           &stamp.Receive());
  TrevalonAttributesServices::AddAttribute(import, "FromExternalSpecification", tk_component, sp_IN,
                                           &input.Receive());
  const ZORISpecAttrAccess_var access(import);
  if (!stamp || !input || Failed(Links::SetUpdateStamp(product.access, stamp, source)) ||
      Failed(access->SetSpecObject(input, made.Get()))) {
    return E_FAIL;
  }
  made.Keep();
  return S_OK;
}

}  // namespace

HRESULT TrevalonMMLServices::CreateMML(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                       ZORIContainer* container, ZORFmIsMMLContext& context) {
  if (!import || !source) return ArgumentError();
  switch (context.inputLinkMode) {
    case ZORFmInputLinkMode_LocalInput:
      return StoreLink(import, source, source, ZORFmInputLinkMode_LocalInput);
    case ZORFmInputLinkMode_RefRefInput:
      return container ? LinkToReference(import, source) : ArgumentError();
    case ZORFmInputLinkMode_RefInstInput:
      return container ? LinkToInstance(import, source, container, context) : ArgumentError();
    case ZORFmInputLinkMode_ExternalPartInput:
      return LinkThroughExternalPartInput(import, source);
    case ZORFmInputLinkMode_NoInput:
      return S_OK;
    case ZORFmInputLinkMode_PositionedRepRep:
    case ZORFmInputLinkMode_PositionedDatumTempoInput:
      return container ? E_FAIL : ArgumentError();  // documents may have such links, but none is made
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonMMLServices::CreateMML(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                       const ZORFmInputLinkMode& mode) {
  if (!import || !source) return ArgumentError();
  ZORFmIsMMLContext context;
  context.inputLinkMode = mode;
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(import);
  return CreateMML(import, source, container, context);
}

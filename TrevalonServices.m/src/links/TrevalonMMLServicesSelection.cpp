// Finds the link that an import needs for what the designer has selected. For an import that is copied, finds
// the selection that leads to its source. Selections are paths: from the root of an assembly, or from the
// part, down to the element.
#include "ArgumentError.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ReturnNewError.h"
#include "SourceState.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFlags.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonSettingsServices.h"
#include "ZORFmIsMMLContext.h"
#include "ZORFmIsMMLPathInfos.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmIsSourceImportInfos.h"
#include "ZORIConnector.h"
#include "ZORIContainer.h"
#include "ZORILinkableObject.h"
#include "ZORIPathAccess.h"
#include "ZORIProduct.h"
#include "ZORIPrtContainer.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"
#include "ZORMfPubliAnalyse.h"
#include "ZORPathElement.h"

namespace {

using Self = TrevalonMMLServices;
using UI = TrevalonBaseUIServices;
using Path = ZORPathElement_var;

constexpr int PublishedConnector = 4;  // the host shall look for a publication

// The part on the path. With `orPartOf`, a path without part gives the part of its first feature.
ZORBaseUnknown_var FindPartInPath(const Path& path, ZORBoolean orPartOf) {
  ZORIPrtPart_var part;
  UI::GetPartInPath(path, &part.Receive(), orPartOf);
  return part;
}

// Returns the selection itself when it is a path; for any other object, the path down to this object or, if
// there is none, to its part.
Path PathTo(ZORBaseUnknown* selected) {
  if (Path path = Path::Adopt(UI::CastToPathElement(selected)); path) return path;
  if (Path path = Path::Adopt(UI::ExtractPathElement(selected)); path) return path;
  return Path::Adopt(UI::ExtractPathElement(TrevalonDocumentServices::GetPart(selected)));
}

ZORBaseUnknown_var FindTargetPart(ZORIContainer* container, ZORBaseUnknown* target) {
  ZORISpecObject_var part;
  if (const ZORIPrtContainer_var ofPart = container) {
    ofPart->GetPart(part.Receive());
    return ZORIPrtPart_var(part);
  }
  if (const ZORIPrtPart_var found = TrevalonDocumentServices::GetPart(target)) return found;
  return FindPartInPath(Path::Adopt(UI::CastToPathElement(target)), TRUE);
}

// ---- Whether the source is published

// Sets `published` when a publication leads to the element. Without publication, `published` stays as it was,
// with S_OK. S_FALSE: the publication leads to another element.
HRESULT IsPublishedInProduct(ZORBaseUnknown* product, ZORBaseUnknown* element, ZORBoolean& published) {
  const ZORILinkableObject_var linkable(element);
  ZORBaseUnknown_var root;
  if (!linkable || Failed(TrevalonDocumentServices::GetRootProduct(product, &root.Receive())) || !root)
    return E_FAIL;
  ZORIConnector_var connector;
  if (Failed(GetProductConnector(linkable, ZORIProduct_var(product), ZORIProduct_var(root),
                                 PublishedConnector, connector.Receive()))) {
    return S_OK;  // the element isn't published
  }
  ZORBaseUnknown_var pointed;
  if (!connector || Failed(connector->GetPointedElement(pointed.Receive())) || !pointed) return E_FAIL;
  published = pointed->IsEqual(element);
  return published ? S_OK : S_FALSE;
}

HRESULT IsPublishedInPart(const Path& path, ZORBaseUnknown* element, ZORBoolean& published) {
  const ZORIPrtPart_var part(FindPartInPath(path, FALSE));
  if (!part) return E_FAIL;
  ZORListValZORUnicodeString names;
  ZORListValZORBaseUnknown_var elements, publications;
  InHostFrame([&] { return ZORMfPubliAnalyse::ListPublications(part, names, elements, publications, 1, 0); });
  if (names.Size() != elements.Size() || names.Size() != publications.Size()) return E_FAIL;
  published = elements.Locate(element) ? TRUE : FALSE;
  return S_OK;
}

// Finds the element on the path that an import takes as source, and whether it is published.
HRESULT FindSource(const Path& path, ZORBaseUnknown_var& element, ZORBoolean& published) {
  published = FALSE;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBaseUnknown_var product;
  const bool throughProduct = Succeeded(UI::GetProductInPath(path, &product.Receive()));
  if ((throughProduct && !product) ||
      Failed(UI::GetSourceFunctionalImportInPath(path, &element.Receive(), type)) || !element) {
    return E_FAIL;
  }
  return throughProduct ? IsPublishedInProduct(product, element, published)
                        : IsPublishedInPart(path, element, published);
}

// ---- Which link joins both paths

void SetProducts(ZORFmIsMMLContext& context, const ZORBaseUnknown_var& common,
                 const ZORBaseUnknown_var& source, const ZORBaseUnknown_var& target) {
  context.contextProduct = common;
  context.sourceProduct = source;
  context.targetProduct = target;
}

// Chooses the link between two parts of an assembly. Their paths meet in the product `common`.
HRESULT ChooseProductLink(const ZORFmIsMMLPathInfos& infos, const Path& sourcePath, const Path& targetPath,
                          const ZORBaseUnknown_var& common, ZORFmIsMMLContext& context) {
  // The import's part needs a product, as that keeps links to instances.
  ZORBaseUnknown_var unique, source, target;
  if (Failed(TrevalonDocumentServices::GetUniqueProduct(infos.targetPart, &unique.Receive())) ||
      Failed(UI::GetProductInPath(sourcePath, &source.Receive())) ||
      Failed(UI::GetProductInPath(targetPath, &target.Receive())) || !source || !target) {
    return E_FAIL;
  }
  SetProducts(context, common, source, target);
  if (source->IsEqual(target)) {
    context.inputLinkMode = ZORFmInputLinkMode_RefRefInput;
    return S_OK;
  }
  // No link can lead from an instance to one that holds it, or the other way round.
  if (source->IsEqual(common) || target->IsEqual(common)) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0037_NotSupportedRefInstLink, source, target,
                          common, "");
  }
  context.inputLinkMode = ZORFmInputLinkMode_RefInstInput;
  return S_OK;
}

// Chooses the link by the paths to its ends: they lead into the same part, or share a product, or neither.
HRESULT ChooseLink(const ZORFmIsMMLPathInfos& infos, ZORFmIsMMLContext& context, ZORError** error) {
  const Path sourcePath = Path::Adopt(UI::CastToPathElement(infos.sourcePath));
  const Path targetPath = Path::Adopt(UI::CastToPathElement(infos.targetPath));
  ZORBaseUnknown_var element, common;
  ZORBoolean isPublished = FALSE, isAuthorized = FALSE;
  if (Failed(FindSource(sourcePath, element, isPublished)) ||
      Failed(Self::IsAuthorizedSource(infos.sourcePart, isPublished, context, isAuthorized))) {
    return E_FAIL;
  }
  if (infos.sourcePart->IsEqual(infos.targetPathPart)) {  // this link needs no permission
    context.inputLinkMode = ZORFmInputLinkMode_LocalInput;
    SetProducts(context, infos.sourcePart, infos.sourcePart, infos.sourcePart);
    return S_OK;
  }
  if (!isAuthorized) {
    if (error) {
      *error = TrevalonErrorObjServices::NewError_0093_ImportNotAuthorizedUnpublishedElements(
          __FILE__, __LINE__, element, "");
    }
    return E_FAIL;
  }
  if (Failed(UI::GetCommonProductInPaths(sourcePath, targetPath, &common.Receive()))) return E_FAIL;
  if (common) return ChooseProductLink(infos, sourcePath, targetPath, common, context);
  context.inputLinkMode = ZORFmInputLinkMode_RefRefInput;
  context.sourceProduct = infos.sourcePart;
  context.targetProduct = infos.targetPathPart;
  return S_OK;
}

// Finds the parts at both ends of the link, then chooses the link.
HRESULT AnalyseSelection(const ZORFmIsSelectionImportContext& selection, ZORIContainer* container,
                         ZORFmIsMMLContext& context, ZORError** error) {
  if (!selection.source || (!container && !selection.target)) return ArgumentError();
  // FM_OLD_IMPORT asks for imports of the oldest generation. Features inside such an import have the links,
  // so none is chosen for the import itself.
  if (!TrevalonFlags::FM_NEW_IMPORT()) {
    context.inputLinkMode = ZORFmInputLinkMode_NoInput;
    return S_OK;
  }
  ZORFmIsMMLPathInfos infos;
  infos.targetPart = FindTargetPart(container, selection.target);
  if (!infos.targetPart) return E_FAIL;
  Path targetPath = Path::Adopt(UI::CastToPathElement(selection.target));
  if (!targetPath) targetPath = Path::Adopt(UI::ExtractPathElement(infos.targetPart));
  const Path sourcePath = PathTo(selection.source);
  if (!sourcePath || !targetPath) return E_FAIL;
  infos.sourcePath = sourcePath;
  infos.targetPath = targetPath;
  infos.sourcePart = FindPartInPath(sourcePath, TRUE);
  infos.targetPathPart = FindPartInPath(targetPath, TRUE);
  if (!infos.sourcePart || !infos.targetPathPart || !infos.targetPathPart->IsEqual(infos.targetPart))
    return E_FAIL;
  return ChooseLink(infos, context, error);
}

// ---- The source of an import that is copied

// Reads the element that the import is linked to. Without one, `fallback` is taken.
HRESULT TakeLinkedElement(ZORBaseUnknown* import, ZORBaseUnknown* fallback, ZORFmIsSourceImportInfos& infos) {
  ZORBaseUnknown_var linked;
  if (Failed(TrevalonImportServices::GetLinkedFuncElem(import, &linked.Receive(), infos.importType,
                                                       infos.noLinkedElement,
                                                       &infos.sourceProduct.Receive()))) {
    return E_FAIL;
  }
  if (!linked) linked = fallback;
  if (!linked) return infos.noLinkedElement ? S_FALSE : E_FAIL;
  infos.sourceElement = linked;
  return S_OK;
}

// Reads the element that `source` is linked to. Without a link, `fallback` is taken.
HRESULT TakeElementOrInput(ZORBaseUnknown* source, ZORBaseUnknown* fallback,
                           ZORFmIsSourceImportInfos& infos) {
  ZORBoolean isImport = FALSE;
  if (Failed(TrevalonImportServices::IsImport(source, TRUE, isImport))) return E_FAIL;
  if (isImport) return TakeLinkedElement(source, fallback, infos);
  if (Self::HasInput(source)) {
    ZORBaseUnknown_var input;
    if (Failed(Self::GetInput(source, &input.Receive(), FALSE)) || !input) return E_FAIL;
    infos.sourceElement = input;
  } else if (fallback) {
    infos.sourceElement = fallback;
  }
  return S_OK;
}

}  // namespace

HRESULT TrevalonMMLServices::GetMMLInfosFromPath(ZORFmIsSelectionImportContext& selection,
                                                 ZORFmIsMMLContext& context, ZORError** error) {
  if (error) *error = nullptr;
  context.importBehavior = selection.importBehavior;
  context.inputLinkMode = selection.inputLinkMode;
  context.keepLink = selection.keepLink;
  ZORIContainer_var container(selection.container);
  if (!container && (Failed(GetMMLContainer(selection, &container.Receive())) || !container)) return E_FAIL;
  const HRESULT analysed = AnalyseSelection(selection, container, context, error);
  if (!selection.container) selection.container = container;

  // The creation of the import reads these settings from the selection.
  if (HasFlags(context.importBehavior, ZORFmImportBehavior_ZORBack_ResultManagement)) {
    selection.importBehavior |= ZORFmImportBehavior_ZORBack_ResultManagement;
    selection.importBehavior2 |= context.importBehavior2 & (ZORFmImportBehavior2_ZORBack_Qal_Vyx |
                                                            ZORFmImportBehavior2_ZORBack_Qal_Qal);
  }
  return analysed;
}

HRESULT TrevalonMMLServices::GetMMLContainer(ZORFmIsSelectionImportContext& selection,
                                             ZORIContainer** container) {
  if (!selection.target || !container) return ArgumentError();
  *container = nullptr;
  const Path path = Path::Adopt(UI::CastToPathElement(selection.target));
  const ZORBaseUnknown_var part = path ? FindPartInPath(path, TRUE) : nullptr;
  if (!part) return E_FAIL;
  ZORIContainer_var found(TrevalonBasicServices::GetSpecContainer(part));
  return found ? HandOut(found, container) : E_FAIL;
}

HRESULT TrevalonMMLServices::IsAuthorizedSource(ZORBaseUnknown* part, ZORBoolean published,
                                                ZORFmIsMMLContext& context, ZORBoolean& authorized) {
  authorized = FALSE;
  if (!part) return ArgumentError();
  const auto behaves = [&](ZORFmImportBehavior behavior) {
    return HasFlags(context.importBehavior, behavior);
  };
  if (published) {
    context.importBehavior |= ZORFmImportBehavior_Source_Published;
    authorized = TRUE;
  } else if (behaves(ZORFmImportBehavior_AuthorizedOnlyPublishedElements)) {
    authorized = FALSE;
  } else if (behaves(ZORFmImportBehavior_AuthorizedUnpublishedElements) ||
             !behaves(ZORFmImportBehavior_AuthorizeUnpublishedElementsBySetting)) {
    authorized = TRUE;
  } else {
    ZORBoolean onlyPublished = FALSE;
    if (Failed(TrevalonSettingsServices::GetUseOnlyPubElemsSettingValue(onlyPublished))) return E_FAIL;
    authorized = !onlyPublished;
  }
  return S_OK;
}

// Selects the source by its path: from the root above `sourceProduct` or, without that, from the part.
HRESULT TrevalonMMLServices::CreateSelectionImportContext(const ZORFmIsSourceImportInfos& infos,
                                                          ZORFmIsSelectionImportContext& selection) {
  if (!infos.sourceElement) return ArgumentError();
  const ZORISpecObject_var part = TrevalonDocumentServices::GetPart(infos.sourceElement);
  if (!ZORIPrtPart_var(part)) return E_FAIL;
  ZORListValZORBaseUnknown_var products;
  if (infos.sourceProduct && Failed(TrevalonDocumentServices::GetProductsFromDocument(
                                 infos.sourceElement, infos.sourceProduct, products, TRUE))) {
    return E_FAIL;
  }
  const Path element = PathTo(infos.sourceElement);
  if (!element) return E_FAIL;
  if (!products.Size()) {
    selection.source = element;
    return S_OK;
  }
  const Path above = Path::Adopt(new ZORPathElement);
  above->AddFatherElement(part, nullptr);
  for (const ZORBaseUnknown_var& product : products) {
    if (!product) return E_FAIL;
    above->AddFatherElement(product, nullptr);
  }
  Path merged;
  if (Failed(UI::CreateMergedPath(element, above, &merged.Receive())) || !merged) return E_FAIL;
  selection.source = merged;
  return S_OK;
}

// Finds the source of an import that is copied, and the kind of its link. The caller passes the import as
// `import`, `copied` and `source`, and null as `fallback`. When the source was deleted, the kind is NoInput;
// while it can't be reached, `noLinkedElement` is TRUE. In both cases `sourceElement` is the import itself.
HRESULT TrevalonMMLServices::GetSourceImportInfos(ZORBaseUnknown* import, ZORBaseUnknown* copied,
                                                  ZORBaseUnknown* source, ZORBaseUnknown* fallback,
                                                  ZORFmIsSourceImportInfos& infos) {
  if (!import || !copied) return ArgumentError();
  infos.importElement = import;
  infos.copiedElement = copied;
  if (source) infos.sourceElement = source;
  ZORFmInputLinkMode mode = ZORFmInputLinkMode_NoInput;
  ZORFmMMLLevel level = ZORFmMMLLevel_Phase0;
  const HRESULT read = GetInputLinkModeMML(import, mode, level);
  if (Failed(read)) return E_FAIL;
  // An import whose source is gone still knows the kind of its link, but counts as one without link.
  const bool isLinked = read != S_FALSE && (HasInput(copied) || fallback) && !IsSourceDeleted(copied);
  infos.inputLinkMode = isLinked ? mode : ZORFmInputLinkMode_NoInput;
  infos.inputLinkLevel = level;
  if (!isLinked) return S_OK;

  switch (mode) {
    case ZORFmInputLinkMode_LocalInput:
    case ZORFmInputLinkMode_RefRefInput:
      if (source) return TakeElementOrInput(source, fallback, infos);
      if (fallback) infos.sourceElement = fallback;
      return S_OK;
    case ZORFmInputLinkMode_RefInstInput:
    case ZORFmInputLinkMode_PositionedRepRep:
      if (level != ZORFmMMLLevel_Phase1) return level == ZORFmMMLLevel_Phase2 ? E_NOTIMPL : E_FAIL;
      return source ? TakeLinkedElement(source, fallback, infos) : S_OK;
    case ZORFmInputLinkMode_NoInput:
    case ZORFmInputLinkMode_Unknown:
      return S_OK;
    default:
      return E_FAIL;
  }
}

// What a link tells about the products of an assembly, and about publications.
#include <memory>

#include "ArgumentError.h"
#include "LinkInput.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIAlias.h"
#include "ZORIConnector.h"
#include "ZORILinkableObject.h"
#include "ZORIMovable.h"
#include "ZORIPrdContextInput.h"
#include "ZORIProduct.h"
#include "ZORIXDLInput.h"
#include "ZORMathTransformation.h"
#include "ZORPathElement.h"

namespace {

// The kinds of links that answer the questions below in different ways.
enum class LinkKind { Local, ToPart, ToInstance, NotSupported, Invalid };

LinkKind LinkKindOf(const LinkInput& input) {
  switch (input.mode) {
    case ZORFmInputLinkMode_LocalInput:
      return LinkKind::Local;
    case ZORFmInputLinkMode_RefRefInput:
    case ZORFmInputLinkMode_RefInstInput:
      if (input.level == ZORFmMMLLevel_Phase2) return LinkKind::NotSupported;
      if (input.level != ZORFmMMLLevel_Phase1) return LinkKind::Invalid;
      return input.mode == ZORFmInputLinkMode_RefRefInput ? LinkKind::ToPart : LinkKind::ToInstance;
    case ZORFmInputLinkMode_PositionedRepRep:
      return input.level == ZORFmMMLLevel_Phase0 ? LinkKind::Invalid : LinkKind::NotSupported;
    default:
      return LinkKind::Invalid;
  }
}

HRESULT ProductBehind(ZORBaseUnknown* pointed, ZORISpecObject** product) {
  const ZORIConnector_var connector(pointed);
  ZORIProduct_var found;
  if (connector) connector->GetProduct(found.Receive());
  ZORISpecObject_var feature(found);
  return feature ? HandOut(feature, product) : E_FAIL;
}

// Returns the alias of the part that the link leads to. In the full name of a publication, it stands for the
// part's document.
ZORUnicodeString AliasOfDocument(ZORIXDLInput& link) {
  ZORILinkableObject_var target;
  link.GetLinkTarget(target.Receive());
  const ZORIAlias_var part(TrevalonDocumentServices::GetPart(target));
  return part ? part->GetAlias() : "";
}

}  // namespace

// ---- Products

HRESULT TrevalonMMLServices::AddMMLObjectsToPath(ZORPathElement* path, ZORBaseUnknown* object) {
  ZORIProduct_var product(object);
  if (!path || !product) return E_FAIL;
  while (product) {
    path->AddFatherElement(product, nullptr);
    ZORIProduct_var father;
    product->GetFatherProduct(father.Receive());
    product = father;
  }
  return S_OK;
}

HRESULT TrevalonMMLServices::GetMMLTransfo(ZORBaseUnknown* import, ZORMathTransformation** transformation) {
  if (!import || !transformation) return ArgumentError();
  *transformation = nullptr;
  if (!HasMML(import)) return S_FALSE;
  LinkInput input;
  if (Failed(input.Read(import)) || input.mode <= 0) return E_FAIL;
  if (input.mode <= ZORFmInputLinkMode_RefRefInput) return S_OK;  // without an instance, nothing is moved
  const LinkKind kind = LinkKindOf(input);
  if (kind != LinkKind::ToInstance) return kind == LinkKind::NotSupported ? E_NOTIMPL : E_FAIL;

  ZORISpecObject_var source, target;
  if (Failed(GetSourceProductMML(import, &source.Receive())) ||
      Failed(GetTargetProductMML(import, &target.Receive()))) {
    return E_FAIL;
  }
  const ZORIMovable_var moved(source), reference(target);
  if (!moved || !reference) return E_FAIL;
  auto position = std::make_unique<ZORMathTransformation>();
  int status = 0;
  if (Failed(moved->GetPosition(*position, reference, &status, 1))) return E_FAIL;
  *transformation = position.release();
  return S_OK;
}

// Never gives a transformation, and fails for a link to another instance. Use GetMMLTransfo instead.
HRESULT TrevalonMMLServices::GetProductTransfo(ZORBaseUnknown* import,
                                               ZORMathTransformation** transformation) {
  if (!import || !transformation) return ArgumentError();
  *transformation = nullptr;
  if (!HasMML(import)) return S_FALSE;
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  if (input.mode != ZORFmInputLinkMode_RefInstInput) return S_OK;
  return LinkKindOf(input) == LinkKind::Invalid ? E_FAIL : E_NOTIMPL;
}

HRESULT TrevalonMMLServices::GetSourceProductMML(ZORBaseUnknown* import, ZORISpecObject** product) {
  if (!import || !product) return ArgumentError();
  *product = nullptr;
  LinkInput input;
  if (!HasMML(import) || Failed(input.Read(import))) return E_FAIL;
  ZORBaseUnknown_var pointed;
  switch (LinkKindOf(input)) {
    case LinkKind::ToPart:
      if (const ZORIXDLInput_var link = input.feature) link->GetPointedObject(pointed.Receive());
      return ProductBehind(pointed, product);
    case LinkKind::ToInstance:
      if (const ZORIPrdContextInput_var link = input.feature) link->GetRelayFeature(pointed.Receive());
      return ProductBehind(pointed, product);
    case LinkKind::NotSupported:
      return E_NOTIMPL;
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonMMLServices::GetTargetProductMML(ZORBaseUnknown* import, ZORISpecObject** product) {
  if (!import || !product) return ArgumentError();
  *product = nullptr;
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  ZORISpecObject_var found;
  const LinkKind kind = LinkKindOf(input);
  if (kind == LinkKind::ToPart) {
    ZORBaseUnknown_var unique;
    TrevalonDocumentServices::GetUniqueProduct(import, &unique.Receive());
    found = unique;
  } else if (kind == LinkKind::ToInstance) {
    const ZORIPrdContextInput_var link(input.feature);
    ZORIProduct_var context;
    if (link) link->GetContextProduct(context.Receive());
    found = context;
  } else {
    return kind == LinkKind::NotSupported ? E_NOTIMPL : E_FAIL;
  }
  return found ? HandOut(found, product) : E_FAIL;
}

// ---- Publications

// No link can tell its path and publication: the failure only says why.
HRESULT TrevalonMMLServices::GetPathAndPublicationMML(ZORBaseUnknown* import,
                                                      ZORListValZORUnicodeString& path,
                                                      ZORUnicodeString& publication) {
  path = ZORListValZORUnicodeString();
  publication = "";
  if (!import) return ArgumentError();
  LinkInput input;
  return Failed(input.Read(import)) || LinkKindOf(input) == LinkKind::Invalid ? E_FAIL : E_NOTIMPL;
}

HRESULT TrevalonMMLServices::GetPublicationNameMML(ZORBaseUnknown* import, const ZORFmPublicationNameMode&,
                                                   ZORUnicodeString& name) {
  name = "";
  if (!import) return ArgumentError();
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  switch (LinkKindOf(input)) {
    case LinkKind::ToPart: {
      const ZORIXDLInput_var link(input.feature);
      ZORUnicodeString ownName;
      if (!link || Failed(link->GetLinkName(ownName))) return E_FAIL;
      const ZORUnicodeString alias = AliasOfDocument(*link);
      name = alias.IsEmpty() ? ownName : alias + "!" + ownName;
      return alias.IsEmpty() ? E_FAIL : S_OK;  // without alias, the name isn't complete
    }
    case LinkKind::ToInstance: {
      const Attribute connector(input.feature, "_CntrName");
      if (!ZORIPrdContextInput_var(input.feature) || !connector.IsValued()) return E_FAIL;
      name = connector.access->GetString(connector.key);
      return S_OK;
    }
    case LinkKind::Invalid:
      return E_FAIL;
    default:
      return E_NOTIMPL;
  }
}

HRESULT TrevalonMMLServices::IsAssociatedWithPublication(ZORBaseUnknown* import, ZORBoolean& answer) {
  answer = FALSE;
  if (!import) return ArgumentError();
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  switch (LinkKindOf(input)) {
    case LinkKind::Local:
      return S_FALSE;
    case LinkKind::ToPart: {
      const ZORIXDLInput_var link(input.feature);
      ZORUnicodeString name;
      if (!link) return E_FAIL;
      answer = Succeeded(link->GetLinkName(name));
      return S_OK;
    }
    case LinkKind::ToInstance: {
      const Attribute connector(input.feature, "_CntrName");
      if (!ZORIPrdContextInput_var(input.feature) || !connector) return E_FAIL;
      answer = connector.IsValued();
      return S_OK;
    }
    case LinkKind::NotSupported:
      return E_NOTIMPL;
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonMMLServices::SetImportNameWithPublicationNameMMLIfNecessary(ZORBaseUnknown* import,
                                                                            ZORBoolean redraw) {
  if (!import) return ArgumentError();
  constexpr auto Mode = static_cast<ZORFmPublicationNameMode>(2);  // isn't read
  ZORBoolean isPublished = FALSE;
  if (Failed(IsAssociatedWithPublication(import, isPublished))) return E_FAIL;
  if (!isPublished) return S_FALSE;
  ZORUnicodeString name;
  if (Failed(GetPublicationNameMML(import, Mode, name)) ||
      Failed(TrevalonImportAttributesServices::SetImportName(import, name))) {
    return E_FAIL;
  }
  return redraw ? TrevalonBaseUIServices::RedrawNode(import) : S_OK;
}

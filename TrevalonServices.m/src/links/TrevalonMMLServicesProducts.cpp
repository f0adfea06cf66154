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

// The kinds of links, as far as their answers differ.
enum class Kind { Local, ToPart, ToInstance, NotSupported, Invalid };

Kind KindOf(const LinkInput& input) {
  switch (input.mode) {
    case ZORFmInputLinkMode_LocalInput:
      return Kind::Local;
    case ZORFmInputLinkMode_RefRefInput:
    case ZORFmInputLinkMode_RefInstInput:
      if (input.level == ZORFmMMLLevel_Phase2) return Kind::NotSupported;
      if (input.level != ZORFmMMLLevel_Phase1) return Kind::Invalid;
      return input.mode == ZORFmInputLinkMode_RefRefInput ? Kind::ToPart : Kind::ToInstance;
    case ZORFmInputLinkMode_PositionedRepRep:
      return input.level == ZORFmMMLLevel_Phase0 ? Kind::Invalid : Kind::NotSupported;
    default:
      return Kind::Invalid;
  }
}

HRESULT ProductBehind(ZORBaseUnknown* stands, ZORISpecObject** product) {
  const ZORIConnector_var connector(stands);
  ZORIProduct_var found;
  if (connector) connector->GetProduct(found.Receive());
  ZORISpecObject_var feature(found);
  return feature ? HandOut(feature, product) : E_FAIL;
}

// The alias of its part: to look for roots takes long in a large document.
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
  if (input.mode <= ZORFmInputLinkMode_RefRefInput) return S_OK;
  const Kind kind = KindOf(input);
  if (kind != Kind::ToInstance) return kind == Kind::NotSupported ? E_NOTIMPL : E_FAIL;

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

HRESULT TrevalonMMLServices::GetProductTransfo(ZORBaseUnknown* import,
                                               ZORMathTransformation** transformation) {
  if (!import || !transformation) return ArgumentError();
  *transformation = nullptr;
  if (!HasMML(import)) return S_FALSE;
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  if (input.mode != ZORFmInputLinkMode_RefInstInput) return S_OK;
  return KindOf(input) == Kind::Invalid ? E_FAIL : E_NOTIMPL;
}

HRESULT TrevalonMMLServices::GetSourceProductMML(ZORBaseUnknown* import, ZORISpecObject** product) {
  if (!import || !product) return ArgumentError();
  *product = nullptr;
  LinkInput input;
  if (!HasMML(import) || Failed(input.Read(import))) return E_FAIL;
  ZORBaseUnknown_var stands;
  switch (KindOf(input)) {
    case Kind::ToPart:
      if (const ZORIXDLInput_var link = input.feature) link->GetPointedObject(stands.Receive());
      return ProductBehind(stands, product);
    case Kind::ToInstance:
      if (const ZORIPrdContextInput_var link = input.feature) link->GetRelayFeature(stands.Receive());
      return ProductBehind(stands, product);
    case Kind::NotSupported:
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
  const Kind kind = KindOf(input);
  if (kind == Kind::ToPart) {
    ZORBaseUnknown_var unique;
    TrevalonDocumentServices::GetUniqueProduct(import, &unique.Receive());
    found = unique;
  } else if (kind == Kind::ToInstance) {
    const ZORIPrdContextInput_var link(input.feature);
    ZORIProduct_var context;
    if (link) link->GetContextProduct(context.Receive());
    found = context;
  } else {
    return kind == Kind::NotSupported ? E_NOTIMPL : E_FAIL;
  }
  return found ? HandOut(found, product) : E_FAIL;
}

// ---- Publications

HRESULT TrevalonMMLServices::GetPathAndPublicationMML(ZORBaseUnknown* import,
                                                      ZORListValZORUnicodeString& path,
                                                      ZORUnicodeString& publication) {
  path = ZORListValZORUnicodeString();
  publication = "";
  if (!import) return ArgumentError();
  LinkInput input;
  return Failed(input.Read(import)) || KindOf(input) == Kind::Invalid ? E_FAIL : E_NOTIMPL;
}

HRESULT TrevalonMMLServices::GetPublicationNameMML(ZORBaseUnknown* import, const ZORFmPublicationNameMode&,
                                                   ZORUnicodeString& name) {
  name = "";
  if (!import) return ArgumentError();
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  switch (KindOf(input)) {
    case Kind::ToPart: {
      const ZORIXDLInput_var link(input.feature);
      ZORUnicodeString ownName;
      if (!link || Failed(link->GetLinkName(ownName))) return E_FAIL;
      const ZORUnicodeString alias = AliasOfDocument(*link);
      name = alias.IsEmpty() ? ownName : alias + "!" + ownName;
      return alias.IsEmpty() ? E_FAIL : S_OK;
    }
    case Kind::ToInstance: {
      const Attribute connector(input.feature, "_CntrName");
      if (!ZORIPrdContextInput_var(input.feature) || !connector.IsValued()) return E_FAIL;
      name = connector.access->GetString(connector.key);
      return S_OK;
    }
    case Kind::Invalid:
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
  switch (KindOf(input)) {
    case Kind::Local:
      return S_FALSE;
    case Kind::ToPart: {
      const ZORIXDLInput_var link(input.feature);
      ZORUnicodeString name;
      if (!link) return E_FAIL;
      answer = Succeeded(link->GetLinkName(name));
      return S_OK;
    }
    case Kind::ToInstance: {
      const Attribute connector(input.feature, "_CntrName");
      if (!ZORIPrdContextInput_var(input.feature) || !connector) return E_FAIL;
      answer = connector.IsValued();
      return S_OK;
    }
    case Kind::NotSupported:
      return E_NOTIMPL;
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonMMLServices::SetImportNameWithPublicationNameMMLIfNecessary(ZORBaseUnknown* import,
                                                                            ZORBoolean redraw) {
  if (!import) return ArgumentError();
  constexpr auto Mode = static_cast<ZORFmPublicationNameMode>(2);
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

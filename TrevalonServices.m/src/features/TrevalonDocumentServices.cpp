#include "TrevalonDocumentServices.h"

#include "ArgumentError.h"
#include "TrevalonDocumentOldServices.h"
#include "ZORDocument.h"
#include "ZORILinkableObject.h"
#include "ZORIMovable.h"
#include "ZORIProduct.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"
#include "ZORSession.h"

namespace {

template <class Interface>
HRESULT TellWhetherIs(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  answer = ZORHandle<Interface>(object) ? TRUE : FALSE;
  return S_OK;
}

ZORDocument* DocumentOf(const ZORILinkableObject_var& object) {
  return object ? object->GetDocument() : nullptr;
}

ZORISpecObject_var ReferenceOf(const ZORISpecObject_var& feature) {
  ZORISpecObject_var reference;
  feature->GetReference(reference.Receive());
  return reference;
}

}  // namespace

ZORDocument* TrevalonDocumentServices::GetDocument(ZORBaseUnknown* object, const ZORUnicodeString& type) {
  if (!object) return nullptr;
  ZORDocument* document = ZORSpecGetObjectDocument(object);
  if (document && !type.IsEmpty() && !(document->GetType() == type)) return nullptr;
  return document;
}

ZORISpecObject_var TrevalonDocumentServices::GetPart(ZORBaseUnknown* object) {
  if (!object) return nullptr;
  if (ZORIPrtPart_var(object)) return object;
  return ZORMfBRepServices::GetPart(object);
}

HRESULT TrevalonDocumentServices::GetPartName(ZORBaseUnknown* object, ZORUnicodeString& name) {
  return TrevalonDocumentOldServices::GetPartName(object, name);
}

GUID TrevalonDocumentServices::GetProductIID() { return IID_ZORIProduct; }

HRESULT TrevalonDocumentServices::GetProductTransfo(ZORBaseUnknown* object, ZORMathTransformation& position) {
  if (!object) return ArgumentError();
  const ZORIMovable_var movable(object);
  return movable ? movable->GetPosition(position) : E_FAIL;
}

HRESULT TrevalonDocumentServices::GetProductsFromDocument(ZORBaseUnknown* object,
                                                          ZORBaseUnknown* startProduct,
                                                          ZORListValZORBaseUnknown_var& products,
                                                          ZORBoolean chain) {
  return TrevalonDocumentOldServices::GetProductsFromDocument(object, startProduct, products, chain);
}

HRESULT TrevalonDocumentServices::GetPtrSession(ZORSession*& session) {
  session = ZORSession::GetPtrSession();
  return session ? S_OK : E_FAIL;
}

HRESULT TrevalonDocumentServices::GetRootProduct(ZORBaseUnknown* object, ZORBaseUnknown** product) {
  if (!object || !product) return ArgumentError();
  *product = nullptr;
  return TrevalonDocumentOldServices::GetRootProduct(object, product);
}

HRESULT TrevalonDocumentServices::GetStorageName(ZORBaseUnknown* object, ZORUnicodeString& name) {
  name = "";
  return TrevalonDocumentOldServices::GetStorageName(object, name);
}

HRESULT TrevalonDocumentServices::GetUniqueProduct(ZORBaseUnknown* object, ZORBaseUnknown** product) {
  if (!object || !product) return ArgumentError();
  *product = nullptr;
  ZORListValZORBaseUnknown_var products;
  GetProductsFromDocument(object, nullptr, products, FALSE);
  if (products.Size() != 1 || !ZORIProduct_var(products[1])) return E_FAIL;
  return HandOut(products[1], product);
}

HRESULT TrevalonDocumentServices::IsAPart(ZORBaseUnknown* object, ZORBoolean& isAPart) {
  return TellWhetherIs<ZORIPrtPart>(object, isAPart);
}

HRESULT TrevalonDocumentServices::IsAProduct(ZORBaseUnknown* object, ZORBoolean& isAProduct) {
  return TellWhetherIs<ZORIProduct>(object, isAProduct);
}

HRESULT TrevalonDocumentServices::IsDocumentDirty(ZORBaseUnknown* object, ZORBoolean& dirty) {
  dirty = FALSE;
  if (!object) return ArgumentError();
  const ZORDocument* document = DocumentOf(object);
  if (!document) return E_FAIL;
  dirty = document->IsDirty() ? TRUE : FALSE;
  return S_OK;
}

ZORBoolean TrevalonDocumentServices::ValidProductForImport(ZORBaseUnknown* object) {
  if (!ZORIProduct_var(object)) return FALSE;
  const ZORBaseUnknown* implementation = object->GetImpl();
  return !(implementation ? implementation : object)->IsAKindOf("ZOR3DDCOL");
}

HRESULT TrevalonDocumentServices::SwapDocumentLinksForCCP(ZORBaseUnknown* object) {
  if (!object) return ArgumentError();
  const ZORISpecObject_var feature(object);
  if (!feature) return E_FAIL;
  ZORDocument* document = DocumentOf(feature);
  ZORDocument* referenced = DocumentOf(ReferenceOf(feature));
  if (!document || !referenced) return E_FAIL;
  document->SetDocumentToSave(referenced);
  return S_OK;
}

HRESULT TrevalonDocumentServices::IsExplosedDocument(ZORBaseUnknown* object, ZORBoolean& exploded) {
  return TrevalonDocumentOldServices::IsExplosedDocument(object, exploded);
}

HRESULT TrevalonDocumentServices::IsVyxINQalData(ZORBaseUnknown* object, ZORBoolean& isOldData) {
  isOldData = FALSE;
  return object ? E_NOTIMPL : ArgumentError();
}

HRESULT TrevalonDocumentServices::GetRepresentationReference(ZORBaseUnknown*, ZORBaseUnknown** reference) {
  if (reference) *reference = nullptr;
  return E_NOTIMPL;
}

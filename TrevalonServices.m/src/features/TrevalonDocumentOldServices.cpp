#include "TrevalonDocumentOldServices.h"

#include "ArgumentError.h"
#include "TrevalonDocumentServices.h"
#include "ZORDocument.h"
#include "ZORIProduct.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"

namespace {

ZORIProduct_var FatherProductOf(const ZORIProduct_var& product) {
  ZORIProduct_var father;
  product->GetFatherProduct(father.Receive());
  return father;
}

// Whether GetProductsFromDocument lists the part's product when `chain` is off. It is left out only when it
// tells that it refers to no object. When it can't tell, it is listed.
bool IsListed(const ZORIProduct_var& product) {
  ZORBaseUnknown_var referenced;
  return Failed(product->GetReferencedObject(1, referenced.Receive())) || referenced;
}

}  // namespace

HRESULT TrevalonDocumentOldServices::GetPartName(ZORBaseUnknown* object, ZORUnicodeString& name) {
  name = "";
  if (!object) return ArgumentError();
  ZORBaseUnknown_var found;
  TrevalonDocumentServices::GetUniqueProduct(object, &found.Receive());
  const ZORIProduct_var product(found);
  return product ? product->GetPrdName(name) : E_FAIL;
}

HRESULT TrevalonDocumentOldServices::GetProductsFromDocument(ZORBaseUnknown* object,
                                                             ZORBaseUnknown* startProduct,
                                                             ZORListValZORBaseUnknown_var& products,
                                                             ZORBoolean chain) {
  if (!object) return ArgumentError();
  const ZORIPrtPart_var part(TrevalonDocumentServices::GetPart(object));
  if (!part) return E_FAIL;
  ZORIProduct_var product;
  part->GetProduct(product.Receive());
  if (!product) return E_FAIL;

  if (chain) {
    for (ZORIProduct_var next(startProduct); next; next = FatherProductOf(next)) products.Append(next);
    return S_OK;
  }
  if (!IsListed(product)) return E_FAIL;
  products.Append(product);
  return S_OK;
}

HRESULT TrevalonDocumentOldServices::GetRootProduct(ZORBaseUnknown* object, ZORBaseUnknown** product) {
  ZORIProduct_var root(object);
  if (!root) return E_FAIL;
  while (const ZORIProduct_var father = FatherProductOf(root)) root = father;
  ZORBaseUnknown_var found(root);
  return HandOut(found, product);
}

HRESULT TrevalonDocumentOldServices::GetStorageName(ZORBaseUnknown* object, ZORUnicodeString& name) {
  if (!object) return ArgumentError();
  const ZORDocument* document = TrevalonDocumentServices::GetDocument(object, "");
  if (!document) return E_FAIL;
  name = document->StorageName();
  return S_OK;
}

HRESULT TrevalonDocumentOldServices::IsExplosedDocument(ZORBaseUnknown* object, ZORBoolean& exploded) {
  if (!object) return ArgumentError();
  exploded = FALSE;
  return TrevalonDocumentServices::GetDocument(object, "") ? E_NOTIMPL : E_FAIL;
}

// Where a feature lives: its document, part, products and session. Callers must release what they get through
// a pointer, except documents and the session, which belong to the host.
#pragma once

#include "ZORLists.h"

class ZORDocument;
class ZORMathTransformation;
class ZORSession;

class TrevalonDocumentServices {
 public:
  // The object's document, if it is of that type; an empty name takes any type.
  static ZORDocument* GetDocument(ZORBaseUnknown* object, const ZORUnicodeString& type);
  static ZORISpecObject_var GetPart(ZORBaseUnknown* object);
  static HRESULT GetPartName(ZORBaseUnknown* object, ZORUnicodeString& name);
  static GUID GetProductIID();
  static HRESULT GetProductTransfo(ZORBaseUnknown* object, ZORMathTransformation& position);
  // Appends the part's product or, with `chain`, the start product and all products above it.
  static HRESULT GetProductsFromDocument(ZORBaseUnknown* object, ZORBaseUnknown* startProduct,
                                         ZORListValZORBaseUnknown_var& products, ZORBoolean chain);
  static HRESULT GetPtrSession(ZORSession*& session);
  static HRESULT GetRootProduct(ZORBaseUnknown* object, ZORBaseUnknown** product);
  static HRESULT GetStorageName(ZORBaseUnknown* object, ZORUnicodeString& name);
  static HRESULT GetUniqueProduct(ZORBaseUnknown* object, ZORBaseUnknown** product);

  static HRESULT IsAPart(ZORBaseUnknown* object, ZORBoolean& isAPart);
  static HRESULT IsAProduct(ZORBaseUnknown* object, ZORBoolean& isAProduct);
  static HRESULT IsDocumentDirty(ZORBaseUnknown* object, ZORBoolean& dirty);
  static ZORBoolean ValidProductForImport(ZORBaseUnknown* object);

  // Call it for a pasted feature. If this feature follows a reference feature in another document, the next
  // save of the pasted feature's document saves the other one, too. E_FAIL without reference feature.
  static HRESULT SwapDocumentLinksForCCP(ZORBaseUnknown* object);

  // These ask for kinds of documents and data that this system doesn't have. They answer E_NOTIMPL.
  static HRESULT IsExplosedDocument(ZORBaseUnknown* object, ZORBoolean& exploded);
  static HRESULT IsVyxINQalData(ZORBaseUnknown* object, ZORBoolean& isOldData);
  static HRESULT GetRepresentationReference(ZORBaseUnknown* object, ZORBaseUnknown** reference);
};

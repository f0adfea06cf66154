// Where a feature lives: its document, part, products and session. Documents and the session are the host's
// and carry no reference for the caller; everything else handed out does.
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

  // Call it after a paste: the document that the pasted feature refers to is then saved together with its
  // own.
  static HRESULT SwapDocumentLinksForCCP(ZORBaseUnknown* object);

  // Kinds of documents and data that this system doesn't have: E_NOTIMPL.
  static HRESULT IsExplosedDocument(ZORBaseUnknown* object, ZORBoolean& exploded);
  static HRESULT IsVyxINQalData(ZORBaseUnknown* object, ZORBoolean& isOldData);
  static HRESULT GetRepresentationReference(ZORBaseUnknown* object, ZORBaseUnknown** reference);
};

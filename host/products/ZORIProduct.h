// A product: the reference product of a part, or an instance in an assembly. Imports from other instances are
// made under an instance of their part, which is then one of the part's contexts. The reference product keeps
// the contexts: an instance asks it about them. A context keeps its index, which counts from 1.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIConnector;
using ZORIConnector_var = ZORHandle<ZORIConnector>;
class ZORILinkableObject;
class ZORISpecObject;
class ZORMathTransformation;

class ZORIProduct : public ZORInterface<ZORIProduct> {
 public:
  // The product above an instance; none at the root.
  virtual HRESULT GetFatherProduct(ZORIProduct*& father) = 0;
  // The name of the product's part. Without part, or while that isn't open, the product's own.
  virtual HRESULT GetPrdName(ZORUnicodeString& name) = 0;
  // When this succeeds without giving an object, lists don't show the part's product.
  virtual HRESULT GetReferencedObject(int one, ZORBaseUnknown*& object) = 0;
  // A connector of this instance on an element of its part.
  virtual HRESULT CreateConnector(ZORILinkableObject* element, const ZORIConnector_var& none,
                                  ZORIConnector*& connector) = 0;

  // Makes an instance below this product of an assembly: of the part, if one is given.
  virtual HRESULT AddInstance(ZORISpecObject* part, const ZORMathTransformation& position,
                              ZORIProduct*& instance) = 0;

  // The highest index that a context has.
  virtual int GetContextCount() = 0;
  // The instance at this index; null while its assembly isn't open.
  virtual HRESULT GetContext(int index, ZORISpecObject*& context) = 0;
  // Adds a context at the first free index.
  virtual HRESULT AddContext(ZORIProduct* context, int& index) = 0;
  virtual HRESULT RemoveContext(int index) = 0;
  virtual HRESULT AddContextInput(int index, ZORISpecObject* input) = 0;
  // Deletes the input when it is left without context and without user.
  virtual HRESULT RemoveContextInput(int index, ZORISpecObject* input) = 0;
  // A new list that the caller deletes, or none.
  virtual HRESULT ListContextInputs(int index, ZORListValZORBaseUnknown_var*& inputs) = 0;
};

using ZORIProduct_var = ZORHandle<ZORIProduct>;

inline constexpr IID IID_ZORIProduct = ZORInterfaceId<ZORIProduct>;

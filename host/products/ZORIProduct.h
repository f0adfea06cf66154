// A product is the root of an assembly, an instance in an assembly, or the reference product of a part, which
// stands for the part itself. When a part imports from another instance, the link is made for one instance of
// the importing part. That instance is then called a context of the part. The reference product keeps the
// contexts of its part; the part's instances pass all calls about contexts on to it. Each context has an
// index, which counts from 1 and never changes.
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
  // This host can't tell: the answer is always E_NOTIMPL, and the object null.
  virtual HRESULT GetReferencedObject(int one, ZORBaseUnknown*& object) = 0;
  // Makes a connector: it refers to an element of the instance's part, as seen through this instance.
  virtual HRESULT CreateConnector(ZORILinkableObject* element, const ZORIConnector_var& none,
                                  ZORIConnector*& connector) = 0;

  // Makes an instance of `part` below this product, which must belong to an assembly. If `part` is null, the
  // new instance can only hold other products.
  virtual HRESULT AddInstance(ZORISpecObject* part, const ZORMathTransformation& position,
                              ZORIProduct*& instance) = 0;

  // Contexts are the instances of the part for which links to other instances were made. Returns the highest
  // index that one of them has.
  virtual int GetContextCount() = 0;
  // The instance at this index. Null when the index is free, when the instance was deleted, and while the
  // assembly isn't open.
  virtual HRESULT GetContext(int index, ZORISpecObject*& context) = 0;
  // Adds a context at the first free index.
  virtual HRESULT AddContext(ZORIProduct* context, int& index) = 0;
  virtual HRESULT RemoveContext(int index) = 0;
  virtual HRESULT AddContextInput(int index, ZORISpecObject* input) = 0;
  // Takes the link input from this context, and deletes the input when no other context and no user is left.
  virtual HRESULT RemoveContextInput(int index, ZORISpecObject* input) = 0;
  // Gives a new list, which is empty without inputs. The caller deletes it. Null when there is no such index.
  virtual HRESULT ListContextInputs(int index, ZORListValZORBaseUnknown_var*& inputs) = 0;
};

using ZORIProduct_var = ZORHandle<ZORIProduct>;

inline constexpr IID IID_ZORIProduct = ZORInterfaceId<ZORIProduct>;

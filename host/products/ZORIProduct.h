// A product: the reference product of a part, or an instance in an assembly. Contexts, under which instances
// link to each other, belong to the reference product: an instance passes these calls on. Their indices run
// from 1 and never move.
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
  // The name of its part; without one, its own.
  virtual HRESULT GetPrdName(ZORUnicodeString& name) = 0;
  // Success without an object hides the part's product from lists.
  virtual HRESULT GetReferencedObject(int one, ZORBaseUnknown*& object) = 0;
  // A connector of this instance on an element of its part.
  virtual HRESULT CreateConnector(ZORILinkableObject* element, const ZORIConnector_var& none,
                                  ZORIConnector*& connector) = 0;

  // Makes an instance below this product of an assembly: of the part, if one is given.
  virtual HRESULT AddInstance(ZORISpecObject* part, const ZORMathTransformation& position,
                              ZORIProduct*& instance) = 0;

  // The highest index in use.
  virtual int GetContextCount() = 0;
  // None while the assembly isn't open.
  virtual HRESULT GetContext(int index, ZORISpecObject*& context) = 0;
  // Takes a freed place, or the end.
  virtual HRESULT AddContext(ZORIProduct* context, int& index) = 0;
  virtual HRESULT RemoveContext(int index) = 0;
  virtual HRESULT AddContextInput(int index, ZORISpecObject* input) = 0;
  // Deletes an input that is left without context and user.
  virtual HRESULT RemoveContextInput(int index, ZORISpecObject* input) = 0;
  // A new list that the caller deletes, or none.
  virtual HRESULT ListContextInputs(int index, ZORListValZORBaseUnknown_var*& inputs) = 0;
};

using ZORIProduct_var = ZORHandle<ZORIProduct>;

inline constexpr IID IID_ZORIProduct = ZORInterfaceId<ZORIProduct>;

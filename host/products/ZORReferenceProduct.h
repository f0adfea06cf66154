// The product of a part that stands in no assembly: its own root, at the origin, without contexts or
// connectors. It is named as the part and doesn't keep it alive.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORIMovable.h"
#include "ZORIProduct.h"

class ZORReferenceProduct : public ZORIProduct, public ZORIMovable {
 public:
  explicit ZORReferenceProduct(ZORBaseUnknown* part) : m_part(part) {}

  HRESULT GetFatherProduct(ZORIProduct*& father) override;
  HRESULT GetPrdName(ZORUnicodeString& name) override;
  HRESULT GetReferencedObject(int one, ZORBaseUnknown*& object) override;
  HRESULT CreateConnector(ZORILinkableObject* element, const ZORIConnector_var& none,
                          ZORIConnector*& connector) override;

  int GetContextCount() override { return 0; }
  HRESULT GetContext(int index, ZORISpecObject*& context) override;
  HRESULT AddContext(ZORIProduct* context, int& index) override;
  HRESULT RemoveContext(int) override { return S_FALSE; }
  HRESULT AddContextInput(int, ZORISpecObject*) override { return E_FAIL; }
  HRESULT RemoveContextInput(int, ZORISpecObject*) override { return S_FALSE; }
  HRESULT ListContextInputs(int index, ZORListValZORBaseUnknown_var*& inputs) override;

  HRESULT GetPosition(ZORMathTransformation& position, ZORIMovable* reference, int* status,
                      int mode) override;

  // Products of the same part are equal.
  ZORBoolean IsEqual(const ZORBaseUnknown* other) const override;

 private:
  ZORBaseUnknown_WR m_part;
};

#include "ZORReferenceProduct.h"

#include "ZORIAlias.h"
#include "ZORMathTransformation.h"

HRESULT ZORReferenceProduct::GetFatherProduct(ZORIProduct*& father) {
  father = nullptr;
  return S_FALSE;
}

HRESULT ZORReferenceProduct::GetPrdName(ZORUnicodeString& name) {
  const ZORIAlias_var part(m_part.Get());
  if (!part) return E_FAIL;
  name = part->GetAlias();
  return S_OK;
}

HRESULT ZORReferenceProduct::GetReferencedObject(int, ZORBaseUnknown*& object) {
  object = nullptr;
  return E_NOTIMPL;
}

HRESULT ZORReferenceProduct::CreateConnector(ZORILinkableObject*, const ZORIConnector_var&,
                                             ZORIConnector*& connector) {
  connector = nullptr;
  return E_FAIL;
}

HRESULT ZORReferenceProduct::GetContext(int, ZORISpecObject*& context) {
  context = nullptr;
  return S_FALSE;
}

HRESULT ZORReferenceProduct::AddContext(ZORIProduct*, int& index) {
  index = 0;
  return E_FAIL;
}

HRESULT ZORReferenceProduct::ListContextInputs(int, ZORListValZORBaseUnknown_var*& inputs) {
  inputs = nullptr;
  return S_FALSE;
}

HRESULT ZORReferenceProduct::GetPosition(ZORMathTransformation& position, ZORIMovable*, int*, int) {
  position = ZORMathTransformation();
  return S_OK;
}

ZORBoolean ZORReferenceProduct::IsEqual(const ZORBaseUnknown* other) const {
  const auto* product = dynamic_cast<const ZORReferenceProduct*>(other);
  return product && product->m_part == m_part;
}

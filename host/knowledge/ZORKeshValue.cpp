#include "ZORKeshValue.h"

#include "ZORParmDictionary.h"

ZORIValue_var ZORKeshValue::Make(ZORKeshContent content) {
  return ZORIValue_var::Adopt(new ZORKeshValue(std::move(content)));
}
ZORIValue_var ZORKeshValue::OfBoolean(bool value) { return Make(value ? ZORKesh::True : ZORKesh::False); }
ZORIValue_var ZORKeshValue::OfInteger(int value) { return Make(value); }
ZORIValue_var ZORKeshValue::OfReal(double value) { return Make(value); }
ZORIValue_var ZORKeshValue::OfString(const ZORUnicodeString& value) { return Make(value); }

HRESULT ZORKeshValue::GetType(ZORIType*& type) const {
  // The kinds of values in the order of ZORKeshContent.
  constexpr TCKind kinds[] = {tk_none, tk_boolean, tk_integer, tk_double, tk_string};
  return ZORParmDictionary::GetBasicType(kinds[m_content.index()], type);
}

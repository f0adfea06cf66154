/*
 * Holds the text of a diagnosis and up to two bodies. GetLocation empties both lists first and
 * leaves a null body out, so either may come back empty.
 */
#include "ZORVGXDiagnosis.h"

#include "ZORBody.h"

ZORVGXDiagnosis::ZORVGXDiagnosis(const ZORUnicodeString& text, const ZORBody_var& first,
                                 const ZORBody_var& second)
    : m_text(text), m_first(first), m_second(second) {}

ZORVGXDiagnosis::~ZORVGXDiagnosis() = default;

HRESULT ZORVGXDiagnosis::GetLocation(ZORListPtrZORBody& first, ZORListPtrZORBody& second) {
  first.RemoveAll();
  second.RemoveAll();
  if (m_first) first.Append(m_first);
  if (m_second) second.Append(m_second);
  return S_OK;
}

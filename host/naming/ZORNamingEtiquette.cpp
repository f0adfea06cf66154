/*
 * Prints trees of labels as text and compares names by that text. Each label prints its children
 * in order, so trees built separately are equal when they print alike.
 */
#include "ZORNamingEtiquette.h"

// Null, or an object that is no name, fails the cast and gives FALSE.
ZORBoolean ZORNamingReference::IsEqual(const ZORBaseUnknown* other) const {
  const auto* name = dynamic_cast<const ZORNamingReference*>(other);
  return name && name->GetPrintable().GetPrintable() == GetPrintable().GetPrintable();
}

ZORNamingEtiquette::ZORNamingEtiquette(const char* kind, const ZORUnicodeString& text,
                                       std::vector<ZORNamingReference_var> children)
    : ZORKind(text), m_kind(kind), m_children(std::move(children)) {}

// Kind K with text T and children that print as A and B gives "K:(T;A;B)".
ZORNamingPrintable ZORNamingEtiquette::GetPrintable() const {
  ZORUnicodeString text = m_kind + ":(" + GetText();
  for (const ZORNamingReference_var& child : m_children) {
    text.Append(";").Append(child->GetPrintable().GetPrintable());
  }
  return ZORNamingPrintable(text.Append(")"));
}

// The new object comes with one reference, which the caller must release.
HRESULT ZORNamingEtiquette::GetKind(ZORNamingReference*& kind) const {
  kind = new ZORNamingReference(m_kind);
  return S_OK;
}

ZORListPtrZORNamingReference* ZORNamingEtiquette::GetChildren() const {
  auto* const children = new ZORListPtrZORNamingReference;
  for (const ZORNamingReference_var& child : m_children) {
    child->AddRef();
    children->Append(child);
  }
  return children;
}

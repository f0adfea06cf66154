// Label: a part of a name that has a kind and children. The label of a face is RSur (Face (Brp (leaf))). That
// of an edge is REdge, with one Face branch for each of its faces, that of a vertex FVertex. FSur and FEdge
// name a face or edge without saying which of its pieces. The text of a Brp label holds key and piece.
#pragma once

#include <vector>

#include "ZORNamingReference.h"

class ZORNamingEtiquette : public ZORKind<ZORNamingEtiquette, ZORNamingReference> {
 public:
  ZORNamingEtiquette(const char* kind, const ZORUnicodeString& text,
                     std::vector<ZORNamingReference_var> children);

  ZORNamingPrintable GetPrintable() const override;
  HRESULT GetKind(ZORNamingReference*& kind) const;
  // A new list of the children, each with a reference. The caller releases them, and deletes the list.
  ZORListPtrZORNamingReference* GetChildren() const;

 private:
  ZORUnicodeString m_kind;
  std::vector<ZORNamingReference_var> m_children;
};
using ZORNamingEtiquette_var = ZORHandle<ZORNamingEtiquette>;

// A label is a part of a name, and has a kind and children. The name of a face is RSur (Face (Brp (leaf))),
// where the leaf stands for the feature that made the face (ZORNamingReference.h). The name of an edge begins
// with REdge, that of a vertex with FVertex; both have one Face branch for each face that meets there. FSur
// and FEdge mean all pieces of a face or edge. The text of a Brp label holds key and piece.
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

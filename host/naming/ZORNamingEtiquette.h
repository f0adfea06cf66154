// Label of a name: a name with a kind and children. A face is RSur (Face (Brp (leaf))), an edge REdge with
// one Face branch for each face, a vertex FVertex; FSur and FEdge name the same without piece. The text of a
// Brp label holds key and piece.
#pragma once

#include <vector>

#include "ZORNamingReference.h"

class ZORNamingEtiquette : public ZORKind<ZORNamingEtiquette, ZORNamingReference> {
 public:
  ZORNamingEtiquette(const char* kind, const ZORUnicodeString& text,
                     std::vector<ZORNamingReference_var> children);

  ZORNamingPrintable GetPrintable() const override;
  HRESULT GetKind(ZORNamingReference*& kind) const;
  // New list with a reference on each; the caller releases, empties and deletes.
  ZORListPtrZORNamingReference* GetChildren() const;

 private:
  ZORUnicodeString m_kind;
  std::vector<ZORNamingReference_var> m_children;
};
using ZORNamingEtiquette_var = ZORHandle<ZORNamingEtiquette>;

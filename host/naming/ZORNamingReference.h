// The name of a face, edge or vertex, or a part of such a name: names are trees of labels (see
// ZORNamingEtiquette.h). In one document, equal texts mean equal names while the makers of the faces exist. A
// leaf of the tree stands for the feature that made a face. Its text is the name that ZORIJournalingSpec
// gives for this feature, or empty when the feature is gone.
#pragma once

#include "ZORKind.h"
#include "ZORListPtr.h"
#include "ZORNamingPrintable.h"

class ZORNamingReference : public ZORRootKind<ZORNamingReference> {
 public:
  explicit ZORNamingReference(const ZORUnicodeString& text) : m_text(text) {}

  virtual ZORNamingPrintable GetPrintable() const { return ZORNamingPrintable(m_text); }
  ZORBoolean IsEqual(const ZORBaseUnknown* other) const override;

 protected:
  const ZORUnicodeString& GetText() const { return m_text; }

 private:
  ZORUnicodeString m_text;
};
using ZORNamingReference_var = ZORHandle<ZORNamingReference>;
using ZORListPtrZORNamingReference = ZORListPtr<ZORNamingReference>;

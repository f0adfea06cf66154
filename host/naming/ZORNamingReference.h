// Name of a cell, or part of one. Equal texts mean equal names while the makers of the faces exist. A leaf
// tells the maker of a face: its text is exactly the journaling name of that feature, or empty when it is
// gone.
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

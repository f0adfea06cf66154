// One warning or fault of an operator: a sentence and, if known, the faces that it is about. Whoever has a
// reference to it gives that back once, by Flush or Release.
#pragma once

#include "ZORGeometryLists.h"

class ZORVGXDiagnosis : public ZORBaseUnknown {
 public:
  explicit ZORVGXDiagnosis(const ZORUnicodeString& text, const ZORBody_var& first = {},
                           const ZORBody_var& second = {});
  ~ZORVGXDiagnosis() override;

  // Fills both lists anew with bodies that hold the faulty faces, borrowed.
  HRESULT GetLocation(ZORListPtrZORBody& first, ZORListPtrZORBody& second);
  ZORUnicodeString GetMessageText() const { return m_text; }
  void Flush() { Release(); }

 private:
  ZORUnicodeString m_text;
  ZORBody_var m_first;
  ZORBody_var m_second;
};

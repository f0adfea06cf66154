// Lets programs replace an input of a functional specification. An application derives a class from it for
// its type, and registers the class for ZORISpecReplace. The class overrides XUMReplace; most of the time it
// only calls BasicReplace there.
//
// While a template is being instantiated, IsElementValidForReplace looks for update cycles. It also refuses
// to replace a specification or set by one of another functional body, if the attribute may not point there.
#pragma once

#include "ZORSpecReplaceExt.h"

class ZOREReplaceFuncSpecAdpt : public ZORSpecReplaceExt {
 public:
  HRESULT IsElementValidForReplace(const ZORUnicodeString& role, const ZORBaseUnknown_var& candidate,
                                   ZORUnicodeString& message, int& diagnostic,
                                   const ZORBaseUnknown_var& old) override;
  HRESULT Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                  const ZORBaseUnknown_var& newValue) override;

  // Tells whether the type accepts the candidate. E_NOTIMPL: the type has no condition of its own. S_FALSE:
  // the host decides.
  virtual HRESULT IsElementValidForXUMReplace(const ZORUnicodeString& role, ZORBaseUnknown* candidate,
                                              ZORUnicodeString& message, ZORBoolean& valid,
                                              ZORBaseUnknown* old);
  // Puts the new value in place of the old one. The default only accepts the old value itself: E_NOTIMPL for
  // any other.
  virtual HRESULT XUMReplace(const ZORUnicodeString& role, ZORBaseUnknown_var& old, ZORBaseUnknown* newValue);

  // Replaces the value as the host does. Without new value, the attribute only loses the old one.
  HRESULT BasicReplace(const ZORUnicodeString& role, ZORBaseUnknown_var& old, ZORBaseUnknown* newValue);

 private:
  HRESULT IsElementValidForXUMReplaceBasic(const ZORUnicodeString& role, ZORBaseUnknown* candidate,
                                           ZORUnicodeString& message, ZORBoolean& valid, ZORBaseUnknown* old);
  // Checks the candidate while a template is being instantiated. The instance goes into `destination` or
  // beside it. Neither `destination` nor `old` is null.
  HRESULT IsFuncElemValidForReplace(const ZORUnicodeString& role, ZORBaseUnknown* candidate,
                                    ZORBaseUnknown* destination, ZORUnicodeString& message, ZORBoolean& valid,
                                    ZORBaseUnknown* old);
  // When the specification modifies `newValue` in place of `old`, both are told that their status may have
  // changed, and the specification joins the chain of modifiers on `newValue`.
  HRESULT FinalMngtAfterReplace(const ZORUnicodeString& role, ZORBaseUnknown* old, ZORBaseUnknown* newValue);
};

// Lets the host replace an input of a functional specification. An application derives a class from it for
// its type, and registers the class for ZORISpecReplace. The class overrides XUMReplace; most of the time it
// only calls BasicReplace there.
//
// While a template is being instantiated, an element is refused if it depends on the specification or on the
// place of the instance. It is also refused if it lies in another functional body and the attribute may not
// point there.
#pragma once

#include "ZORSpecReplaceExt.h"

class ZOREReplaceFuncSpecAdpt : public ZORSpecReplaceExt {
 public:
  HRESULT IsElementValidForReplace(const ZORUnicodeString& role, const ZORBaseUnknown_var& candidate,
                                   ZORUnicodeString& message, int& diagnostic,
                                   const ZORBaseUnknown_var& old) override;
  HRESULT Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                  const ZORBaseUnknown_var& newValue) override;

  // A further condition of the type; E_NOTIMPL when there is none. S_FALSE leaves the decision to the host.
  virtual HRESULT IsElementValidForXUMReplace(const ZORUnicodeString& role, ZORBaseUnknown* candidate,
                                              ZORUnicodeString& message, ZORBoolean& valid,
                                              ZORBaseUnknown* old);
  // Puts the new value in place of the old one. The default only accepts the old value itself: E_NOTIMPL for
  // any other.
  virtual HRESULT XUMReplace(const ZORUnicodeString& role, ZORBaseUnknown_var& old, ZORBaseUnknown* newValue);

  // The host's own replacement. Without new value the attribute lets the old one go.
  HRESULT BasicReplace(const ZORUnicodeString& role, ZORBaseUnknown_var& old, ZORBaseUnknown* newValue);

 private:
  HRESULT IsElementValidForXUMReplaceBasic(const ZORUnicodeString& role, ZORBaseUnknown* candidate,
                                           ZORUnicodeString& message, ZORBoolean& valid, ZORBaseUnknown* old);
  // `destination`: where the instance goes. Neither it nor `old` is null.
  HRESULT IsFuncElemValidForReplace(const ZORUnicodeString& role, ZORBaseUnknown* candidate,
                                    ZORBaseUnknown* destination, ZORUnicodeString& message, ZORBoolean& valid,
                                    ZORBaseUnknown* old);
  // When the specification modifies `newValue` in place of `old`, both are told that their status may have
  // changed, and the specification goes on top of the other modifiers of `newValue`.
  HRESULT FinalMngtAfterReplace(const ZORUnicodeString& role, ZORBaseUnknown* old, ZORBaseUnknown* newValue);
};

// Brings the elements inside an instance of a user-defined feature up to date after one of its inputs was
// replaced: modifiers inside follow to the new input first, as far as the other inputs allow it. All elements
// are tried; what went wrong is collected for one error.
#pragma once

#include "ZORFmIsUpdateInternalFuncElemErrorsMngt.h"
#include "ZORIFunctionalBody.h"

class ZORError;
class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class UdfInternalUpdate {
 public:
  using Errors = ZORFmIsUpdateInternalFuncElemErrorsMngt;

  // `body`: the one that the feature lies in. Inputs and roles run in parallel. `role`: that of the replaced
  // input, if it is known.
  UdfInternalUpdate(ZORBaseUnknown* udf, const ZORIFunctionalBody_var& body,
                    const ZORListValZORBaseUnknown_var& inputs, const ZORListValZORUnicodeString& roles,
                    const ZORUnicodeString& role)
      : m_udf(udf), m_body(body), m_inputs(inputs), m_roles(roles), m_role(role) {}

  // `mode`: bits of ZORFmUpdateInternalFuncElemMode. S_FALSE when the element is up to date but didn't
  // follow, or not with all of its selections.
  HRESULT UpdateInternalFunctionalElement(ZORBaseUnknown* element, unsigned int mode);
  const Errors& GetErrors() const { return m_errors; }

  // Whether the element may follow: it may not while other inputs that it uses lie in another functional body
  // than the feature. `generator`, which makes the result `frtc`, is looked at in place of the element;
  // `modified` is what the element modifies now.
  HRESULT CheckInputs(ZORBaseUnknown* element, ZORBaseUnknown* generator, ZORBaseUnknown* frtc,
                      ZORBaseUnknown* modified);

 private:
  // What makes a result of a modifier, and its attribute for the modified feature.
  struct Generator {
    ZORBaseUnknown* feature;
    ZORBaseUnknown* frtc;
    ZORISpecAttrAccess* access;
    ZORISpecAttrKey* key;
  };

  HRESULT RattrapFuncSpecWithInternalIfNecessary(ZORBaseUnknown* element, unsigned int mode);
  HRESULT RattrapFuncSpecWithInternalIfNecessary0(ZORBaseUnknown* element, const Generator& generator,
                                                  ZORBaseUnknown* modified, unsigned int mode);
  HRESULT Refuse(ZORBaseUnknown* element, const ZORUnicodeString& message);
  HRESULT Record(ZORBaseUnknown* element, ZORError* error, bool mayTolerate);
  bool IsExpected(const ZORListValZORBaseUnknown_var& unresolved) const;

  ZORBaseUnknown* m_udf;
  const ZORIFunctionalBody_var m_body;
  const ZORListValZORBaseUnknown_var& m_inputs;
  const ZORListValZORUnicodeString& m_roles;
  const ZORUnicodeString m_role;
  Errors m_errors;
};

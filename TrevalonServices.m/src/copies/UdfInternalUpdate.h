// Updates the elements inside an instance of a user-defined feature after one of its inputs was replaced.
// Modifiers inside move to the new input first, as far as the other inputs allow it. All elements are tried;
// what went wrong is collected for one error.
#pragma once

#include "ZORFmIsUpdateInternalFuncElemErrorsMngt.h"
#include "ZORIFunctionalBody.h"

class ZORError;
class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class UdfInternalUpdate {
 public:
  using Errors = ZORFmIsUpdateInternalFuncElemErrorsMngt;

  // `body` is the functional body that the feature lies in. `inputs` and `roles` run parallel. `role` is the
  // role of the replaced input, if that is known.
  UdfInternalUpdate(ZORBaseUnknown* udf, const ZORIFunctionalBody_var& body,
                    const ZORListValZORBaseUnknown_var& inputs, const ZORListValZORUnicodeString& roles,
                    const ZORUnicodeString& role)
      : m_udf(udf), m_body(body), m_inputs(inputs), m_roles(roles), m_role(role) {}

  // `mode` has bits of ZORFmUpdateInternalFuncElemMode. S_FALSE when the element didn't move to the new
  // input, or not with all of its selections; if its update then fails for lack of the other selections, this
  // is no error. A modifier of another element inside needn't move: S_OK.
  HRESULT UpdateInternalFunctionalElement(ZORBaseUnknown* element, unsigned int mode);
  const Errors& GetErrors() const { return m_errors; }

  // Checks whether the element may move to the new input. `modified` is what the element modifies now. The
  // element may not move when three things hold: `modified` lies in another functional body than the
  // user-defined feature; the element has selections among the inputs; the replaced input is one of these
  // selections, or is `modified`. `generator`, which makes the result `frtc`, is looked at in place of the
  // element.
  HRESULT CheckInputs(ZORBaseUnknown* element, ZORBaseUnknown* generator, ZORBaseUnknown* frtc,
                      ZORBaseUnknown* modified);

 private:
  // The feature that makes one result of a modifier, and its attribute that leads to the modified feature.
  struct Generator {
    ZORBaseUnknown* feature;
    ZORBaseUnknown* frtc;
    ZORISpecAttrAccess* access;
    ZORISpecAttrKey* key;
  };

  // Moves a modifier to the new input, if features inside it make its results: its generators. S_FALSE for
  // any other element, when `mode` doesn't ask for the move, or when some selections can't follow yet. A
  // modifier of another element inside stays where it is: S_OK. The operation that ends in 0 does this for
  // one generator.
  HRESULT RattrapFuncSpecWithInternalIfNecessary(ZORBaseUnknown* element, unsigned int mode);
  HRESULT RattrapFuncSpecWithInternalIfNecessary0(ZORBaseUnknown* element, const Generator& generator,
                                                  ZORBaseUnknown* modified, unsigned int mode);
  HRESULT Refuse(ZORBaseUnknown* element, const ZORUnicodeString& message);
  // Notes why the update of an element failed. With `mayTolerate`, an error that was expected is none:
  // S_FALSE.
  HRESULT Record(ZORBaseUnknown* element, ZORError* error, bool mayTolerate);
  bool IsExpected(const ZORListValZORBaseUnknown_var& unresolved) const;

  ZORBaseUnknown* m_udf;
  const ZORIFunctionalBody_var m_body;
  const ZORListValZORBaseUnknown_var& m_inputs;
  const ZORListValZORUnicodeString& m_roles;
  const ZORUnicodeString m_role;
  Errors m_errors;
};

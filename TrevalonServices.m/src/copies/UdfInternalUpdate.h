// Updates the elements inside an instance of a user-defined feature after one of its inputs was replaced. If
// the caller asks for it, modifiers inside first move to the new input, as far as the other inputs allow it.
// What goes wrong with the elements is collected for one error.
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

  // `mode` has bits of ZORFmUpdateInternalFuncElemMode. The answer is S_FALSE when the element was updated,
  // and also when its update failed because some selections can't follow yet. Only a modifier of another
  // element inside may give S_OK.
  HRESULT UpdateInternalFunctionalElement(ZORBaseUnknown* element, unsigned int mode);
  const Errors& GetErrors() const { return m_errors; }

  // Checks whether the element may move to the new input. `modified` is what the element modifies
  // now. The element may not move when three things hold: `modified` lies in another functional
  // body than the user-defined feature; some of the element's selections are inputs that stand in a
  // functional body; the replaced input is one of these selections, or is `modified`. `generator`,
  // which makes the result `frtc`, is looked at in place of the element.
  HRESULT CheckInputs(ZORBaseUnknown* element, ZORBaseUnknown* generator, ZORBaseUnknown* frtc,
                      ZORBaseUnknown* modified);

 private:
  // The feature that makes one result of a modifier, and its attribute for the modified feature's shape.
  struct Generator {
    ZORBaseUnknown* feature;
    ZORBaseUnknown* frtc;
    ZORISpecAttrAccess* access;
    ZORISpecAttrKey* key;
  };

  // Links the generators of a modifier to the input that it modifies. A generator is a feature inside the
  // modifier that makes one of its results. Then builds each generator whose selections are all found on this
  // input. Success is S_FALSE. S_OK: the modifier modifies another element of the same user-defined feature,
  // so its links stay as they are. The operation that ends in 0 does this for one generator.
  HRESULT RattrapFuncSpecWithInternalIfNecessary(ZORBaseUnknown* element, unsigned int mode);
  HRESULT RattrapFuncSpecWithInternalIfNecessary0(ZORBaseUnknown* element, const Generator& generator,
                                                  ZORBaseUnknown* modified, unsigned int mode);
  HRESULT Refuse(ZORBaseUnknown* element, const ZORUnicodeString& message);
  // Notes why the update of an element failed. With `mayTolerate`, an expected error is no failure: S_FALSE.
  HRESULT Record(ZORBaseUnknown* element, ZORError* error, bool mayTolerate);
  bool IsExpected(const ZORListValZORBaseUnknown_var& unresolved) const;

  ZORBaseUnknown* m_udf;
  const ZORIFunctionalBody_var m_body;
  const ZORListValZORBaseUnknown_var& m_inputs;
  const ZORListValZORUnicodeString& m_roles;
  const ZORUnicodeString m_role;
  Errors m_errors;
};

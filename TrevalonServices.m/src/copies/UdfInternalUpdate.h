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

  // `mode` has bits of ZORFmUpdateInternalFuncElemMode. S_FALSE when the element was updated, whether or not
  // it had to move to the new input. S_FALSE also when the update failed only for lack of selections that
  // can't follow yet. S_OK only for a modifier of another element inside, which needn't move.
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

  // Links the generators of a modifier, which are the features inside it that make its results, to the input
  // that it modifies, and builds them. S_FALSE when that is done, even if some selections can't follow yet.
  // S_FALSE also when there is nothing to link: `mode` doesn't ask for it, or the element isn't a modifier
  // with generators. S_OK only for a modifier of another element inside, which stays where it is. E_FAIL when
  // an element with ZORIFmFuncSpecWithInternal has no generators, or modifies several features or none. The
  // operation that ends in 0 does this for one generator.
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

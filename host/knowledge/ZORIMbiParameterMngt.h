// Tells which attributes a feature exposes to the user as parameters. S_FALSE or E_NOTIMPL: it has nothing to
// tell.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiSpecificAttributeType.h"

class ZORIMbiParameterMngt : public ZORInterface<ZORIMbiParameterMngt> {
 public:
  virtual HRESULT IsAFeatureWithExposedAttrKeys(ZORBoolean& is) const = 0;
  // Appends the keys of the attributes. For a specification, `withPointed` also appends the keys of its
  // inner elements, of its elementary specifications, and of its input handles. Then `holders` is needed, and
  // gets a new list with the feature that has each attribute. `names` may be null. Else it gets a new list
  // with the names of all `keys`; when there are no keys, it gets no list.
  virtual HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys, unsigned char withPointed,
                                     ZORListValZORBaseUnknown_var** holders,
                                     ZORListValZORUnicodeString** names) const = 0;
  virtual HRESULT GetSpecificAttributeType(const ZORUnicodeString& name,
                                           ZORMbiSpecificAttributeType& type) const = 0;
};

using ZORIMbiParameterMngt_var = ZORHandle<ZORIMbiParameterMngt>;

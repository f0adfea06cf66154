// Tells which attributes a feature exposes to the user as parameters. S_FALSE or E_NOTIMPL: it has nothing to
// tell.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiSpecificAttributeType.h"

class ZORIMbiParameterMngt : public ZORInterface<ZORIMbiParameterMngt> {
 public:
  virtual HRESULT IsAFeatureWithExposedAttrKeys(ZORBoolean& is) const = 0;
  // Lists the keys of the attributes, and at the same positions the features that hold them and their names.
  // `holders` and `names` may be null; else the caller gets new lists. With `withPointed`, attributes of the
  // features that this one points at are listed, too.
  virtual HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys, unsigned char withPointed,
                                     ZORListValZORBaseUnknown_var** holders,
                                     ZORListValZORUnicodeString** names) const = 0;
  virtual HRESULT GetSpecificAttributeType(const ZORUnicodeString& name,
                                           ZORMbiSpecificAttributeType& type) const = 0;
};

using ZORIMbiParameterMngt_var = ZORHandle<ZORIMbiParameterMngt>;

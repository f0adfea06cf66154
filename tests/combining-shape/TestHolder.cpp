/*
 * Plays a specification that holds other features inside. The attribute "Inside" lists them, and
 * "Listings" counts the requests, so a test can see whether a caller asks more often than it needs
 * to.
 */
#include "KeyNamed.h"
#include "ZORExtension.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORISpecObject.h"

// Tells what the specification holds inside, and counts how often that is asked.
class ZOREFmFuncSpecWithInternalTestHolder
    : public ZORExtension<ZOREFmFuncSpecWithInternalTestHolder, ZORIFmFuncSpecWithInternal> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmFuncSpecWithInternal::MetaObject, {"TestHolder"}};

  // This and the other methods that return E_NOTIMPL aren't answered; listing what is inside is
  // the one request served.
  HRESULT GetInternalGeneratorFeature(ZORISpecObject*, ZORISpecObject**) const override { return E_NOTIMPL; }
  HRESULT IsInternalGeneratorFeatureOf(ZORISpecObject*, ZORBoolean&) const override { return E_NOTIMPL; }
  HRESULT GetFRTC(ZORISpecObject*, ZORISpecObject**) const override { return E_NOTIMPL; }
  HRESULT GetAllInternalGeneratorFeature(ZORListValZORBaseUnknown_var& generators,
                                         ZORListValZORBaseUnknown_var**) const override {
    const ZORISpecAttrAccess_var access(GetImpl());
    const ZORISpecAttrKey_var inside = KeyNamed(access, "Inside"), listings = KeyNamed(access, "Listings");
    // The count is kept on the feature, not in this object, so the method can stay const and tests
    // can read it as an attribute.
    access->SetInteger(listings, access->GetInteger(listings) + 1);
    // List positions run from 1 to the size, both included; an empty list adds nothing but is
    // counted all the same.
    for (int i = 1; i <= access->GetListSize(inside); ++i) {
      ZORISpecObject_var held;
      access->GetSpecObject(inside, i, held.Receive());
      generators.Append(held);
    }
    return S_OK;
  }
  HRESULT GetInternalGeneratorFeatureINContextAttribute(ZORISpecObject*, ZORISpecAttrAccess**,
                                                        ZORISpecAttrKey**) const override {
    return E_NOTIMPL;
  }
};
ZOR_REGISTER_BOA(ZORIFmFuncSpecWithInternal, ZOREFmFuncSpecWithInternalTestHolder)

/*
 * Gives the feature type DesignedBlock the behaviour of a functional specification, so that a body
 * can take its prism as solid material or as a cut. The "Operand" attribute decides under which
 * operand the block contributes, and the shape attribute is where its result is kept and found.
 */
#include "CatalogsBeside.h"
#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"

namespace {

// Initialised for the effect of the call, which runs before the tests do.
const bool s_isFound = FindCatalogsBeside(__FILE__);

}  // namespace

class ZOREFunctionalSpecificationDescriptionDesignedBlock
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionDesignedBlock,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"DesignedBlock"}};

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    catalog = "ZORWNTCFS.feat";
    type = "ThinPrtCFS";
    return S_OK;
  }
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(GetOperand());
    return S_OK;
  }
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    *frtc = nullptr;
    // A block serves one operand at a time: for another one the answer is S_FALSE and a null
    // result.
    if (operand != GetOperand()) return S_FALSE;
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var result;
    // The result stays null while no shape is held; Detach then passes the reference on to the
    // caller.
    access->GetSpecObject(KeyNamed(access, prism::Shape), 0, result.Receive());
    *frtc = result.Detach();
    return S_OK;
  }
  // Known before it holds a result, so that one can be added.
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString&, ZORISpecAttrKey** key) override {
    *key = KeyNamed(ZORISpecAttrAccess_var(this), prism::Shape).Detach();
    return S_OK;
  }
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    answer = key->GetName() == prism::Shape;
    return S_OK;
  }
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), prism::Height));
    return S_OK;
  }

 private:
  // Read afresh on each call, so a changed operand counts from the next query on.
  ZORUnicodeString GetOperand() const {
    const ZORISpecAttrAccess_var access(GetImpl());
    return access->GetString(KeyNamed(access, "Operand"));
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionDesignedBlock)

/*
 * Plays a specification whose answers come from its own attributes. Tests write "Operands",
 * "Exposed" and the shape on the feature, and the services then ask this extension which operands
 * to feed, with which result, and which attributes to show. It keeps no state itself, so a changed
 * attribute counts from the next call on.
 */
#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"

// A specification that gives its one shape to every operand that is asked for. Its attribute "Exposed" names
// those attributes that designers see as parameters.
class ZOREFunctionalSpecificationDescriptionTestContributor
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestContributor,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestContributor"}};

  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override {
    catalog = "ZORWNTCFS.feat";
    type = "ThinPrtCFS";
    // Equal limits, so version 1 is the one it accepts.
    minVersion = maxVersion = 1;
    return S_OK;
  }
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    const ZORISpecAttrAccess_var access(this);
    access->GetListString(KeyNamed(access, "Operands"), operands);
    return S_OK;
  }
  // The operand has no name here, as the answer is the same for each. Detach() passes the
  // reference on to the caller, who has to release it.
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString&, ZORBaseUnknown** frtc) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var result;
    access->GetSpecObject(KeyNamed(access, prism::Shape), 0, result.Receive());
    *frtc = result.Detach();
    return S_OK;
  }
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    answer = key->GetName() == prism::Shape;
    return S_OK;
  }
  // Keys keep the order of the names, and a name listed twice gives two keys; the search for an
  // ambiguous name needs that.
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    const ZORISpecAttrAccess_var access(this);
    ZORListValZORUnicodeString names;
    access->GetListString(KeyNamed(access, "Exposed"), names);
    for (const ZORUnicodeString& name : names) keys.Append(KeyNamed(access, name));
    return S_OK;
  }
  HRESULT GetAllExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                ZORListValZORBaseUnknown_var& owners) override {
    // Adds to `keys`; the owners are then filled up to the same length, all with this
    // specification.
    GetExposedAttrKeys(keys);
    while (owners.Size() < keys.Size()) owners.Append(ZORBaseUnknown_var(this));
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription,
                 ZOREFunctionalSpecificationDescriptionTestContributor)

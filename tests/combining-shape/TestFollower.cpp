/*
 * Plays a specification whose operands and results are worked out by the services for
 * synchronizable specifications. This extension just passes its feature on to them and adds the
 * default combining shape and the rule that tells result attributes by name.
 */
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

// A specification that builds no shapes itself: its results follow what it holds inside.
class ZOREFunctionalSpecificationDescriptionTestFollower
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestFollower,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestFollower"}};

  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override {
    catalog = "ZORWNTCFS.feat";
    type = "ThinPrtCFS";
    // Equal limits: version 1 is the one it accepts.
    minVersion = maxVersion = 1;
    return S_OK;
  }
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    // Goes by the start of the name, as there can be several results: "_Shape" and "_Shape2" both
    // count, "Shape" doesn't.
    answer = key->GetName().GetText().starts_with("_Shape");
    return S_OK;
  }
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    return TrevalonSynchronizableFuncSpecServices::GetListOfFTRCBucketName(GetImpl(), operands);
  }
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    *frtc = nullptr;
    ZORISpecAttrKey_var key;
    ZORISpecObject_var result;
    // The service's code is returned unchanged, so its refusal reaches the caller. The key has to
    // be received as well but is dropped.
    const HRESULT code = TrevalonSynchronizableFuncSpecServices::RetrieveFRTCAttribute(
        GetImpl(), operand, &key.Receive(), &result.Receive());
    *frtc = result.Detach();
    return code;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestFollower)

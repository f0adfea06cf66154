// What an elementary functional specification says of itself: it has one operand and one result to connect.
// It needs the same type of combining shape as the specification that owns it. Its parameters are those of
// its input handle.
#include "PlaceInPart.h"
#include "TrevalonEFSInternalServices.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ZOREFunctionalSpecificationDescriptionElementaryFuncSpec
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionElementaryFuncSpec,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ElementaryFunctionalSpecification"}};

  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    ZORUnicodeString own;
    if (Failed(Elementary::GetElementaryFuncSpecOperandName(this, own))) return E_FAIL;
    operands.Append(own);
    return S_OK;
  }

  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    if (!frtc) return E_FAIL;
    *frtc = nullptr;
    if (!IsOwnOperand(operand)) return E_FAIL;
    ZORISpecObject_var found;
    Elementary::GetElementaryFuncSpecFRTC(this, &found.Receive());
    ZORBaseUnknown_var result(found);
    return result ? HandOut(result, frtc) : S_FALSE;  // there is no result to connect yet
  }

  HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    ZORISpecAttrKey_var key;
    Elementary::GetElementaryFuncSpecFRTCAttrKey(this, &key.Receive());
    if (!key) return E_FAIL;
    keys.Append(key);
    return S_OK;
  }

  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override {
    if (!key) return E_FAIL;
    *key = nullptr;
    return IsOwnOperand(operand) ? Elementary::GetElementaryFuncSpecFRTCAttrKey(this, key) : E_FAIL;
  }

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    const ZORIFunctionalSpecificationDescription_var owner = DescriptionOfOwner();
    return owner ? owner->GetDefaultCFS(catalog, type) : E_FAIL;
  }
  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override {
    const ZORIFunctionalSpecificationDescription_var owner = DescriptionOfOwner();
    return owner ? owner->GetDefaultCFSInfos(catalog, type, minVersion, maxVersion) : E_FAIL;
  }

  HRESULT GetAllExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                ZORListValZORBaseUnknown_var& owners) override {
    const ZORIFmInputHandle_var handle = InputHandle();
    ZORListValZORISpecAttrKey_var exposed;
    if (handle && Succeeded(handle->GetExposedAttrKeys(exposed)))
      AppendKeysOfHandle(exposed, handle, keys, owners);
    return S_OK;
  }

  HRESULT GetAllExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                         ZORListValZORBaseUnknown_var& owners) override {
    const ZORIFmInputHandle_var handle = InputHandle();
    if (!handle) return S_OK;
    ZORIFunctionalSpecification_var owner;
    ZORIElementaryFunctionalSpecification_var(this)->GetFunctionalSpecification(&owner.Receive());
    // An import can't tell which attributes point outside the body: its input handles only repeat those of
    // its source.
    if (!owner || ZORIFmImportMngt_var(owner)) return E_FAIL;
    ZORListValZORISpecAttrKey_var external;
    const HRESULT listed = handle->GetExternalFuncBodyAttrKeys(external);
    if (Succeeded(listed)) AppendKeysOfHandle(external, handle, keys, owners);
    // A handle that can't list such attributes counts as one without any.
    return Succeeded(listed) || listed == E_NOTIMPL || listed == E_FAIL ? S_OK : E_FAIL;
  }

 private:
  using Elementary = TrevalonEFSInternalServices;

  bool IsOwnOperand(const ZORUnicodeString& operand) {
    ZORUnicodeString own;
    return Succeeded(Elementary::GetElementaryFuncSpecOperandName(this, own)) && own == operand;
  }

  ZORIFunctionalSpecificationDescription_var DescriptionOfOwner() { return SpecificationOf(this); }

  // The handle that shows the inputs of this specification; null when it has none.
  ZORIFmInputHandle_var InputHandle() {
    ZORIFmInputHandle_var handle;
    ZORIElementaryFunctionalSpecification_var(this)->GetInputHandle(&handle.Receive());
    return handle;
  }

  static void AppendKeysOfHandle(const ZORListValZORISpecAttrKey_var& added,
                                 const ZORIFmInputHandle_var& handle, ZORListValZORISpecAttrKey_var& keys,
                                 ZORListValZORBaseUnknown_var& owners) {
    keys.Append(added);
    for (int i = 0; i < added.Size(); ++i) owners.Append(handle);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription,
                 ZOREFunctionalSpecificationDescriptionElementaryFuncSpec)

// User-defined specifications do what the specifications inside them do. They store the operands for which
// these specifications have results, and have a result of their own for each.
#include "ArgumentError.h"
#include "OwnedList.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ZOREFunctionalSpecificationDescriptionUdf
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionUdf,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
  using Synchronizable = TrevalonSynchronizableFuncSpecServices;

 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"UdfFunctionalSpecification"}};

  // With dress-ups inside, only a combining shape that takes these will do.
  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    OwnedList<ZORListValZORBaseUnknown_var> dressups;
    GetListOfElementaryFuncSpecs(dressups.Receive());
    if (const ZORIFunctionalSpecificationDescription_var dressup(dressups[1]); dressup)
      return dressup->GetDefaultCFS(catalog, type);
    catalog = "ZORWNTCFS.feat";
    type = "ThinPrtCFS";
    return S_OK;
  }
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    ZORListValZORUnicodeString stored;
    const HRESULT read = Synchronizable::GetListOfFTRCBucketName(GetImpl(), stored);
    operands.Append(stored);
    return Failed(read) ? E_FAIL : S_OK;
  }
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    if (!frtc) return ArgumentError();
    *frtc = nullptr;
    ZORISpecAttrKey_var key;
    ZORISpecObject_var result;
    if (Failed(Synchronizable::RetrieveFRTCAttribute(GetImpl(), operand, &key.Receive(), &result.Receive())))
      return S_FALSE;
    *frtc = result.Detach();
    return S_OK;
  }
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    answer = FALSE;
    if (!access || !key) return ArgumentError();
    // A result lies in one of the declared attributes "_Shape...", or in one that is named after its operand.
    const std::string name = key->GetName().GetText();
    answer = access->GetQuality(key) == sp_OUT &&
             (name.starts_with("_Shape") || !Synchronizable::GetOperandName(name).IsEmpty());
    return S_OK;
  }
  // The results of an instance come from combining-shape elements of its own.
  HRESULT WithInternalCFE(ZORBoolean& with) const override {
    with = TRUE;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionUdf)

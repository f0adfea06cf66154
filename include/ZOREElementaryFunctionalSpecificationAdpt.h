// Elementary functional specifications: what each holds in its own attributes, and whether it may follow its
// functional specification to another body. Applications derive from this class where one of their types
// decides otherwise.
#pragma once

#include "ZORIElementaryFunctionalSpecification.h"

class ZOREElementaryFunctionalSpecificationAdpt : public ZORIElementaryFunctionalSpecification {
 public:
  HRESULT GetBucketName(ZORUnicodeString& name) const override;
  HRESULT SetBucketName(const ZORUnicodeString& name) override;
  HRESULT GetInputContext(ZORISpecObject** context) const override;
  HRESULT GetInputContextAttrKey(ZORISpecAttrKey** key) const override;
  HRESULT SwapBRepSupportOnElementaryFuncSpecInputContext(ZORIMfBRep* brep) override;
  HRESULT GetContribution(ZORIContribution** contribution) const override;
  HRESULT GetFRTC(ZORISpecObject** frtc) const override;
  HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const override;
  HRESULT LinkToInputHandle(ZORIFmInputHandle* handle) override;
  HRESULT UnlinkToInputHandle(ZORIFmInputHandle* handle) override;
  HRESULT GetInputHandle(ZORIFmInputHandle** handle) const override;
  HRESULT LinkInputBrep(ZORIMfBRep* brep) override;
  HRESULT UnlinkInputBrep(ZORIMfBRep* brep) override;
  HRESULT UnlinkAllInputBreps() override;
  HRESULT GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const override;
  HRESULT SetListOfBRepsToOperate(ZORListValZORBaseUnknown_var* breps) override;
  HRESULT GetListOfBRepsToOperate(ZORListValZORBaseUnknown_var*& breps) const override;
  HRESULT SetInputContext(ZORISpecObject* context, ZORISpecAttrKey* key = nullptr) override;
  HRESULT SetFunctionalFatherContext(ZORISpecObject* context) override;
  HRESULT GetFunctionalFatherContext(ZORISpecObject** context) const override;
  HRESULT IsAMultiOperandsEFS(ZORBoolean& answer) const override;
  HRESULT IsModifiable(ZORIFmLocalModifier* modifier, ZORBoolean& answer) const override;
  HRESULT ChangeFuncBodyAuthorized(ZORBaseUnknown* target, ZORBaseUnknown* targetBody,
                                   const ZORFMChangePositionInfos& infos,
                                   ZORBoolean& authorized) const override;
  HRESULT UnsetInputContextAttribute() override;
};

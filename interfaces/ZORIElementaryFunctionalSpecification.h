// Elementary specification: one operand, one input and one result to connect of the functional
// specification that owns it.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORFMChangePositionInfos;
class ZORIContribution;
class ZORIFmInputHandle;
class ZORIFmLocalModifier;
class ZORIFunctionalSpecification;
class ZORIMfBRep;

class ZORIElementaryFunctionalSpecification : public ZORInterface<ZORIElementaryFunctionalSpecification> {
 public:
  // Operand (bucket) that the EFS feeds; empty when none was set.
  virtual HRESULT GetBucketName(ZORUnicodeString& name) const = 0;
  virtual HRESULT SetBucketName(const ZORUnicodeString& name) = 0;
  // Feature on whose result the EFS's selections stand; E_FAIL and null when none.
  virtual HRESULT GetInputContext(ZORISpecObject** context) const = 0;
  virtual HRESULT GetInputContextAttrKey(ZORISpecAttrKey** key) const = 0;
  // Makes the feature in the input-context attribute the support of the BRep.
  virtual HRESULT SwapBRepSupportOnElementaryFuncSpecInputContext(ZORIMfBRep* brep) = 0;
  // Contribution for its bucket name; E_FAIL and null when none, which callers accept.
  virtual HRESULT GetContribution(ZORIContribution** contribution) const = 0;
  // Functional result to connect of the EFS; E_FAIL and null when none.
  virtual HRESULT GetFRTC(ZORISpecObject** frtc) const = 0;
  // Owner; of an elementary import, the import. Callers also accept success with null.
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const = 0;
  // Stores the input handle, replacing any.
  virtual HRESULT LinkToInputHandle(ZORIFmInputHandle* handle) = 0;
  // Removes the input handle; E_FAIL when none was stored.
  virtual HRESULT UnlinkToInputHandle(ZORIFmInputHandle* handle) = 0;
  // Input handle of the EFS; E_FAIL and null when none, which fails a dressup import and the BRep search.
  virtual HRESULT GetInputHandle(ZORIFmInputHandle** handle) const = 0;
  // Adds an input BRep, once.
  virtual HRESULT LinkInputBrep(ZORIMfBRep* brep) = 0;
  virtual HRESULT UnlinkInputBrep(ZORIMfBRep* brep) = 0;
  virtual HRESULT UnlinkAllInputBreps() = 0;
  // BRep features that the EFS takes as input; the list may stay null.
  virtual HRESULT GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const = 0;
  // Stores the BReps that the EFS operates on.
  virtual HRESULT SetListOfBRepsToOperate(ZORListValZORBaseUnknown_var* breps) = 0;
  virtual HRESULT GetListOfBRepsToOperate(ZORListValZORBaseUnknown_var*& breps) const = 0;
  // Stores the input context; with a key, that attribute of the context.
  virtual HRESULT SetInputContext(ZORISpecObject* context, ZORISpecAttrKey* key = 0) = 0;
  // Stores the specification that created the EFS.
  virtual HRESULT SetFunctionalFatherContext(ZORISpecObject* context) = 0;
  virtual HRESULT GetFunctionalFatherContext(ZORISpecObject** context) const = 0;
  // True for elementary imports only; these get no dressup copy.
  virtual HRESULT IsAMultiOperandsEFS(ZORBoolean& answer) const = 0;
  // Whether the local modifier may modify the EFS; default no.
  virtual HRESULT IsModifiable(ZORIFmLocalModifier* modifier, ZORBoolean& answer) const = 0;
  // Whether the EFS may follow to another body. S_FALSE marks it undecided.
  virtual HRESULT ChangeFuncBodyAuthorized(ZORBaseUnknown* target, ZORBaseUnknown* targetBody,
                                           const ZORFMChangePositionInfos& infos,
                                           ZORBoolean& authorized) const = 0;
  virtual HRESULT UnsetInputContextAttribute() = 0;
};
using ZORIElementaryFunctionalSpecification_var = ZORHandle<ZORIElementaryFunctionalSpecification>;

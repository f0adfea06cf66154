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
  // Gives the feature that the selections of the EFS stand on; E_FAIL and null when there is none.
  virtual HRESULT GetInputContext(ZORISpecObject** context) const = 0;
  virtual HRESULT GetInputContextAttrKey(ZORISpecAttrKey** key) const = 0;
  // Lets the BRep stand on the input context of the EFS.
  virtual HRESULT SwapBRepSupportOnElementaryFuncSpecInputContext(ZORIMfBRep* brep) = 0;
  // Gives the contribution of the EFS to its operand. E_FAIL and null when there is none, which callers
  // accept.
  virtual HRESULT GetContribution(ZORIContribution** contribution) const = 0;
  // Functional result to connect of the EFS; E_FAIL and null when none.
  virtual HRESULT GetFRTC(ZORISpecObject** frtc) const = 0;
  // Gives the specification that owns the EFS; for an elementary import, that is the import. Callers also
  // accept null with success.
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const = 0;
  // Stores the input handle, in place of the one before.
  virtual HRESULT LinkToInputHandle(ZORIFmInputHandle* handle) = 0;
  // Removes the given input handle; E_FAIL when the EFS has no input handle.
  virtual HRESULT UnlinkToInputHandle(ZORIFmInputHandle* handle) = 0;
  // Gives the input handle of the EFS. Without one, E_FAIL and null: then the EFS can't be imported as a
  // dressup, and its BReps aren't found.
  virtual HRESULT GetInputHandle(ZORIFmInputHandle** handle) const = 0;
  // Adds a BRep to the inputs, unless it is among them already.
  virtual HRESULT LinkInputBrep(ZORIMfBRep* brep) = 0;
  virtual HRESULT UnlinkInputBrep(ZORIMfBRep* brep) = 0;
  virtual HRESULT UnlinkAllInputBreps() = 0;
  // Appends the BRep features that the EFS takes as input. A null list is made if there are any, and stays
  // null if there are none. The caller deletes the list.
  virtual HRESULT GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const = 0;
  // Stores the BReps that the EFS operates on.
  virtual HRESULT SetListOfBRepsToOperate(ZORListValZORBaseUnknown_var* breps) = 0;
  virtual HRESULT GetListOfBRepsToOperate(ZORListValZORBaseUnknown_var*& breps) const = 0;
  // Stores the feature that the selections stand on or, when a key is given, the attribute of that feature.
  virtual HRESULT SetInputContext(ZORISpecObject* context, ZORISpecAttrKey* key = 0) = 0;
  // Stores the specification that created the EFS.
  virtual HRESULT SetFunctionalFatherContext(ZORISpecObject* context) = 0;
  virtual HRESULT GetFunctionalFatherContext(ZORISpecObject** context) const = 0;
  // Tells whether the EFS serves several operands, as only elementary imports do.
  virtual HRESULT IsAMultiOperandsEFS(ZORBoolean& answer) const = 0;
  // Whether the local modifier may modify the EFS; default no.
  virtual HRESULT IsModifiable(ZORIFmLocalModifier* modifier, ZORBoolean& answer) const = 0;
  // Tells whether the EFS may move to another body with its specification. S_FALSE: the EFS can't tell.
  virtual HRESULT ChangeFuncBodyAuthorized(ZORBaseUnknown* target, ZORBaseUnknown* targetBody,
                                           const ZORFMChangePositionInfos& infos,
                                           ZORBoolean& authorized) const = 0;
  virtual HRESULT UnsetInputContextAttribute() = 0;
};
using ZORIElementaryFunctionalSpecification_var = ZORHandle<ZORIElementaryFunctionalSpecification>;

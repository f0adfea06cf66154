// An elementary specification (EFS): a piece of a functional specification that contributes by itself, as
// dress-ups and imports have them.
//
// Elementary imports can have several operands and results, which ZORIFunctionalSpecificationDescription
// tells. For them, GetBucketName gives an empty name, and GetContribution and GetFRTC fail.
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
  // Makes the BRep lie on the solid that the EFS starts from, its input context.
  virtual HRESULT SwapBRepSupportOnElementaryFuncSpecInputContext(ZORIMfBRep* brep) = 0;
  // Gives the contribution of the EFS to its operand. E_FAIL and null when there is none.
  virtual HRESULT GetContribution(ZORIContribution** contribution) const = 0;
  // Gives the result that the EFS holds ready for its operand (FRTC). E_FAIL and null when there is none.
  virtual HRESULT GetFRTC(ZORISpecObject** frtc) const = 0;
  // Gives the specification that owns the EFS; for an elementary import, that is the import.
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const = 0;
  // Stores the input handle, in place of the one before.
  virtual HRESULT LinkToInputHandle(ZORIFmInputHandle* handle) = 0;
  // Removes the link to the given input handle; E_FAIL when the EFS has no input handle.
  virtual HRESULT UnlinkToInputHandle(ZORIFmInputHandle* handle) = 0;
  // Gives the input handle of the EFS. Without one, E_FAIL and null: then the EFS can't be imported as a
  // dressup.
  virtual HRESULT GetInputHandle(ZORIFmInputHandle** handle) const = 0;
  // Adds a BRep to the inputs, unless it is among them already.
  virtual HRESULT LinkInputBrep(ZORIMfBRep* brep) = 0;
  virtual HRESULT UnlinkInputBrep(ZORIMfBRep* brep) = 0;
  virtual HRESULT UnlinkAllInputBreps() = 0;
  // Appends the BRep features that the EFS takes as input. When `breps` is null, a new list is made, but only
  // if there are any. The caller deletes the list.
  virtual HRESULT GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const = 0;
  // Stores the BReps that the EFS operates on.
  virtual HRESULT SetListOfBRepsToOperate(ZORListValZORBaseUnknown_var* breps) = 0;
  virtual HRESULT GetListOfBRepsToOperate(ZORListValZORBaseUnknown_var*& breps) const = 0;
  // Stores the feature that the selections stand on: `context` or, with a key, whatever feature this
  // attribute of `context` holds.
  virtual HRESULT SetInputContext(ZORISpecObject* context, ZORISpecAttrKey* key = 0) = 0;
  // Stores the specification that the EFS was made for. For an EFS in an import, that is the import or one of
  // its pieces.
  virtual HRESULT SetFunctionalFatherContext(ZORISpecObject* context) = 0;
  virtual HRESULT GetFunctionalFatherContext(ZORISpecObject** context) const = 0;
  // Tells whether the EFS is an elementary import, which can have several operands.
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

// Elementary functional specifications (EFS), as the library itself makes, links and reads them. A functional
// specification holds a list of them. Each has an operand and a result to connect (FRTC). Elementary imports,
// the pieces of an import, may have several results. An import doesn't hold its pieces in such a list, but
// among its internal functional elements.
//
// BReps that are handed out are appended to the caller's list. A null list is made if there are any BReps,
// and stays null if there are none. The caller deletes the list.
#pragma once

#include "ZORLists.h"

class ZORIFmInputHandle;

class TrevalonEFSInternalServices {
 public:
  // --- New and removed elementary specifications ---

  static bool IsElementary(ZORBaseUnknown* object);
  // `isEFS` tells whether the object is an elementary specification, `isImported` whether it is also an
  // elementary import.
  static HRESULT IsAElementaryFuncSpec(ZORBaseUnknown* object, ZORBoolean& isEFS, ZORBoolean& isImported);
  // With `asInput`, the specification depends on its elementary specifications. After a failure, `efs` may
  // still get the new elementary specification: then the caller deletes it.
  static HRESULT CreateElementaryFuncSpec(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                          ZORBoolean asInput, ZORBoolean withAlgorithmConfiguration,
                                          const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                          const ZORUnicodeString& clientId, ZORBaseUnknown** efs);
  static HRESULT RemoveElementaryFuncSpec(ZORBaseUnknown* specification, ZORBaseUnknown* efs);

  // --- The elementary specifications of a functional one ---

  // Hands out the elementary specifications in a new list, whatever `list` was; null with S_FALSE when there
  // are none. For an instance of a template, those of the specifications inside it are listed.
  static HRESULT GetListOfElementaryFuncSpecs(ZORBaseUnknown* specification,
                                              ZORListValZORBaseUnknown_var*& list);
  static HRESULT SwapQualityListOfElementaryFuncSpecsAttribute(ZORBaseUnknown* specification,
                                                               ZORBoolean asInput);
  // Appends the operands of the elementary specifications. S_FALSE when the specification has none.
  static HRESULT GetElementaryFuncSpecOperandsToConnect(ZORBaseUnknown* specification,
                                                        ZORListValZORUnicodeString& operands);
  // The first result for the operand. E_FAIL when no elementary specification has one, S_FALSE when there are
  // no elementary specifications.
  static HRESULT GetElementaryFuncSpecFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                           ZORBaseUnknown** frtc);

  // --- Operand and result of an elementary specification ---

  static HRESULT GetElementaryFuncSpecOperandName(ZORBaseUnknown* efs, ZORUnicodeString& operand);
  static HRESULT SetElementaryFuncSpecOperandName(ZORBaseUnknown* efs, const ZORUnicodeString& operand);
  static HRESULT GetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject** frtc);
  static HRESULT SetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject* frtc);
  static HRESULT GetElementaryFuncSpecFRTCAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key);

  // --- What an elementary specification works on ---

  // Tells the EFS which feature has the shape that it works on. Without `key`, this is `context` itself. With
  // `key`, it is the feature that `context` holds in this attribute.
  static HRESULT SetElementaryFuncSpecInputContextAttribute(ZORBaseUnknown* efs, ZORISpecObject* context,
                                                            ZORISpecAttrKey* key);
  static HRESULT GetElementaryFuncSpecInputContextAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key);
  static HRESULT GetEFSInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle** handle);
  static HRESULT LinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle);
  static HRESULT UnlinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle);
  // The functional specification that the EFS was made for. For an EFS in an import, that is the import or
  // one of its pieces.
  static HRESULT GetEFSFunctionalFatherContext(ZORBaseUnknown* efs, ZORISpecObject** father);
  static HRESULT SetEFSFunctionalFatherContext(ZORBaseUnknown* efs, ZORBaseUnknown* father);

  // The BReps that the EFS starts from. S_FALSE when it has none and the caller gave no list.
  static HRESULT GetEFSListOfInputBreps(ZORBaseUnknown* efs, ZORListValZORBaseUnknown_var*& breps);
  static HRESULT GetEFSListOfInputBrepsAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key);
  // S_FALSE when the EFS is linked with this BRep already.
  static HRESULT LinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep);
  // With null, all input BReps of the EFS are unlinked.
  static HRESULT UnlinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep);

  // The BReps that the EFS changes. They lie under the EFS. E_FAIL when there are none.
  static HRESULT GetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, ZORListValZORBaseUnknown_var*& breps);
  static HRESULT SetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, ZORListValZORBaseUnknown_var* breps);
};

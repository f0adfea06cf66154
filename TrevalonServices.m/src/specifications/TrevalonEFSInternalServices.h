// Elementary functional specifications (EFS), as the library itself makes, links and reads them. A functional
// specification holds a list of them. Each brings the result to connect (FRTC) of one operand, made from an
// input context and, through an input handle, from BReps.
//
// Lists come in a new list, which the caller deletes, or are appended to the caller's own.
#pragma once

#include "ZORLists.h"

class ZORIFmInputHandle;

class TrevalonEFSInternalServices {
 public:
  // --- New and removed elementary specifications ---

  static bool IsElementary(ZORBaseUnknown* object);
  // `isImported`: it is moreover an elementary import.
  static HRESULT IsAElementaryFuncSpec(ZORBaseUnknown* object, ZORBoolean& isEFS, ZORBoolean& isImported);
  // `asInput`: the list of the specification is one of its inputs. What was made is handed out also when it
  // couldn't be completed.
  static HRESULT CreateElementaryFuncSpec(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                          ZORBoolean asInput, ZORBoolean withAlgorithmConfiguration,
                                          const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                          const ZORUnicodeString& clientId, ZORBaseUnknown** efs);
  static HRESULT RemoveElementaryFuncSpec(ZORBaseUnknown* specification, ZORBaseUnknown* efs);

  // --- The elementary specifications of a functional one ---

  // In a new list; S_FALSE and null without any. An instance of a template has those of the dress-ups inside
  // it.
  static HRESULT GetListOfElementaryFuncSpecs(ZORBaseUnknown* specification,
                                              ZORListValZORBaseUnknown_var*& list);
  static HRESULT SwapQualityListOfElementaryFuncSpecsAttribute(ZORBaseUnknown* specification,
                                                               ZORBoolean asInput);
  // Appends their operands. S_FALSE without list.
  static HRESULT GetElementaryFuncSpecOperandsToConnect(ZORBaseUnknown* specification,
                                                        ZORListValZORUnicodeString& operands);
  // The first result for the operand. S_FALSE without list, E_FAIL when none has one.
  static HRESULT GetElementaryFuncSpecFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                           ZORBaseUnknown** frtc);

  // --- Operand and result of an elementary specification ---

  static HRESULT GetElementaryFuncSpecOperandName(ZORBaseUnknown* efs, ZORUnicodeString& operand);
  static HRESULT SetElementaryFuncSpecOperandName(ZORBaseUnknown* efs, const ZORUnicodeString& operand);
  static HRESULT GetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject** frtc);
  static HRESULT SetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject* frtc);
  static HRESULT GetElementaryFuncSpecFRTCAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key);

  // --- What an elementary specification works on ---

  // The feature whose shape the EFS works on; with a key, what that attribute of it holds.
  static HRESULT SetElementaryFuncSpecInputContextAttribute(ZORBaseUnknown* efs, ZORISpecObject* context,
                                                            ZORISpecAttrKey* key);
  static HRESULT GetElementaryFuncSpecInputContextAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key);
  static HRESULT GetEFSInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle** handle);
  static HRESULT LinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle);
  static HRESULT UnlinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle);
  // The functional specification that made it.
  static HRESULT GetEFSFunctionalFatherContext(ZORBaseUnknown* efs, ZORISpecObject** father);
  static HRESULT SetEFSFunctionalFatherContext(ZORBaseUnknown* efs, ZORBaseUnknown* father);

  // BReps that it starts from, each once. S_FALSE when it has none and the caller brought no list.
  static HRESULT GetEFSListOfInputBreps(ZORBaseUnknown* efs, ZORListValZORBaseUnknown_var*& breps);
  static HRESULT GetEFSListOfInputBrepsAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key);
  // S_FALSE when it is linked already.
  static HRESULT LinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep);
  // Null: all of them.
  static HRESULT UnlinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep);

  // BReps that it changes, and holds. E_FAIL without any.
  static HRESULT GetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, ZORListValZORBaseUnknown_var*& breps);
  static HRESULT SetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, ZORListValZORBaseUnknown_var* breps);
};

// A functional specification: what it holds, and the results that it hands to the combining shape.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORIElementaryFunctionalSpecification;
class ZORIFmInputHandle;
class ZORIFunctionalBody;
class ZORIFunctionalSubResult;

class ZORIFunctionalSpecification : public ZORInterface<ZORIFunctionalSpecification> {
 public:
  // FRTC startup "FunctionalSolidToConnect" or "FunctionalQORGeomToConnect".
  enum ResultType { ResultType_Solid = 0, ResultType_Surfacic = 1 };
  // Body that the specification lies in.
  virtual HRESULT GetFunctionalBody(ZORIFunctionalBody** body) = 0;
  // Brings all contributions of the specification in line with its operands.
  virtual HRESULT ManageAllContributions() = 0;
  // Adds an existing FRTC.
  virtual HRESULT AddFunctionalResultToConnect(ZORBaseUnknown* frtc, ZORBoolean aggregate,
                                               const ZORUnicodeString& operand) = 0;
  // Creates the FRTC from a startup.
  virtual HRESULT AddFunctionalResultToConnect(const ZORUnicodeString& catalog,
                                               const ZORUnicodeString& startup, ZORBaseUnknown** frtc,
                                               ZORBoolean aggregate, const ZORUnicodeString& operand) = 0;
  // Creates the FRTC by type; any other type: E_FAIL.
  virtual HRESULT AddFunctionalResultToConnect(ResultType type, ZORBaseUnknown** frtc, ZORBoolean aggregate,
                                               const ZORUnicodeString& operand) = 0;
  // Removes contribution and FRTC; both are tried, E_FAIL when one failed.
  virtual HRESULT RemoveFunctionalResultToConnect(ZORBaseUnknown* frtc, const ZORUnicodeString& operand) = 0;
  // Aggregates a feature; S_FALSE when already here or not concerned, E_FAIL from another document.
  virtual HRESULT AddElement(ZORISpecObject* feature) = 0;
  // Moves an aggregated feature out and hides it; null target: the part for a mechanical tool, else
  // this specification's father.
  virtual HRESULT RemoveElement(ZORISpecObject* feature, ZORISpecObject* target,
                                ZORMbiPositionForInsertion position) = 0;
  // Whether AddElement would take it. That takes sketches, too, for which the answer is no.
  virtual HRESULT IsElementValidForAggregation(ZORISpecObject* feature, ZORBoolean& valid) const = 0;
  // New EFS with its FRTC.
  virtual HRESULT CreateElementaryFuncSpec(const ZORUnicodeString& operand, const ZORUnicodeString& catalog,
                                           const ZORUnicodeString& startup,
                                           ZORIElementaryFunctionalSpecification** efs) = 0;
  // Removes the EFS with what it contributed.
  virtual HRESULT DeleteElementaryFuncSpec(ZORIElementaryFunctionalSpecification* efs) = 0;
  // New list in creation order; failure, S_FALSE or null means none.
  virtual HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) = 0;
  virtual HRESULT CreateInputHandle(const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                    ZORIFmInputHandle** handle) = 0;
  virtual HRESULT DeleteInputHandle(ZORIFmInputHandle* handle) = 0;
  // New list in creation order; S_FALSE and null when there never was one.
  virtual HRESULT GetListOfInputHandles(ZORListValZORBaseUnknown_var*& handles) = 0;
  // Runs ManageSubResult of every sub result; S_FALSE when the mode lacks
  // ZORFmManageFuncResultMode_FuncSpecFuncSubResult.
  virtual HRESULT GenerateAllFunctionalSubResult(unsigned int mode) = 0;
  // Creates, registers and links a sub result; a half-made one is removed.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // The same without father, at position 0.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // Both forms with the default startup.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              ZORIFunctionalSubResult** result) = 0;
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              ZORIFunctionalSubResult** result) = 0;
  // Sub results of the operands.
  virtual HRESULT GetListOfFunctionalSubResults(const ZORListValZORUnicodeString& operands,
                                                ZORListValZORBaseUnknown_var& results) const = 0;
  // All sub results; exactly S_OK when something was appended.
  virtual HRESULT GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var& results) = 0;
  // New list; S_FALSE and null when none.
  virtual HRESULT GetListOfInternalFunctionalElements(ZORListValZORBaseUnknown_var*& elements) = 0;
  // Locks the initialising of an empty combining shape.
  virtual HRESULT ForceLockInitEmptyCFS() = 0;
  virtual HRESULT ForceLockManageContributions() = 0;
  virtual HRESULT ForceLockChangeBehavior() = 0;
};
using ZORIFunctionalSpecification_var = ZORHandle<ZORIFunctionalSpecification>;

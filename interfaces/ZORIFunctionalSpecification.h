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
  // Whether a result to connect (FRTC) has a solid, or surfaces and wires.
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
  // Creates an FRTC for a solid, or for surfaces and wires, as `type` tells. E_FAIL for any other value of
  // `type`.
  virtual HRESULT AddFunctionalResultToConnect(ResultType type, ZORBaseUnknown** frtc, ZORBoolean aggregate,
                                               const ZORUnicodeString& operand) = 0;
  // Removes the FRTC and its contribution to the operand. An empty operand stands for any. When one of the
  // two can't be removed, the other still is, with E_FAIL.
  virtual HRESULT RemoveFunctionalResultToConnect(ZORBaseUnknown* frtc, const ZORUnicodeString& operand) = 0;
  // Puts a feature under the specification. S_FALSE when it is there already. A feature that doesn't belong
  // there stays where it is, with S_FALSE or E_FAIL.
  virtual HRESULT AddElement(ZORISpecObject* feature) = 0;
  // Moves a feature out of the specification, and hides it. With a null target, a mechanical tool goes under
  // the part, any other feature under the father of the specification. S_FALSE when the feature has another
  // father than the specification.
  virtual HRESULT RemoveElement(ZORISpecObject* feature, ZORISpecObject* target,
                                ZORMbiPositionForInsertion position) = 0;
  // Tells whether AddElement takes the feature. The answer may be wrong for sketches, for features that a
  // command made on the fly, and for features without father.
  virtual HRESULT IsElementValidForAggregation(ZORISpecObject* feature, ZORBoolean& valid) const = 0;
  // Creates an elementary specification (EFS) with its FRTC.
  virtual HRESULT CreateElementaryFuncSpec(const ZORUnicodeString& operand, const ZORUnicodeString& catalog,
                                           const ZORUnicodeString& startup,
                                           ZORIElementaryFunctionalSpecification** efs) = 0;
  // Removes the EFS with what it contributed.
  virtual HRESULT DeleteElementaryFuncSpec(ZORIElementaryFunctionalSpecification* efs) = 0;
  // Lists the elementary specifications in the order of their creation. The caller deletes the list. Failure,
  // S_FALSE or null means that there are none.
  virtual HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) = 0;
  virtual HRESULT CreateInputHandle(const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                    ZORIFmInputHandle** handle) = 0;
  virtual HRESULT DeleteInputHandle(ZORIFmInputHandle* handle) = 0;
  // Lists the input handles in the order of their creation, in a new list that the caller deletes. Start with
  // a null pointer: it stays null, with S_FALSE, when there are none.
  virtual HRESULT GetListOfInputHandles(ZORListValZORBaseUnknown_var*& handles) = 0;
  // Calls ManageSubResult for each sub result. S_FALSE: `mode` lacks
  // ZORFmManageFuncResultMode_FuncSpecFuncSubResult, so nothing was done.
  virtual HRESULT GenerateAllFunctionalSubResult(unsigned int mode) = 0;
  // Creates the sub result of an operand, adds it to the specification's list and links it to its source.
  // S_FALSE means that the sub result was created, but isn't linked. When a step fails, the sub result is
  // removed again.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // Creates the sub result in its usual place.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // These two create the sub result from its default startup.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              ZORIFunctionalSubResult** result) = 0;
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              ZORIFunctionalSubResult** result) = 0;
  // Appends the sub results of these operands.
  virtual HRESULT GetListOfFunctionalSubResults(const ZORListValZORUnicodeString& operands,
                                                ZORListValZORBaseUnknown_var& results) const = 0;
  // Appends all sub results. Returns S_OK only when there are some.
  virtual HRESULT GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var& results) = 0;
  // Lists the internal elements of the specification, such as the pieces of an import, in a new list that the
  // caller deletes. What an instance of a template is made of isn't listed. Start with a null pointer: it
  // stays null, with S_FALSE, when there are none.
  virtual HRESULT GetListOfInternalFunctionalElements(ZORListValZORBaseUnknown_var*& elements) = 0;
  // Each of these three sets a lock. ZORIFunctionalSpecificationDescription tells what the locks prevent, and
  // whether they are set.
  virtual HRESULT ForceLockInitEmptyCFS() = 0;
  virtual HRESULT ForceLockManageContributions() = 0;
  virtual HRESULT ForceLockChangeBehavior() = 0;
};
using ZORIFunctionalSpecification_var = ZORHandle<ZORIFunctionalSpecification>;

// A functional specification, whatever its type: what it holds, its results, its contributions. Registered on
// the library's specification types; applications may derive from this class for their own.
#pragma once

#include "ZORExtension.h"
#include "ZORIFunctionalSpecification.h"

// Answers ZORIFunctionalSpecification for the types that Info names. Operand names tie its groups
// of methods together: a result to connect is added under an operand, an elementary specification
// is created for one, and subresults are generated and listed by operand. Which operands a type
// has is told by its ZORIFunctionalSpecificationDescription, not here.
class ZOREFunctionalSpecificationAdpt
    : public ZORExtension<ZOREFunctionalSpecificationAdpt, ZORIFunctionalSpecification> {
 public:
  // A derived class that declares no Info of its own inherits this one, type names included.
  static constexpr ZORClassInfo Info{4,
                                     ZORIFunctionalSpecification::MetaObject,
                                     {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT GetFunctionalBody(ZORIFunctionalBody** body) override;
  HRESULT ManageAllContributions() override;
  // Takes a result that exists already, while the next two forms hand one back through `frtc`. A
  // derived class that overrides just one form hides the others for calls through its own type,
  // unless it has a using-declaration.
  HRESULT AddFunctionalResultToConnect(ZORBaseUnknown* frtc, ZORBoolean aggregate,
                                       const ZORUnicodeString& operand) override;
  HRESULT AddFunctionalResultToConnect(const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                       ZORBaseUnknown** frtc, ZORBoolean aggregate,
                                       const ZORUnicodeString& operand) override;
  HRESULT AddFunctionalResultToConnect(ResultType type, ZORBaseUnknown** frtc, ZORBoolean aggregate,
                                       const ZORUnicodeString& operand) override;
  HRESULT RemoveFunctionalResultToConnect(ZORBaseUnknown* frtc, const ZORUnicodeString& operand) override;
  HRESULT AddElement(ZORISpecObject* feature) override;
  HRESULT RemoveElement(ZORISpecObject* feature, ZORISpecObject* target,
                        ZORMbiPositionForInsertion position) override;
  HRESULT IsElementValidForAggregation(ZORISpecObject* feature, ZORBoolean& valid) const override;
  HRESULT CreateElementaryFuncSpec(const ZORUnicodeString& operand, const ZORUnicodeString& catalog,
                                   const ZORUnicodeString& startup,
                                   ZORIElementaryFunctionalSpecification** efs) override;
  HRESULT DeleteElementaryFuncSpec(ZORIElementaryFunctionalSpecification* efs) override;
  // The pointer is passed by reference, so the call can replace it: keep no list in it that you
  // must still delete.
  HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) override;
  HRESULT CreateInputHandle(const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                            ZORIFmInputHandle** handle) override;
  HRESULT DeleteInputHandle(ZORIFmInputHandle* handle) override;
  HRESULT GetListOfInputHandles(ZORListValZORBaseUnknown_var*& handles) override;
  HRESULT GenerateAllFunctionalSubResult(unsigned int mode) override;
  // The four forms differ in whether the caller gives the place (`father`, `position`) and the
  // type (`catalog`, `startup`). For an operand, the description's GetInfoForFunctionalSubResult
  // tells catalog and startup.
  HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                      ZORMbiPositionForInsertion position, const ZORUnicodeString& catalog,
                                      const ZORUnicodeString& startup,
                                      ZORIFunctionalSubResult** result) override;
  HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, const ZORUnicodeString& catalog,
                                      const ZORUnicodeString& startup,
                                      ZORIFunctionalSubResult** result) override;
  HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                      ZORMbiPositionForInsertion position,
                                      ZORIFunctionalSubResult** result) override;
  HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                      ZORIFunctionalSubResult** result) override;
  // Can be called on a const specification, unlike the form without `operands`.
  HRESULT GetListOfFunctionalSubResults(const ZORListValZORUnicodeString& operands,
                                        ZORListValZORBaseUnknown_var& results) const override;
  HRESULT GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var& results) override;
  HRESULT GetListOfInternalFunctionalElements(ZORListValZORBaseUnknown_var*& elements) override;
  // This and the next two take no argument, so they offer no way to lift a lock. The description
  // has a matching query for each, such as InitEmptyCFSLocked.
  HRESULT ForceLockInitEmptyCFS() override;
  HRESULT ForceLockManageContributions() override;
  HRESULT ForceLockChangeBehavior() override;
};

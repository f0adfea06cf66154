// A combining shape, whatever its type. This class is registered on the library's general type. Applications
// derive from the class for their own types and override what the type decides, or describe the type by a
// template (ZORICFSTemplate).
#pragma once

#include "ZORExtension.h"
#include "ZORICFS.h"

class ZORECFSAdpt : public ZORExtension<ZORECFSAdpt, ZORICFS> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFS::MetaObject, {"PrtCFS"}};

  HRESULT Init(const ZORListValZORUnicodeString* operands) override;
  HRESULT IsEmpty(ZORBoolean& empty) const override;
  HRESULT HasCFE(const ZORUnicodeString& operand, ZORBoolean& has) const override;
  HRESULT HasCFEs(const ZORListValZORUnicodeString* operands, ZORBoolean& has,
                  ZORListValZORUnicodeString* missing = 0) const override;
  HRESULT GetCFEType(const ZORUnicodeString& operand, ZORFmCFEType& type,
                     ZORISpecObject** startup = 0) const override;
  HRESULT PrepareFunctionalBody(ZORIElementaryFunctionalSpecification* efs, unsigned int mode,
                                ZORIFunctionalBody* otherBody) override;
  HRESULT PrepareFunctionalBody(ZORIFunctionalBody* body) override;
  HRESULT PrepareFunctionalBody(ZORIFunctionalSpecification* specification, unsigned int mode,
                                ZORIFunctionalBody* otherBody) override;
  HRESULT GenerateFunctionalResult() override;
  HRESULT GetInfoForMainFunctionalSet(ZORUnicodeString& catalog, ZORUnicodeString& startup) override;
  HRESULT IsCompatible(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                       ZORBoolean& compatible) const override;
  HRESULT IsCompatible(ZORICFS* other, ZORBoolean& compatible) const override;
  HRESULT GetFunctionalBody(ZORIFunctionalBody** body) override;
  HRESULT ManageContributions(ZORIElementaryFunctionalSpecification* efs,
                              const ZORListValZORUnicodeString& operands) override;
  HRESULT ManageContributions(ZORIFunctionalSpecification* specification,
                              const ZORListValZORUnicodeString& operands) override;
  HRESULT GetContributions(ZORIElementaryFunctionalSpecification* efs,
                           ZORListValZORBaseUnknown_var*& contributions) override;
  HRESULT GetContributions(ZORIFunctionalSpecification* specification,
                           ZORListValZORBaseUnknown_var*& contributions) override;
  HRESULT GetInfoForImport(ZORFmImportType type, ZORUnicodeString& catalog,
                           ZORUnicodeString& startup) override;
  HRESULT GetInfoForImport(ZORUnicodeString& catalog, ZORUnicodeString& startup) override;
  HRESULT GetCFSResult(ZORI3DGeometricalElement** result) override;
  HRESULT GetColorForOperand(const ZORUnicodeString& operand, ZORFmColor& colour) override;
  HRESULT GetDefaultColorForOperand(const ZORUnicodeString& operand, ZORFmColor& colour,
                                    int& visuMode) override;
  HRESULT GetListOfVisualizationBehaviors(ZORListPtrZORFmBehaviorColor& behaviours) override;
  HRESULT SetListOfVisualizationBehaviors(const ZORListPtrZORFmBehaviorColor& behaviours) override;
  HRESULT DecodeFuncSpec(ZORIBRepAccess* access, ZORIFunctionalSpecification** specification) override;
  HRESULT AddFRTCBReps(ZORBaseUnknown* frtc, ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& accesses,
                       ZORMfBRepSelectInitMode mode) override;
  HRESULT AddFRTCCells(ZORBaseUnknown* frtc, ZORBaseUnknown* element,
                       ZORListValZORBaseUnknown_var& cells) override;
  HRESULT CheckFRTCSelection(ZORIBRepAccess* access, ZORBaseUnknown* frtc, const ZORUnicodeString& operand,
                             ZORBaseUnknown* reference, ZORBoolean& valid) override;
  HRESULT IsCompatibleCFSVersion(ZORICFS* other, ZORFMActionContext context,
                                 ZORBoolean& compatible) const override;
  HRESULT GenerateAllFunctionalSubResult(unsigned int mode) override;
  HRESULT GetInfoForSubResult(const ZORUnicodeString& operand, ZORUnicodeString& catalog,
                              ZORUnicodeString& startup) override;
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
  HRESULT ManageFunctionalSubResult(const ZORUnicodeString& operand,
                                    ZORIFunctionalSubResult* result) override;
  HRESULT GetListOfFunctionalSubResults(const ZORListValZORUnicodeString& operands,
                                        ZORListValZORBaseUnknown_var& results) const override;
  HRESULT GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var& results) override;
  HRESULT GetCFSSubResult(const ZORUnicodeString& operand, ZORI3DGeometricalElement** result) override;
  unsigned int GetFuncSubResultBehavior() const override;
  unsigned int GetCFSBehavior() const override;
  HRESULT GetAuthorizedGlobalFuncSpecIdentifyNameList(ZORListValZORUnicodeString& names) const override;
  HRESULT GetFunctionalBodyIconName(FuncBodyIconMode mode, ZORUnicodeString& name) const override;
  HRESULT GetFunctionalSetIconName(FuncSetIconMode mode, ZORUnicodeString& name) const override;
  HRESULT GetFunctionalSubResultIconName(FuncSubResultIconMode mode, ZORUnicodeString& name) const override;
  HRESULT DesignModeAuthorization(ZORFmDesignMode& mode) const override;
  HRESULT BagRepTypeAuthorization(unsigned int& mask) const override;
  HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const override;
  HRESULT ManageSubResultLink(const ZORUnicodeString& operand, ZORIFunctionalSubResult* result,
                              ZORISpecAttrKey* key) override;

  // Lets the specifications of the body adapt themselves to the global ones that were made.
  HRESULT InitFuncSpecsImpactedByGlobalFeatures(const ZORListValZORISpecObject_var& globals);
};

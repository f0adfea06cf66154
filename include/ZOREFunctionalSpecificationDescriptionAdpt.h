// What a functional specification says of itself, as far as its type doesn't decide otherwise.
//
// An application derives a class for its specification types and registers it for
// ZORIFunctionalSpecificationDescription. The class tells the type of combining shape that is needed
// (GetDefaultCFS), the operands (GetOperandsToConnect), the result for each of them
// (GetFunctionalResultToConnect), and which attributes hold these results (IsOutShapeAttrKey). If an
// attribute isn't named like its operand, override GetOutShapeAttrKey, too: it has to find the attribute even
// while there is no result in it.
//
// The functions with "All" in their names ask the specification, its internal elements and its elementary
// specifications. Only GetAllFunctionalResultToConnectsToImport asks just the specification itself.
#pragma once

#include "ZORIFunctionalSpecificationDescription.h"

class ZORIElementaryFunctionalSpecification;

class ZOREFunctionalSpecificationDescriptionAdpt : public ZORIFunctionalSpecificationDescription {
 public:
  HRESULT ComputeOperandsToConnect() override;
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override;
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override;
  HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override;
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBoolean& answer) override;
  HRESULT ManageElementaryFunctionalSpecifications(ZORBoolean& answer, unsigned int mode) override;
  HRESULT ComputeAllOperandsToConnect(unsigned int mode) override;
  HRESULT GetAllOperandsToConnect(ZORListValZORUnicodeString& operands, unsigned int mode) override;
  HRESULT GetAllOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys, ZORListValZORBaseUnknown_var& owners,
                                 unsigned int mode) override;
  HRESULT GetAllFunctionalResultToConnects(const ZORUnicodeString& operand,
                                           ZORListValZORISpecObject_var& frtcs,
                                           ZORListValZORISpecAttrKey_var& keys,
                                           ZORListValZORBaseUnknown_var& owners, unsigned int mode) override;
  HRESULT GetAllFunctionalResultToConnects(ZORListValZORISpecObject_var& frtcs,
                                           ZORListValZORUnicodeString& operands,
                                           ZORListValZORISpecAttrKey_var& keys,
                                           ZORListValZORBaseUnknown_var& owners, unsigned int mode) override;
  HRESULT GetAllFunctionalResultToConnectsToImport(ZORICFS* cfs, ZORListValZORISpecObject_var& frtcs,
                                                   ZORListValZORUnicodeString& operands,
                                                   ZORListValZORISpecAttrKey_var& keys,
                                                   ZORListValZORBaseUnknown_var& owners) override;
  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override;
  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override;
  HRESULT GetCFSConnections(ZORListValZORBaseUnknown_var& features) override;
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT GetAllExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                ZORListValZORBaseUnknown_var& owners) override;
  HRESULT IsValidOrviParameterForEdition(ZORBaseUnknown* object, ZORISpecAttrKey* key,
                                         ZORBoolean& valid) const override;
  HRESULT GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT GetAllExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                         ZORListValZORBaseUnknown_var& owners) override;
  HRESULT GetContextualChildren(ZORListValZORBaseUnknown_var& children) override;
  HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var** features,
                                        const ZORUnicodeString& view) override;
  HRESULT ManageFunctionalSubResult(const ZORUnicodeString& operand,
                                    ZORIFunctionalSubResult* result) override;
  HRESULT GetInfoForFunctionalSubResult(const ZORUnicodeString& operand, ZORUnicodeString& catalog,
                                        ZORUnicodeString& startup) const override;
  HRESULT ManageSubResultLink(const ZORUnicodeString& operand, ZORIFunctionalSubResult* result,
                              ZORISpecAttrKey* key) override;
  HRESULT GetInternalOutShapeAttrKeyForFuncSubResultLink(const ZORUnicodeString& operand,
                                                         ZORISpecAttrKey** key) override;
  HRESULT GetInternalOperandsForFuncSubResult(ZORListValZORUnicodeString& operands) override;
  unsigned int GetFuncSubResultBehavior() const override;
  HRESULT InitEmptyCFSLocked(ZORBoolean& locked) const override;
  HRESULT ManageContributionsLocked(ZORBoolean& locked) const override;
  HRESULT ChangeBehaviorLocked(ZORBoolean& locked) const override;
  HRESULT WithInternalCFE(ZORBoolean& with) const override;
  HRESULT AuthorizeOptimLinkContributionToFRTC(unsigned int frtcStatus, ZORAttrInOut quality,
                                               unsigned int computedMode, unsigned int requestedMode,
                                               ZORBoolean& authorized) const override;

  // Helpers for derived classes. Pass null pointers for the lists: they stay null when there is nothing to
  // list. The caller deletes the lists.
  HRESULT CreateElementaryFuncSpecAndFRTC(const ZORUnicodeString& operand, const ZORUnicodeString& catalog,
                                          const ZORUnicodeString& startup,
                                          ZORIElementaryFunctionalSpecification** efs);
  HRESULT RemoveElementaryFuncSpecAndFRTC(ZORIElementaryFunctionalSpecification* efs);
  HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs);
  HRESULT GetListOfInputHandles(ZORListValZORBaseUnknown_var*& handles);
  HRESULT GetListOfInternalFunctionalElements(ZORListValZORBaseUnknown_var*& elements);
  HRESULT HasBasicContributionToManage(unsigned int mode, ZORBoolean& has);
};

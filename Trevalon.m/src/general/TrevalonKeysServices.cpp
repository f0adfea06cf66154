#include "TrevalonKeysServices.h"

#include <initializer_list>

#include "Says.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonIHInternalServices.h"
#include "ZORISpecAttrAccess.h"
#include "ZORKeySetTrevalonFeatures.h"
#include "ZORKeySetTrevalonRepTemplate.h"

namespace {

using Features = ZORKeySetTrevalonFeatures;
using Templates = ZORKeySetTrevalonRepTemplate;

using Specs = TrevalonFunctionalSpecificationInternalServices;
using InternalBodies = TrevalonFunctionalBodyInternalServices;
using InternalSets = TrevalonFunctionalSetInternalServices;
using Results = TrevalonFunctionalResultInternalServices;
using FRTCs = TrevalonFRTCInternalServices;
using CFEs = TrevalonCFEInternalServices;
using Contributions = TrevalonContributionInternalServices;
using BooleanOperations = TrevalonBooleanOperationCFSInternalServices;

using Test = bool (*)(ZORISpecAttrAccess* access);

template <auto Service, ZORFmResultType Type>
bool Is(ZORISpecAttrAccess* access) {
  return Says(Service, access, Type);
}

constexpr Test IsSpec = Is<Specs::IsAFunctionalSpecification, ZORFmResultType_WithoutResult>;
constexpr Test IsSurfacicSpec = Is<Specs::IsAFunctionalSpecification, ZORFmResultType_Surfacic>;
constexpr Test IsImportSpec = Is<Specs::IsAFunctionalSpecification, ZORFmResultType_Import>;
constexpr Test IsUdfSpec = Is<Specs::IsAFunctionalSpecification, ZORFmResultType_Udf>;
constexpr Test IsSolidMainSet = Is<InternalBodies::IsAMainFuncSet, ZORFmResultType_Solid>;
constexpr Test IsSurfacicMainSet = Is<InternalBodies::IsAMainFuncSet, ZORFmResultType_Surfacic>;
constexpr Test IsMainSet = Is<InternalBodies::IsAMainFuncSet, ZORFmResultType_WithoutResult>;
constexpr Test IsFunctionalSet = Is<InternalSets::IsAFunctionalSet, ZORFmResultType_WithoutResult>;
constexpr Test IsSolidResult = Is<Results::IsAFunctionalResult, ZORFmResultType_Solid>;
constexpr Test IsSurfacicResult = Is<Results::IsAFunctionalResult, ZORFmResultType_Surfacic>;
constexpr Test IsSolidSubResult = Is<Results::IsAFunctionalSubResult, ZORFmResultType_Solid>;
constexpr Test IsSurfacicSubResult = Is<Results::IsAFunctionalSubResult, ZORFmResultType_Surfacic>;
constexpr Test IsImportSolidFRTC = Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_ImportSolid>;
constexpr Test IsImportSurfacicFRTC = Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_ImportSurfacic>;
constexpr Test IsUdfSolidFRTC = Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_UdfSolid>;
constexpr Test IsUdfSurfacicFRTC = Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_UdfSurfacic>;
constexpr Test IsSurfacicCFE = Is<CFEs::IsACFE, ZORFmResultType_Surfacic>;
constexpr Test IsSurfacicContribution = Is<Contributions::IsAContribution, ZORFmResultType_Surfacic>;
constexpr Test IsDressupContribution = Is<Contributions::IsAContribution, ZORFmResultType_Dressup>;
constexpr Test IsSurfacicBooleanOperation =
    Is<BooleanOperations::IsAGenericBooleanOperationCFS, ZORFmResultType_Surfacic>;

bool IsInputHandle(ZORISpecAttrAccess* access) {
  return Says(&TrevalonIHInternalServices::IsAInputHandle, access);
}
bool IsElementarySpec(ZORISpecAttrAccess* access) {
  ZORBoolean answer = FALSE;
  ZORBoolean isImported = FALSE;
  TrevalonEFSInternalServices::IsAElementaryFuncSpec(access, answer, isImported);
  return answer != FALSE;
}
bool IsElementaryImport(ZORISpecAttrAccess* access) {
  return Says(&TrevalonElementaryImportServices::IsAElementaryImport, access, nullptr);
}
bool Otherwise(ZORISpecAttrAccess*) { return true; }

struct Choice {
  Test test;
  ZORISpecAttrKey* (*key)(ZORISpecAttrAccess* access);
};

// The key that stands with the first test that the feature passes. Every variant of a specification passes
// IsSpec: those that get a key of their own stand before it. The others are served by its key, for features
// find an attribute by the name in the key.
ZORISpecAttrKey* KeyOf(ZORISpecAttrAccess* access, std::initializer_list<Choice> choices) {
  if (!access) return nullptr;
  for (const Choice& choice : choices) {
    if (choice.test(access)) return choice.key(access);
  }
  return nullptr;
}

}  // namespace

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_CFSVersion(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, Features::GetKeyPrtCFS_CFSVersion}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_ListOfColorsForOperands(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, Features::GetKeyPrtCFS_ListOfColorsForOperands}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_ListOfFunctionalSubResult(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, Features::GetKeyPrtCFS_ListOfFunctionalSubResult}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_Tool(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, Features::GetKeyPrtCFS_Tool}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFE_OperandName(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicCFE, Features::GetKeyQORToolCFE_OperandName},
                        {Otherwise, Features::GetKeyPrtCFE_OperandName}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_Contribution_FunctionalSpecification(
    ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicContribution, Features::GetKeyQORGeomContribution_FunctionalSpecification},
                        {IsDressupContribution, Features::GetKeyDressupContribution_FunctionalSpecification},
                        {Otherwise, Features::GetKeyShapeContribution_FunctionalSpecification}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_MML_UpdateStamp(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsImportSolidFRTC, Features::GetKeyImportFunctionalSolidToConnect_MML_UpdateStamp},
                {IsImportSurfacicFRTC, Features::GetKeyImportFunctionalQORGeomToConnect_MML_UpdateStamp},
                {IsUdfSolidFRTC, Templates::GetKeyUdfFunctionalSolidToConnect_MML_UpdateStamp},
                {IsUdfSurfacicFRTC, Templates::GetKeyUdfFunctionalQORGeomToConnect_MML_UpdateStamp}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_MML_UpdateStampUUID(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsImportSolidFRTC, Features::GetKeyImportFunctionalSolidToConnect_MML_UpdateStampUUID},
                {IsImportSurfacicFRTC, Features::GetKeyImportFunctionalQORGeomToConnect_MML_UpdateStampUUID},
                {IsUdfSolidFRTC, Templates::GetKeyUdfFunctionalSolidToConnect_MML_UpdateStampUUID},
                {IsUdfSurfacicFRTC, Templates::GetKeyUdfFunctionalQORGeomToConnect_MML_UpdateStampUUID}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_ResultInfos(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsImportSolidFRTC, Features::GetKeyImportFunctionalSolidToConnect_ResultInfos},
                        {IsImportSurfacicFRTC, Features::GetKeyImportFunctionalQORGeomToConnect_ResultInfos},
                        {IsUdfSolidFRTC, Templates::GetKeyUdfFunctionalSolidToConnect_ResultInfos},
                        {IsUdfSurfacicFRTC, Templates::GetKeyUdfFunctionalQORGeomToConnect_ResultInfos}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_StreamFastRun(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, Features::GetKeyFunctionalQORGeomToConnect_StreamFastRun},
                        {Otherwise, Features::GetKeyFunctionalSolidToConnect_StreamFastRun}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FmImport_MML_UserKey(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsElementaryImport, Features::GetKeyElementaryImportFuncSpec_MML_UserKey},
                        {Otherwise, Features::GetKeyImportFunctionalSpecification_MML_UserKey}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FmImport_SourceLateType(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsElementaryImport, Features::GetKeyElementaryImportFuncSpec_SourceLateType},
                        {Otherwise, Features::GetKeyImportFunctionalSpecification_SourceLateType}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncElem_AutoUpdateOwner(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSpec, Features::GetKeyFunctionalSpecificationQORGeom_AutoUpdateOwner},
                        {IsSpec, Features::GetKeyFunctionalSpecification_AutoUpdateOwner},
                        {IsElementarySpec, Features::GetKeyElementaryFunctionalSpecification_AutoUpdateOwner},
                        {IsInputHandle, Features::GetKeyFMInputHandle_AutoUpdateOwner}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncElem_CFSType(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsImportSpec, Features::GetKeyImportFunctionalSpecification_CFSType},
                        {IsUdfSpec, Templates::GetKeyUdfFunctionalSpecification_CFSType}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncElem_InternalStatus(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_InternalStatus},
                        {IsElementarySpec, Features::GetKeyElementaryFunctionalSpecification_InternalStatus},
                        {IsSolidMainSet, Features::GetKeyMainFunctionalSetSolid_InternalStatus},
                        {IsSurfacicMainSet, Features::GetKeyMainFunctionalSetQORGeom_InternalStatus},
                        {IsMainSet, Features::GetKeyFunctionalSet_InternalStatus},
                        {IsFunctionalSet, Features::GetKeyFunctionalSet_InternalStatus},
                        {IsSurfacicResult, Features::GetKeyFunctionalQORGeom_InternalStatus},
                        {IsSolidResult, Features::GetKeyFunctionalSolid_InternalStatus},
                        {IsSurfacicSubResult, Features::GetKeyFunctionalSubResultQORGeom_InternalStatus},
                        {IsSolidSubResult, Features::GetKeyFunctionalSubResultSolid_InternalStatus}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncResult_CFS(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicResult, Features::GetKeyFunctionalQORGeom_CFS},
                        {Otherwise, Features::GetKeyFunctionalSolid_CFS}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncResult_InternalStatus(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicResult, Features::GetKeyFunctionalQORGeom_InternalStatus},
                        {Otherwise, Features::GetKeyFunctionalSolid_InternalStatus}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_Activity(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_Activity}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_AlgorithmConfiguration(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_AlgorithmConfiguration}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_Components(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecificationComponents}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_InternalFeatures(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_InternalFeatures}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ModifiedForUndo(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_ModifiedForUndo}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_TerTechResBody(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_TerTechResBody}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_CFSVersion(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSpec, Features::GetKeyFunctionalSpecificationQORGeom_CFSVersion},
                        {IsUdfSpec, Templates::GetKeyUdfFunctionalSpecification_CFSVersion},
                        {IsSpec, Features::GetKeyFunctionalSpecification_CFSVersion}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_SwappedInToNeutralListAttributes(
    ZORISpecAttrAccess* access) {
  return KeyOf(
      access,
      {{IsSurfacicSpec, Features::GetKeyFunctionalSpecificationQORGeom_SwappedInToNeutralListAttributes},
       {IsUdfSpec, Templates::GetKeyUdfFunctionalSpecification_SwappedInToNeutralListAttributes},
       {IsSpec, Features::GetKeyFunctionalSpecification_SwappedInToNeutralListAttributes}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfFunctionalSubResult(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicSpec, Features::GetKeyFunctionalSpecificationQORGeom_ListOfFunctionalSubResult},
                {IsSpec, Features::GetKeyFunctionalSpecification_ListOfFunctionalSubResult}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfElementaryFuncSpecs(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_ListOfElementaryFuncSpecs}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfInputHandles(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_ListOfInputHandles}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfInternalFunctionalElements(
    ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_ListOfInternalFunctionalElements}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_MyContributions(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_MyContributions}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_Roles(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_Roles}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_Bucket(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, Features::GetKeyFunctionalSubResultQORGeom_Bucket},
                        {Otherwise, Features::GetKeyFunctionalSubResultSolid_Bucket}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_InternalStatus(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, Features::GetKeyFunctionalSubResultQORGeom_InternalStatus},
                        {Otherwise, Features::GetKeyFunctionalSubResultSolid_InternalStatus}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_OperandName(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, Features::GetKeyFunctionalSubResultQORGeom_OperandName},
                        {Otherwise, Features::GetKeyFunctionalSubResultSolid_OperandName}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_SourceIdentifier(
    ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, Features::GetKeyFunctionalSubResultQORGeom_SourceIdentifier},
                        {Otherwise, Features::GetKeyFunctionalSubResultSolid_SourceIdentifier}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_SourceUpdateStampUUID(
    ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicSubResult, Features::GetKeyFunctionalSubResultQORGeom_SourceUpdateStampUUID},
                {Otherwise, Features::GetKeyFunctionalSubResultSolid_SourceUpdateStampUUID}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_GenericBooleanOperation_BooleanOperationType(
    ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicBooleanOperation, Features::GetKeyBooleanOperationQORGeomCFS_BooleanOperationType},
                {Otherwise, Features::GetKeyBooleanOperationPrtCFS_BooleanOperationType}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_GenericBooleanOperation_SecondOperandBO(
    ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicBooleanOperation, Features::GetKeyBooleanOperationQORGeomCFS_SecondOperandBO},
                {Otherwise, Features::GetKeyBooleanOperationPrtCFS_SecondOperandBO}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_ListOfCFE(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, Features::GetKeyFunctionalSpecification_ListOfCFE},
                        {Otherwise, Features::GetKeyPrtCFS_ListOfCFE}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfCFS(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, Features::GetKeyMainFunctionalSetSolid_ListOfCFS},
                        {IsSurfacicMainSet, Features::GetKeyMainFunctionalSetQORGeom_ListOfCFS},
                        {IsMainSet, Features::GetKeyMainFunctionalSet_ListOfCFS},
                        {Otherwise, Features::GetKeyFunctionalBody_ListOfCFS}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfRepFilter(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, Features::GetKeyMainFunctionalSetSolid_ListOfRepFilter},
                        {IsSurfacicMainSet, Features::GetKeyMainFunctionalSetQORGeom_ListOfRepFilter},
                        {IsMainSet, Features::GetKeyMainFunctionalSet_ListOfRepFilter}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_ModifiedForUndo(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, Features::GetKeyMainFunctionalSetSolid_ModifiedForUndo},
                        {IsSurfacicMainSet, Features::GetKeyMainFunctionalSetQORGeom_ModifiedForUndo}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_RootFunctionalSet(
    ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, Features::GetKeyMainFunctionalSetSolid_RootFunctionalSet},
                        {IsSurfacicMainSet, Features::GetKeyMainFunctionalSetQORGeom_RootFunctionalSet}});
}

/*
 * Finds the key of an attribute for a feature whose type is known only at run time, since variants
 * of one kind of feature have keys of their own. Each public method hands the feature and an
 * ordered table of tests and key getters to KeyOf, which calls the getter beside the first test
 * that passes. The tests are thin wrappers around the internal services that recognise features.
 * No state is kept, so each call tests the feature again. Null comes back for a null feature, and
 * also when no test passes in a table without the catch-all Otherwise.
 */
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

using FeatureKeys = ZORKeySetTrevalonFeatures;
using TemplateKeys = ZORKeySetTrevalonRepTemplate;

using InternalSpecs = TrevalonFunctionalSpecificationInternalServices;
using InternalBodies = TrevalonFunctionalBodyInternalServices;
using InternalSets = TrevalonFunctionalSetInternalServices;
using Results = TrevalonFunctionalResultInternalServices;
using FRTCs = TrevalonFRTCInternalServices;
using InternalCFEs = TrevalonCFEInternalServices;
using InternalContributions = TrevalonContributionInternalServices;
using Operations = TrevalonBooleanOperationCFSInternalServices;

using TypeTest = bool (*)(ZORISpecAttrAccess* access);

// Fixes the service and the result type at compile time, which leaves a plain function of the
// feature alone. That gives all tests the same signature, so that they fit in one table although
// their services differ.
template <auto Service, ZORFmResultType Type>
bool Is(ZORISpecAttrAccess* access) {
  return Says(Service, access, Type);
}

// WithoutResult doesn't narrow the question to one variant here, unlike the types in the tests
// that follow. In a table, this test therefore belongs after those for surfacic, import and
// template specifications.
constexpr TypeTest IsSpec = Is<InternalSpecs::IsAFunctionalSpecification, ZORFmResultType_WithoutResult>;
constexpr TypeTest IsSurfacicSpec = Is<InternalSpecs::IsAFunctionalSpecification, ZORFmResultType_Surfacic>;
constexpr TypeTest IsImportSpec = Is<InternalSpecs::IsAFunctionalSpecification, ZORFmResultType_Import>;
constexpr TypeTest IsUdfSpec = Is<InternalSpecs::IsAFunctionalSpecification, ZORFmResultType_Udf>;
constexpr TypeTest IsSolidMainSet = Is<InternalBodies::IsAMainFuncSet, ZORFmResultType_Solid>;
constexpr TypeTest IsSurfacicMainSet = Is<InternalBodies::IsAMainFuncSet, ZORFmResultType_Surfacic>;
// Asks for a main set without naming its kind, so the tables below put it after the solid and
// surfacic tests.
constexpr TypeTest IsMainSet = Is<InternalBodies::IsAMainFuncSet, ZORFmResultType_WithoutResult>;
constexpr TypeTest IsFunctionalSet = Is<InternalSets::IsAFunctionalSet, ZORFmResultType_WithoutResult>;
constexpr TypeTest IsSolidResult = Is<Results::IsAFunctionalResult, ZORFmResultType_Solid>;
constexpr TypeTest IsSurfacicResult = Is<Results::IsAFunctionalResult, ZORFmResultType_Surfacic>;
constexpr TypeTest IsSolidSubResult = Is<Results::IsAFunctionalSubResult, ZORFmResultType_Solid>;
constexpr TypeTest IsSurfacicSubResult = Is<Results::IsAFunctionalSubResult, ZORFmResultType_Surfacic>;
// The four FRTC tests each name one exact combination of origin (import or template) and shape
// (solid or surfacic). There is no general FRTC test to fall back on, so a table made of these
// four gives null for other features.
constexpr TypeTest IsImportSolidFRTC = Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_ImportSolid>;
constexpr TypeTest IsImportSurfacicFRTC =
    Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_ImportSurfacic>;
constexpr TypeTest IsUdfSolidFRTC = Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_UdfSolid>;
constexpr TypeTest IsUdfSurfacicFRTC = Is<FRTCs::IsAFunctionalResultToConnect, ZORFmResultType_UdfSurfacic>;
constexpr TypeTest IsSurfacicCFE = Is<InternalCFEs::IsACFE, ZORFmResultType_Surfacic>;
constexpr TypeTest IsSurfacicContribution =
    Is<InternalContributions::IsAContribution, ZORFmResultType_Surfacic>;
constexpr TypeTest IsDressupContribution =
    Is<InternalContributions::IsAContribution, ZORFmResultType_Dressup>;
constexpr TypeTest IsSurfacicBooleanOperation =
    Is<Operations::IsAGenericBooleanOperationCFS, ZORFmResultType_Surfacic>;

// This service takes no result type, so it can't go through Is and has a wrapper of its own.
bool IsInputHandle(ZORISpecAttrAccess* access) {
  return Says(&TrevalonIHInternalServices::IsAInputHandle, access);
}
// Both flags start as FALSE and the return code isn't looked at, so a call that fails without
// setting them counts as "no". The service needs isImported as an argument, but its value doesn't
// affect the answer.
bool IsElementarySpec(ZORISpecAttrAccess* access) {
  ZORBoolean isElementary = FALSE;
  ZORBoolean isImported = FALSE;
  TrevalonEFSInternalServices::IsAElementaryFuncSpec(access, isElementary, isImported);
  return isElementary != FALSE;
}
bool IsElementaryImport(ZORISpecAttrAccess* access) {
  return Says(&TrevalonElementaryImportServices::IsAElementaryImport, access, nullptr);
}
// Passes for each feature and so serves as the default. It has to be the last entry of a table,
// because KeyOf would never reach an entry behind it.
bool Otherwise(ZORISpecAttrAccess*) { return true; }

// One row of a table for KeyOf. The key is held as a function rather than as a value, so building
// a table fetches no key, and only the getter of the chosen row runs.
struct Choice {
  TypeTest test;
  ZORISpecAttrKey* (*key)(ZORISpecAttrAccess* access);
};

// The key that belongs to the first test that the feature passes. Every variant of a specification passes
// IsSpec, so the tests for single variants stand before it. A variant without a test of its own can use the
// key of a plain specification, as features find an attribute by the name in the key.
ZORISpecAttrKey* KeyOf(ZORISpecAttrAccess* access, std::initializer_list<Choice> choices) {
  // Checked once here, so neither the tests nor the getters are called with null, and the public
  // methods need no check of their own.
  if (!access) return nullptr;
  for (const Choice& choice : choices) {
    // For example, with the table of GetKey_FuncSpec_CFSVersion, a surfacic specification stops at
    // the first row and gets the QORGeom key, while an import specification fails the surfacic and
    // template tests and gets the plain key from the IsSpec row.
    if (choice.test(access)) return choice.key(access);
  }
  // Reached only by tables without Otherwise. Callers of those methods have to expect null even
  // for a valid feature.
  return nullptr;
}

}  // namespace

// The type isn't tested: any feature that isn't null gets the PrtCFS key, so a key from here is no
// proof that the feature is a CFS. The next three methods work the same way.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_CFSVersion(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, FeatureKeys::GetKeyPrtCFS_CFSVersion}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_ListOfColorsForOperands(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, FeatureKeys::GetKeyPrtCFS_ListOfColorsForOperands}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_ListOfFunctionalSubResult(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, FeatureKeys::GetKeyPrtCFS_ListOfFunctionalSubResult}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFS_Tool(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{Otherwise, FeatureKeys::GetKeyPrtCFS_Tool}});
}

// Only the surfacic case is tested. Whatever fails that test, even a feature that is no CFE, gets
// the PrtCFE key.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_CFE_OperandName(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicCFE, FeatureKeys::GetKeyQORToolCFE_OperandName},
                        {Otherwise, FeatureKeys::GetKeyPrtCFE_OperandName}});
}

// Surfacic and dressup contributions are picked out first; the rest is taken for a shape
// contribution without a further test.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_Contribution_FunctionalSpecification(
    ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicContribution, FeatureKeys::GetKeyQORGeomContribution_FunctionalSpecification},
                {IsDressupContribution, FeatureKeys::GetKeyDressupContribution_FunctionalSpecification},
                {Otherwise, FeatureKeys::GetKeyShapeContribution_FunctionalSpecification}});
}

// Import keys come from the feature key set and template keys from the set for templates, so the
// test must settle the origin as well as the shape. Without a default row, a feature that is none
// of the four gets null.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_MML_UpdateStamp(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsImportSolidFRTC, FeatureKeys::GetKeyImportFunctionalSolidToConnect_MML_UpdateStamp},
                {IsImportSurfacicFRTC, FeatureKeys::GetKeyImportFunctionalQORGeomToConnect_MML_UpdateStamp},
                {IsUdfSolidFRTC, TemplateKeys::GetKeyUdfFunctionalSolidToConnect_MML_UpdateStamp},
                {IsUdfSurfacicFRTC, TemplateKeys::GetKeyUdfFunctionalQORGeomToConnect_MML_UpdateStamp}});
}

// Has the same rows in the same order as GetKey_FRTC_MML_UpdateStamp, but for the separate UUID
// attribute. A new kind of FRTC would need a row in both, and in GetKey_FRTC_ResultInfos.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_MML_UpdateStampUUID(ZORISpecAttrAccess* access) {
  return KeyOf(
      access,
      {{IsImportSolidFRTC, FeatureKeys::GetKeyImportFunctionalSolidToConnect_MML_UpdateStampUUID},
       {IsImportSurfacicFRTC, FeatureKeys::GetKeyImportFunctionalQORGeomToConnect_MML_UpdateStampUUID},
       {IsUdfSolidFRTC, TemplateKeys::GetKeyUdfFunctionalSolidToConnect_MML_UpdateStampUUID},
       {IsUdfSurfacicFRTC, TemplateKeys::GetKeyUdfFunctionalQORGeomToConnect_MML_UpdateStampUUID}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_ResultInfos(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsImportSolidFRTC, FeatureKeys::GetKeyImportFunctionalSolidToConnect_ResultInfos},
                {IsImportSurfacicFRTC, FeatureKeys::GetKeyImportFunctionalQORGeomToConnect_ResultInfos},
                {IsUdfSolidFRTC, TemplateKeys::GetKeyUdfFunctionalSolidToConnect_ResultInfos},
                {IsUdfSurfacicFRTC, TemplateKeys::GetKeyUdfFunctionalQORGeomToConnect_ResultInfos}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FRTC_StreamFastRun(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, FeatureKeys::GetKeyFunctionalQORGeomToConnect_StreamFastRun},
                        {Otherwise, FeatureKeys::GetKeyFunctionalSolidToConnect_StreamFastRun}});
}

// Separates elementary imports from the rest, which is taken for import specifications. A feature
// that is no import at all also gets the second key, so callers should know that they hold an
// import.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FmImport_MML_UserKey(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsElementaryImport, FeatureKeys::GetKeyElementaryImportFuncSpec_MML_UserKey},
                        {Otherwise, FeatureKeys::GetKeyImportFunctionalSpecification_MML_UserKey}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FmImport_SourceLateType(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsElementaryImport, FeatureKeys::GetKeyElementaryImportFuncSpec_SourceLateType},
                        {Otherwise, FeatureKeys::GetKeyImportFunctionalSpecification_SourceLateType}});
}

// The surfacic row must stay before IsSpec: a surfacic specification passes both tests, and in the
// other order it would get the plain key. Import and template specifications have no row here and
// use the plain key. Sets and results pass none of these tests by kind, and there is no default
// row for them.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncElem_AutoUpdateOwner(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicSpec, FeatureKeys::GetKeyFunctionalSpecificationQORGeom_AutoUpdateOwner},
                {IsSpec, FeatureKeys::GetKeyFunctionalSpecification_AutoUpdateOwner},
                {IsElementarySpec, FeatureKeys::GetKeyElementaryFunctionalSpecification_AutoUpdateOwner},
                {IsInputHandle, FeatureKeys::GetKeyFMInputHandle_AutoUpdateOwner}});
}

// Has rows for import and template specifications only. A plain or surfacic specification passes
// neither test and gets null, so null is a normal answer here.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncElem_CFSType(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsImportSpec, FeatureKeys::GetKeyImportFunctionalSpecification_CFSType},
                        {IsUdfSpec, TemplateKeys::GetKeyUdfFunctionalSpecification_CFSType}});
}

// Covers several kinds of functional elements in one table, from specifications to sub-results.
// All variants of a specification share the first row. The solid and surfacic main sets stand
// before the general main set, so that they get their own keys. A feature of another kind, such as
// an input handle, has no row.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncElem_InternalStatus(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_InternalStatus},
                {IsElementarySpec, FeatureKeys::GetKeyElementaryFunctionalSpecification_InternalStatus},
                {IsSolidMainSet, FeatureKeys::GetKeyMainFunctionalSetSolid_InternalStatus},
                {IsSurfacicMainSet, FeatureKeys::GetKeyMainFunctionalSetQORGeom_InternalStatus},
                {IsMainSet, FeatureKeys::GetKeyFunctionalSet_InternalStatus},
                {IsFunctionalSet, FeatureKeys::GetKeyFunctionalSet_InternalStatus},
                {IsSurfacicResult, FeatureKeys::GetKeyFunctionalQORGeom_InternalStatus},
                {IsSolidResult, FeatureKeys::GetKeyFunctionalSolid_InternalStatus},
                {IsSurfacicSubResult, FeatureKeys::GetKeyFunctionalSubResultQORGeom_InternalStatus},
                {IsSolidSubResult, FeatureKeys::GetKeyFunctionalSubResultSolid_InternalStatus}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncResult_CFS(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicResult, FeatureKeys::GetKeyFunctionalQORGeom_CFS},
                        {Otherwise, FeatureKeys::GetKeyFunctionalSolid_CFS}});
}

// Meant for callers that already hold a result: what isn't surfacic gets the solid key.
// GetKey_FuncElem_InternalStatus, in contrast, tests for the solid result too and has no default.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncResult_InternalStatus(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicResult, FeatureKeys::GetKeyFunctionalQORGeom_InternalStatus},
                        {Otherwise, FeatureKeys::GetKeyFunctionalSolid_InternalStatus}});
}

// The IsSpec row does two jobs: it gives all variants of a specification the same key, and it
// keeps other features out, which get null. The other tables whose only row is IsSpec behave
// alike.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_Activity(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_Activity}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_AlgorithmConfiguration(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_AlgorithmConfiguration}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_Components(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecificationComponents}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_InternalFeatures(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_InternalFeatures}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ModifiedForUndo(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_ModifiedForUndo}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_TerTechResBody(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_TerTechResBody}});
}

// Template specifications have a key in their own key set, so they get a row next to the surfacic
// one. Both rows have to stand before IsSpec, which would catch them otherwise.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_CFSVersion(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSpec, FeatureKeys::GetKeyFunctionalSpecificationQORGeom_CFSVersion},
                        {IsUdfSpec, TemplateKeys::GetKeyUdfFunctionalSpecification_CFSVersion},
                        {IsSpec, FeatureKeys::GetKeyFunctionalSpecification_CFSVersion}});
}

// Uses the same three tests in the same order as GetKey_FuncSpec_CFSVersion, and depends on that
// order for the same reason.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_SwappedInToNeutralListAttributes(
    ZORISpecAttrAccess* access) {
  return KeyOf(
      access,
      {{IsSurfacicSpec, FeatureKeys::GetKeyFunctionalSpecificationQORGeom_SwappedInToNeutralListAttributes},
       {IsUdfSpec, TemplateKeys::GetKeyUdfFunctionalSpecification_SwappedInToNeutralListAttributes},
       {IsSpec, FeatureKeys::GetKeyFunctionalSpecification_SwappedInToNeutralListAttributes}});
}

// Only the surfacic variant has a row of its own here; a template specification falls through to
// the plain key, unlike in GetKey_FuncSpec_CFSVersion.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfFunctionalSubResult(ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicSpec, FeatureKeys::GetKeyFunctionalSpecificationQORGeom_ListOfFunctionalSubResult},
                {IsSpec, FeatureKeys::GetKeyFunctionalSpecification_ListOfFunctionalSubResult}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfElementaryFuncSpecs(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_ListOfElementaryFuncSpecs}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfInputHandles(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_ListOfInputHandles}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_ListOfInternalFunctionalElements(
    ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_ListOfInternalFunctionalElements}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_MyContributions(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_MyContributions}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FuncSpec_Roles(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_Roles}});
}

// The five sub-result methods share this pattern: the surfacic sub-result is tested, and
// everything else gets the key of the solid one. They don't check that the feature is a sub-result
// at all.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_Bucket(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, FeatureKeys::GetKeyFunctionalSubResultQORGeom_Bucket},
                        {Otherwise, FeatureKeys::GetKeyFunctionalSubResultSolid_Bucket}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_InternalStatus(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, FeatureKeys::GetKeyFunctionalSubResultQORGeom_InternalStatus},
                        {Otherwise, FeatureKeys::GetKeyFunctionalSubResultSolid_InternalStatus}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_OperandName(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, FeatureKeys::GetKeyFunctionalSubResultQORGeom_OperandName},
                        {Otherwise, FeatureKeys::GetKeyFunctionalSubResultSolid_OperandName}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_SourceIdentifier(
    ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicSubResult, FeatureKeys::GetKeyFunctionalSubResultQORGeom_SourceIdentifier},
                        {Otherwise, FeatureKeys::GetKeyFunctionalSubResultSolid_SourceIdentifier}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_FunctionalSubResult_SourceUpdateStampUUID(
    ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicSubResult, FeatureKeys::GetKeyFunctionalSubResultQORGeom_SourceUpdateStampUUID},
                {Otherwise, FeatureKeys::GetKeyFunctionalSubResultSolid_SourceUpdateStampUUID}});
}

// Distinguishes the surfacic operation by its CFS and treats any other feature as the PrtCFS form.
// GetKey_GenericBooleanOperation_SecondOperandBO makes the same choice, so both keys fit the same
// feature.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_GenericBooleanOperation_BooleanOperationType(
    ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSurfacicBooleanOperation,
                         FeatureKeys::GetKeyBooleanOperationQORGeomCFS_BooleanOperationType},
                        {Otherwise, FeatureKeys::GetKeyBooleanOperationPrtCFS_BooleanOperationType}});
}

ZORISpecAttrKey* TrevalonKeysServices::GetKey_GenericBooleanOperation_SecondOperandBO(
    ZORISpecAttrAccess* access) {
  return KeyOf(access,
               {{IsSurfacicBooleanOperation, FeatureKeys::GetKeyBooleanOperationQORGeomCFS_SecondOperandBO},
                {Otherwise, FeatureKeys::GetKeyBooleanOperationPrtCFS_SecondOperandBO}});
}

// The list can be asked of a specification or of a CFS. Specifications are recognised, and
// whatever else comes in is taken for a CFS.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_ListOfCFE(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSpec, FeatureKeys::GetKeyFunctionalSpecification_ListOfCFE},
                        {Otherwise, FeatureKeys::GetKeyPrtCFS_ListOfCFE}});
}

// Goes from the narrowest kind to the widest: solid or surfacic main set, then any main set, then
// a functional body. The last row has no test, so a feature that isn't a main set gets the key of
// the body.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfCFS(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, FeatureKeys::GetKeyMainFunctionalSetSolid_ListOfCFS},
                        {IsSurfacicMainSet, FeatureKeys::GetKeyMainFunctionalSetQORGeom_ListOfCFS},
                        {IsMainSet, FeatureKeys::GetKeyMainFunctionalSet_ListOfCFS},
                        {Otherwise, FeatureKeys::GetKeyFunctionalBody_ListOfCFS}});
}

// Tests like GetKey_MainFunctionalSet_ListOfCFS but stops at main sets: a functional body that is
// no main set gets null here instead of a key.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfRepFilter(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, FeatureKeys::GetKeyMainFunctionalSetSolid_ListOfRepFilter},
                        {IsSurfacicMainSet, FeatureKeys::GetKeyMainFunctionalSetQORGeom_ListOfRepFilter},
                        {IsMainSet, FeatureKeys::GetKeyMainFunctionalSet_ListOfRepFilter}});
}

// Has no row for IsMainSet, so a main set that is neither solid nor surfacic gets null, although
// GetKey_MainFunctionalSet_ListOfRepFilter has a key for it.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_ModifiedForUndo(ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, FeatureKeys::GetKeyMainFunctionalSetSolid_ModifiedForUndo},
                        {IsSurfacicMainSet, FeatureKeys::GetKeyMainFunctionalSetQORGeom_ModifiedForUndo}});
}

// Limited to solid and surfacic main sets, as in GetKey_MainFunctionalSet_ModifiedForUndo; callers
// have to handle null for other sets and bodies.
ZORISpecAttrKey* TrevalonKeysServices::GetKey_MainFunctionalSet_RootFunctionalSet(
    ZORISpecAttrAccess* access) {
  return KeyOf(access, {{IsSolidMainSet, FeatureKeys::GetKeyMainFunctionalSetSolid_RootFunctionalSet},
                        {IsSurfacicMainSet, FeatureKeys::GetKeyMainFunctionalSetQORGeom_RootFunctionalSet}});
}

// Hands the questions of other libraries on to the services that answer them.
#include "ArgumentError.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonServices.h"
#include "ZORExtension.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORFmSelectionMode.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalServices.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttributeStatus.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfFeaturization.h"
#include "ZORTrace.h"
#include "ZORVGXDiagnosis.h"

namespace {

using Attributes = TrevalonAttributesServices;
using BReps = TrevalonBRepServices;
using Basic = TrevalonBasicServices;
using Bodies = TrevalonFunctionalBodyServices;
using Contributions = TrevalonContributionServices;
using ShapeElements = TrevalonCFEServices;
using Geometry = TrevalonGeometryServices;
using Naming = TrevalonGNServices;
using Operations = TrevalonBooleanOperationCFSInternalServices;
using ResultServices = TrevalonFunctionalResultServices;
using Services = TrevalonServices;
using Shapes = TrevalonCFSServices;
using Specifications = TrevalonFunctionalSpecificationServices;

HRESULT TraceRetired(const char* useInstead) {
  ZORTrace(ZORTraceKind::Error, useInstead);
  return E_NOTIMPL;
}

// Finds or makes a functional body. A warning that the service leaves as last error is dropped.
HRESULT CreateOrRetrieveBody(ZORBaseUnknown* context, ZORBaseUnknown* destination, ZORBaseUnknown* source,
                             unsigned int status, ZORIFunctionalBody** body, ZORBoolean& created,
                             ZORUnicodeString* catalog, ZORUnicodeString* type) {
  const HRESULT code = Bodies::CreateOrRetrieveFunctionalBody(
      context, destination, source, status, ZORFmCreationMode_RetrieveOrCreate, body, created, catalog, type);
  if (code == S_FALSE) ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return code;
}

}  // namespace

class ZOREFunctionalServices : public ZORExtension<ZOREFunctionalServices, ZORIFunctionalServices> {
 public:
  static constexpr ZORClassInfo Info{1, ZORIFunctionalServices::MetaObject, {"ZORNull"}};

  // --- Owners, bodies and results of elements ---

  HRESULT ValidateSelection(ZORIBRepAccess* access, unsigned long featurizationMode, ZORBaseUnknown* feature,
                            unsigned int selectionMode, ZORBoolean& valid, ZORBaseUnknown* context) override {
    valid = FALSE;
    if (!access) return ArgumentError();
    return BReps::ValidateSelection(access, featurizationMode, feature, selectionMode, valid, context);
  }
  HRESULT ValidateSelection(ZORIBRepAccess* access, ZORBoolean& valid, ZORBaseUnknown* context) override {
    return ValidateSelection(access, MfFunctionalFeaturization, nullptr, ZORFmSelectionMode_Std, valid,
                             context);
  }
  HRESULT GetFunctionalSpecification(ZORBaseUnknown* element,
                                     ZORIFunctionalSpecification** specification) override {
    return Specifications::GetFunctionalSpecification(element, specification);
  }
  HRESULT GetAllFunctionalSpecifications(ZORBaseUnknown* element, ZORFmFuncElemType type,
                                         ZORListValZORBaseUnknown_var*& specifications) override {
    return Specifications::GetAllFunctionalSpecifications(
        element, type, specifications, ZORFmSearch_AllChildrenInCFE | ZORFmSearch_FuncSpecPointedByContrib);
  }
  HRESULT GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body) override {
    return Bodies::GetFunctionalBody(element, body);
  }
  HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs, const ZORUnicodeString& type) override {
    return Shapes::GetCFS(element, cfs, type);
  }
  HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs) override { return GetCFS(element, cfs, ""); }
  HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list) override {
    return GetCFS(element, list, ZORICFS::ClassId());
  }
  HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list, const IID& iid) override {
    return Shapes::GetCFS(element, list, iid);
  }
  HRESULT GetFunctionalResult(ZORBaseUnknown* element, ZORISpecObject** result,
                              const ZORUnicodeString& name) override {
    return ResultServices::GetFunctionalResult(element, result, name);
  }
  HRESULT GetFunctionalResult(ZORBaseUnknown* element, ZORISpecObject** result) override {
    return GetFunctionalResult(element, result, "");
  }
  HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                  ZORBoolean create) override {
    return CreateOrRetrieveFatherToolForFuncResult(element, tool, create, "", nullptr);
  }
  HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                  ZORBoolean create, const ZORUnicodeString& name) override {
    return CreateOrRetrieveFatherToolForFuncResult(element, tool, create, name, nullptr);
  }
  HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                  ZORBoolean create, const ZORUnicodeString& name,
                                                  ZORBaseUnknown* context) override {
    ZORBoolean created = FALSE;
    return ResultServices::CreateOrRetrieveFatherToolForFuncResult(
        element, tool, create ? ZORFmCreationMode_RetrieveOrCreate : ZORFmCreationMode_Retrieve, created,
        name, context);
  }
  HRESULT IsAFunctional(ZORBaseUnknown* element, ZORBoolean& answer) override {
    return TrevalonInternalServices::IsAFunctional(element, ZORFmFunctionalType_InMainFunctionalSetSolid,
                                                   answer);
  }
  HRESULT IsAFunctional(ZORBaseUnknown* element, ZORFmFunctionalType type, ZORBoolean& answer) override {
    return TrevalonInternalServices::IsAFunctional(element, type, answer);
  }
  HRESULT RetrieveFunctionalAggregator(ZORBaseUnknown* element, ZORFmFunctionalType type,
                                       ZORISpecObject** aggregator) override {
    return TrevalonInternalServices::RetrieveFunctionalAggregator(element, type, aggregator);
  }
  HRESULT IsAFRTC(ZORBaseUnknown* element, ZORBoolean& answer,
                  ZORIFunctionalSpecificationDescription** description) override {
    return TrevalonFRTCServices::IsAFRTC(element, answer, description);
  }
  HRESULT IsAFRTC(ZORBaseUnknown* element, ZORBoolean& answer) override {
    return IsAFRTC(element, answer, nullptr);
  }
  HRESULT IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) override {
    return Bodies::IsSameFunctionalBody(first, second, same);
  }
  HRESULT GetFunctionalBodyFromCurTool(ZORIPrtPart* part, ZORIFunctionalBody** body,
                                       ZORIMechanicalTool** tool, ZORICFS** cfs) override {
    return Bodies::GetFunctionalBodyFromCurTool(part, body, tool, cfs);
  }

  // --- Contributions, and the elements of combining shapes ---

  HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                              const ZORListValZORUnicodeString& operands, ZORRawCollint* types) override {
    return Contributions::ManageContributions(cfs, specification, operands, types);
  }
  HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                              const ZORListValZORUnicodeString& operands,
                              ZORListValZORUnicodeString* catalogs,
                              ZORListValZORUnicodeString* startups) override {
    return Contributions::ManageContributions(cfs, specification, operands, nullptr, catalogs, startups);
  }
  HRESULT WhereAreTheContributions(ZORBaseUnknown* specification,
                                   ZORListValZORUnicodeString& operands) override {
    return Contributions::WhereAreTheContributions(specification, operands, ZORFmManageContribution_All);
  }
  HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                          ZORISpecObject** contribution, ZORISpecObject** resultOut) override {
    return Contributions::GetContribution(element, operand, contribution, resultOut);
  }
  HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                          ZORISpecObject** contribution) override {
    return Contributions::GetContribution(element, operand, contribution);
  }
  HRESULT RemoveContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                             ZORBoolean force) override {
    return Contributions::RemoveContribution(element, operand, force);
  }
  HRESULT AddContribution(ZORBaseUnknown* cfsOrCFE, ZORBaseUnknown* specification,
                          const ZORUnicodeString& operand, ZORFmContributionType type,
                          ZORUnicodeString* catalog, ZORUnicodeString* startup) override {
    return Contributions::AddContribution(cfsOrCFE, specification, operand, ZORFmManageContribution_All, type,
                                          catalog, startup);
  }
  HRESULT GetAllContributions(ZORBaseUnknown* element, ZORListValZORISpecObject_var& contributions,
                              unsigned int searchMode) override {
    return Contributions::GetAllContributions(element, contributions, searchMode);
  }
  HRESULT GetCFEByName(ZORBaseUnknown* cfs, const ZORUnicodeString& operand, ZORISpecObject** cfe) override {
    return ShapeElements::GetCFEByName(cfs, operand, cfe);
  }
  HRESULT CreateOrRetrieveCFE(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                              ZORISpecObject** cfe) override {
    return ShapeElements::CreateOrRetrieveCFE(element, operand, cfe);
  }
  HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORISpecObject* startup, ZORIContainer* container,
                                const ZORUnicodeString& operand, ZORISpecObject** cfe) override {
    return ShapeElements::InstanciateCFEAndHide(owner, startup, container, operand, cfe);
  }
  HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORFmCFEType type, const ZORUnicodeString& operand,
                                ZORISpecObject** cfe) override {
    return ShapeElements::InstanciateCFEAndHide(owner, type, operand, cfe);
  }
  HRESULT HideParms(ZORBaseUnknown* feature) override { return Services::HideParms(feature); }
  HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& name, ZORBaseUnknown** cfe) override {
    return Services::GetOperandName(element, name, cfe);
  }
  HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& name) override {
    ZORBaseUnknown_var cfe;
    return GetOperandName(element, name, &cfe.Receive());
  }
  HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& names,
                                     ZORListValZORBaseUnknown_var* fathers,
                                     ZORListValZORBaseUnknown_var* operations) override {
    return Services::GetListOfFatherOperandName(element, names, fathers, operations);
  }
  HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& names,
                                     ZORListValZORBaseUnknown_var* fathers) override {
    return Services::GetListOfFatherOperandName(element, names, fathers);
  }
  HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORICFS* cfs,
                 ZORBoolean checkMembership) override {
    return ShapeElements::IsACFE(element, answer, cfs, checkMembership);
  }
  HRESULT GetCFEType(ZORBaseUnknown* cfe, ZORFmCFEType& type) override {
    return TrevalonCFEInternalServices::GetCFEType(cfe, type);
  }
  HRESULT IsInOrImpactCFS(ZORBaseUnknown* element, ZORICFS* cfs, ZORBoolean& answer) override {
    return Shapes::IsInOrImpactCFS(cfs, element, cfs, answer);
  }
  HRESULT GetDirectBuckets(ZORBaseUnknown* element, ZORListValZORISpecObject_var& cfes) override {
    return ShapeElements::GetDirectBuckets(element, cfes);
  }
  HRESULT GetLeafCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes) override {
    return ShapeElements::GetLeafCFEList(element, cfes);
  }
  HRESULT GetRootCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes) override {
    return ShapeElements::GetRootCFEList(element, cfes);
  }

  // --- Boolean operations ---

  HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner, ZORBaseUnknown* firstOperand,
                                                ZORBaseUnknown* secondOperand,
                                                ZORMbiBooleanOperationType type, ZORBaseUnknown** operation,
                                                ZORUnicodeString* catalog, ZORUnicodeString* startup,
                                                ZORUnicodeString* clientId, ZORBaseUnknown* place) override {
    return Operations::InstanciateGenericBooleanOperationCFS(cfsOwner, place, firstOperand, secondOperand,
                                                             type, catalog, startup, clientId, operation);
  }
  HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner, ZORBaseUnknown* firstOperand,
                                                ZORBaseUnknown* secondOperand,
                                                ZORMbiBooleanOperationType type, ZORBaseUnknown** operation,
                                                ZORUnicodeString* catalog, ZORUnicodeString* startup,
                                                ZORUnicodeString* clientId) override {
    return Operations::InstanciateGenericBooleanOperationCFS(cfsOwner, nullptr, firstOperand, secondOperand,
                                                             type, catalog, startup, clientId, operation);
  }
  HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner, ZORBaseUnknown* firstOperand,
                                                ZORBaseUnknown* secondOperand,
                                                ZORMbiBooleanOperationType type, ZORBaseUnknown** operation,
                                                ZORUnicodeString* catalog,
                                                ZORUnicodeString* startup) override {
    return Operations::InstanciateGenericBooleanOperationCFS(cfsOwner, nullptr, firstOperand, secondOperand,
                                                             type, catalog, startup, nullptr, operation);
  }
  HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner, ZORBaseUnknown* firstOperand,
                                                ZORBaseUnknown* secondOperand,
                                                ZORMbiBooleanOperationType type,
                                                ZORBaseUnknown** operation) override {
    return Operations::InstanciateGenericBooleanOperationCFS(cfsOwner, nullptr, firstOperand, secondOperand,
                                                             type, nullptr, nullptr, nullptr, operation);
  }
  HRESULT IsAGenericBooleanOperationCFS(ZORBaseUnknown* element, ZORBoolean& answer) override {
    return Operations::IsAGenericBooleanOperationCFS(element, answer, ZORFmResultType_Any);
  }
  HRESULT SetFirstOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand) override {
    return Operations::SetFirstOperandBO(operation, operand);
  }
  HRESULT SetSecondOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand) override {
    return Operations::SetSecondOperandBO(operation, operand);
  }
  HRESULT SetBooleanOperationType(ZORBaseUnknown* operation, ZORMbiBooleanOperationType type) override {
    return Operations::SetBooleanOperationType(operation, type);
  }
  HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer, ZORMbiBooleanOperationType& type,
                              ZORISpecObject** operand) override {
    return Basic::IsABooleanOperation(element, answer, type, operand, FALSE);
  }
  HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer,
                              ZORISpecObject** operand) override {
    return Basic::IsABooleanOperation(element, answer, operand);
  }
  HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer) override {
    return IsABooleanOperation(element, answer, nullptr);
  }
  HRESULT GetBooleanOperationList(ZORBaseUnknown* element, ZORListValZORISpecObject_var& operations,
                                  ZORBoolean directOnly) override {
    return Services::GetBooleanOperationList(element, operations, directOnly);
  }
  HRESULT IsAToolUsedByBooleanOperation(ZORBaseUnknown* tool, ZORFmToolUsedByBooleanType type,
                                        ZORBoolean& answer, ZORISpecObject** operation) override {
    return Basic::IsAToolUsedByBooleanOperation(tool, type, answer, operation);
  }
  HRESULT IsAToolUsedByBooleanOperation(ZORBaseUnknown* tool, ZORFmToolUsedByBooleanType type,
                                        ZORBoolean& answer) override {
    return Basic::IsAToolUsedByBooleanOperation(tool, type, answer, nullptr);
  }
  HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner, ZORBaseUnknown* firstOperand,
                                                ZORBaseUnknown* secondOperand,
                                                ZORMbiBooleanOperationType type) override {
    return Operations::InstanciateGenericBooleanOperationCFS(cfsOwner, nullptr, firstOperand, secondOperand,
                                                             type, nullptr, nullptr, nullptr, nullptr);
  }

  // --- The body that receives an element; versions, sketches, bodies that specifications hold ---

  HRESULT GetBestSoFarCFSInfos(const ZORUnicodeString& type, ZORUnicodeString& catalog,
                               int& version) override {
    return Shapes::GetBestSoFarCFSInfos(type, catalog, version);
  }
  HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                         ZORIFunctionalBody** body, ZORBoolean& created,
                                         ZORUnicodeString* catalog, ZORUnicodeString* type) override {
    return CreateOrRetrieveBody(context, destination, nullptr, ZORFmFuncBodyStatus_All_FuncBody, body,
                                created, catalog, type);
  }
  HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                         ZORBaseUnknown* source, unsigned int status,
                                         ZORIFunctionalBody** body, ZORBoolean& created,
                                         ZORUnicodeString* catalog, ZORUnicodeString* type) override {
    return CreateOrRetrieveBody(context, destination, source, status, body, created, catalog, type);
  }
  HRESULT ManageAllContributions(ZORBaseUnknown* specification, ZORBaseUnknown* target) override {
    return Contributions::ManageAllContributions(specification, target, nullptr, ZORFmManageContribution_All);
  }
  HRESULT IsCompatibleCFSVersion(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean& compatible,
                                 unsigned int status) override {
    return Shapes::IsCompatibleCFSVersion(source, target, compatible, status, ZORFMActionContext_Dressup);
  }
  int GetCFSVersion(ZORBaseUnknown* element) override {
    int version = -1;
    Shapes::GetCFSVersion(element, version, nullptr, "");
    return version;
  }
  HRESULT ManageSketchPosition(ZORBaseUnknown* sketch, ZORBaseUnknown* specification, ZORBoolean& placed,
                               ZORISpecObject* context) override {
    return TrevalonChangePositionServices::ManageSketchPosition(sketch, specification, placed, context);
  }
  HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body,
                            ZORBoolean countPointedBodies) override {
    return Services::GetAggregatedBody(specification, body, countPointedBodies);
  }
  HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body) override {
    return Services::GetAggregatedBody(specification, body);
  }
  HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer,
                             ZORIFunctionalSpecification** specification,
                             ZORBoolean countPointedBodies) override {
    return Services::IsAnAggregatedBody(body, answer, specification, countPointedBodies);
  }
  HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer,
                             ZORIFunctionalSpecification** specification) override {
    return Services::IsAnAggregatedBody(body, answer, specification);
  }
  HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer) override {
    return Services::IsAnAggregatedBody(body, answer);
  }
  HRESULT GetAggregatingFuncSpec(ZORBaseUnknown* element,
                                 ZORIFunctionalSpecification** specification) override {
    return Specifications::GetAggregatingFuncSpec(element, specification);
  }

  // --- BReps, naming scopes, faces ---

  HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder, ZORIBRepAccess** access,
                           ZORBaseUnknown* owner) override {
    return Naming::DecodeBRepAccess(cellOrNode, holder, access, owner);
  }
  HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder,
                           ZORIBRepAccess** access) override {
    return Naming::DecodeBRepAccess(cellOrNode, holder, access, nullptr);
  }
  HRESULT DuplicateBRep(ZORBaseUnknown* copied, ZORIMfBRep* brep, ZORIMfBRep** copy) override {
    return BReps::DuplicateBRep(nullptr, nullptr, nullptr, copied, nullptr, nullptr, brep, copy);
  }
  HRESULT DuplicateBReps(ZORBaseUnknown* copied, const ZORListValZORISpecObject_var& breps,
                         ZORListValZORISpecObject_var& copies) override {
    return BReps::DuplicateBReps(nullptr, nullptr, nullptr, copied, breps, copies);
  }
  HRESULT FindTargetBRepAccess(ZORBaseUnknown* copied, ZORIMfBRep* brep, ZORIBRepAccess** access) override {
    return BReps::FindTargetBRepAccess(nullptr, nullptr, copied, brep, access);
  }
  HRESULT SwapFRTCAndBRepSupport(ZORBaseUnknown* specification,
                                 const ZORListValZORUnicodeString& sourceOperands,
                                 const ZORListValZORUnicodeString& targetOperands,
                                 ZORListValZORISpecObject_var* breps, ZORListValZORISpecObject_var* rerouted,
                                 ZORListValZORISpecObject_var* others) override {
    return TrevalonFRTCServices::SwapFRTCAndBRepSupport(specification, sourceOperands, targetOperands, breps,
                                                        rerouted, others);
  }
  HRESULT SwapFRTCAndBRepSupport(ZORBaseUnknown* specification, const ZORUnicodeString& sourceOperand,
                                 const ZORUnicodeString& targetOperand, ZORListValZORISpecObject_var* breps,
                                 ZORListValZORISpecObject_var* rerouted,
                                 ZORListValZORISpecObject_var* others) override {
    return TrevalonFRTCServices::SwapFRTCAndBRepSupport(specification, sourceOperand, targetOperand, breps,
                                                        rerouted, others);
  }
  HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps, ZORBaseUnknown* element,
                                           ZORRawCollint& brepPositions,
                                           ZORListValZORBaseUnknown_var& specifications,
                                           ZORListValZORUnicodeString& operands,
                                           ZORListValZORBaseUnknown_var& frtcs) override {
    return BReps::RetrieveListOfFRTCSupportInLabel(breps, element, brepPositions, specifications, operands,
                                                   frtcs);
  }
  HRESULT GetBody(ZORBaseUnknown* feature, ZORBody_var& body) override {
    return Naming::GetBody(feature, body);
  }
  HRESULT DeleteScope(ZORBaseUnknown* feature) override { return Naming::DeleteScope(feature); }
  HRESULT HasAScope(ZORBaseUnknown* feature, ZORBoolean& answer) override {
    return Naming::HasAScope(feature, answer);
  }
  HRESULT HasSameScope(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) override {
    return Naming::HasSameScope(first, second, same);
  }
  HRESULT SelectingScopeIsScopeOf(ZORIBRepAccess* access, ZORBaseUnknown* feature,
                                  ZORBoolean& answer) override {
    return Naming::SelectingScopeIsScopeOf(access, feature, answer);
  }
  HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                      ZORSoftwareConfiguration* configuration) override {
    return Naming::CreateScopeAndNodesFromGeom(feature, geometry, configuration, 0);
  }
  HRESULT PromoteFaces(ZORISpecObject* source, ZORListPtrZORFace* faces, ZORISpecObject* target,
                       ZORListPtrZORFace** promoted, PromoteFacesMode mode, ZORListPtrZORFace** sourceFaces,
                       ZORRawCollint** indexes) override {
    ZORBoolean allNodes = FALSE;
    if (Failed(BReps::SearchWithAllNodes(source, allNodes))) return E_FAIL;
    return Naming::PromoteFaces(source, faces, target, promoted, mode, allNodes, sourceFaces, indexes);
  }
  HRESULT SearchCorrespondingGeneratedFaces(ZORIMfBRep* brep, ZORBaseUnknown* result,
                                            ZORListPtrZORFace* faces) override {
    return BReps::SearchCorrespondingGeneratedFaces(brep, result, faces);
  }

  // --- Builds, cycles, datums, links ---

  HRESULT CreateBooleanOperation(ZORBaseUnknown*, ZORTopData*, const ZORBody_var&, const ZORBody_var&,
                                 ZORMbiBooleanOperationType, ZORBody_var&) override {
    return TraceRetired(" Use ZORIMbiBuildServices::CreateBooleanOperation.");
  }
  HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                 const ZORBody_var& second, ZORMbiBooleanOperationType type,
                                 unsigned int mode, ZORMfStoreProcReportType& store,
                                 ZORBody_var& result) override {
    return TrevalonBuildServices::CreateBooleanOperation(feature, data, first, second, type, mode, store,
                                                         result);
  }
  HRESULT InitializeFastRunContext(ZORBaseUnknown*) override {
    return TraceRetired(" Use ZORIMbiBuildServices::InitializeFastRunContext.");
  }
  HRESULT GetContextForOptimizeGeomSupport(ZORBaseUnknown* feature, ZORBaseUnknown* element,
                                           const ZORUnicodeString& operand,
                                           ZORBaseUnknown** context) override {
    return Geometry::GetContextForOptimizeGeomSupport(feature, element, operand, context);
  }
  HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* object) override {
    return TrevalonBuildServices::BeforeCreateProcReport(feature, mode, object);
  }
  HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* object) override {
    return TrevalonBuildServices::BeforeStoreProcReport(feature, mode, object);
  }
  HRESULT EvaluateTransparentStatus(ZORBaseUnknown* element, ZORBoolean& transparent) override {
    return Services::EvaluateTransparentStatus(element, transparent);
  }
  HRESULT DetectPotentialUpdateCycle(ZORBaseUnknown* element, ZORBaseUnknown* target, ZORBoolean& cycle,
                                     const FMDetectUpdateCycle& mode,
                                     ZORListValZORBaseUnknown_var* features) override {
    return Services::DetectPotentialUpdateCycle(element, target, cycle, mode, features);
  }
  HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode,
                   ZORBaseUnknown* target, ZORBoolean show) override {
    return Geometry::Datumize(feature, datum, mode, target, show);
  }
  HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode,
                   ZORBaseUnknown* target) override {
    return Geometry::Datumize(feature, datum, mode, target, FALSE);
  }
  HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode) override {
    return Geometry::Datumize(feature, datum, mode, nullptr, FALSE);
  }
  HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum) override {
    return Geometry::Datumize(feature, datum, Datumize_Copy, nullptr, FALSE);
  }
  HRESULT GetResultOut(ZORBaseUnknown* element, ZORISpecObject** result) override {
    if (!element || !result) return ArgumentError();
    *result = nullptr;
    if (const ZORIContribution_var contribution(element); contribution) {
      return TrevalonContributionInternalServices::GetContributionResultOut(contribution, result);
    }
    ZORISpecObject_var found = Basic::GetResultOut(element, TRUE);
    // For an element without result the host may answer the element itself, which is no result.
    if (found && found->IsEqual(element) && !Says(&TrevalonGNServices::HasAScope, element)) return E_FAIL;
    return HandOut(found, result) == S_OK ? S_OK : E_FAIL;
  }
  HRESULT GetAllPointedSpecs(ZORBaseUnknown* feature, const ZORMbiPointedSpecType& type,
                             ZORListValZORBaseUnknown_var*& specs, const char* interfaceName,
                             ZORBoolean onlyNotUpToDate, ZORListValZORUnicodeString* names,
                             ZORRawCollint* indexes) override {
    const unsigned int status =
        ZORMbiAttributeStatus_Specs | (onlyNotUpToDate ? ZORMbiAttributeStatus_OnlyNotUpToDate : 0);
    return Basic::GetAllPointedSpecs(feature, type, specs, interfaceName, status, names, indexes);
  }
  HRESULT GetPointingSpec(ZORBaseUnknown* feature, const IID& iid, ZORBoolean followAttributes,
                          ZORListValZORBaseUnknown_var& specs, ZORListValZORISpecAttrKey_var* keys) override {
    return Basic::GetPointingSpec(feature, iid, followAttributes, specs, keys);
  }
  HRESULT SwapINAttributesToNeutral(ZORBaseUnknown* feature, const ZORListValZORUnicodeString& keptNames,
                                    const ZORListValZORBaseUnknown_var& features) override {
    return Services::SwapINAttributesToNeutral(feature, keptNames, features);
  }
  HRESULT RestoreNeutralAttributeToIn(ZORBaseUnknown* feature,
                                      ZORListValZORBaseUnknown_var& features) override {
    return Services::RestoreNeutralAttributeToIn(feature, features);
  }
  ZORBoolean SoftwareStatus(const ZORUnicodeString& name) override {
    return TrevalonDynamicFlagsServices::SoftwareStatus(name);
  }

  // --- Errors, transactions, attributes ---

  HRESULT CreateBodyOnError(ZORBaseUnknown* feature, ZORError* error, ZORListValZORBaseUnknown_var* bodies,
                            ZORBoolean force) override {
    return Geometry::CreateBodyOnError(feature, error, bodies, nullptr, force);
  }
  HRESULT DeleteBodyOnError(ZORBaseUnknown* feature) override { return Geometry::DeleteBodyOnError(feature); }
  HRESULT OpenTransaction(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction*& transaction) override {
    return Geometry::OpenTransaction(ZORISpecObject_var(feature), transaction, TRUE);
  }
  HRESULT CloseTransaction(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction* transaction) override {
    ZORListPtrZORVGXDiagnosis diagnoses;
    const HRESULT code =
        Geometry::CloseTransaction(ZORISpecObject_var(feature), transaction, TRUE, diagnoses);
    for (ZORVGXDiagnosis* diagnosis : diagnoses) {
      if (diagnosis) diagnosis->Release();
    }
    return code;
  }
  HRESULT SetInterruptMode(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction* transaction) override {
    // There is no function that could stop the run.
    unsigned char (*none)(int, int) = nullptr;
    return Geometry::SetInterruptMode(ZORISpecObject_var(feature), transaction, none);
  }
  HRESULT GetAttrKey(ZORBaseUnknown* feature, const ZORUnicodeString& name, ZORISpecAttrKey** key) override {
    return Attributes::GetAttrKey(feature, name, key, FALSE);
  }
  HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                       ZORAttrInOut quality, ZORISpecAttrKey** key) override {
    return Attributes::AddAttribute(feature, name, kind, quality, key);
  }
  HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind, TCKind elementKind,
                       ZORAttrInOut quality, ZORISpecAttrKey** key) override {
    return Attributes::AddAttribute(feature, name, kind, elementKind, quality, key);
  }
  HRESULT RemoveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key) override {
    return Attributes::RemoveAttribute(feature, key);
  }
  ZORBoolean IsUpToDateAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key) override {
    return Attributes::IsUpToDateAttribute(feature, key);
  }
  void RazUpdateError(ZORBaseUnknown* feature) override { ZORMbiErrorServices::RazUpdateError(feature); }
  ZORMfErrUpdateCycle* CreateUpdateCycleError(ZORBaseUnknown* feature,
                                              ZORListValZORBaseUnknown_var& features) override {
    ZORListValZORISpecObject_var cycle;
    for (const ZORBaseUnknown_var& each : features) cycle.Append(each);
    return ZORMbiErrorServices::CreateUpdateCycleError(feature, cycle);
  }
  ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error, const ZORMbiErrorMngtType& type,
                                    ZORListValZORBaseUnknown_var* features,
                                    const std::vector<ZORMbiColor*>* colours, ZORBoolean flag) override {
    ZORListPtrZORMbiColor list;
    if (colours) {
      for (ZORMbiColor* colour : *colours) list.Append(colour);
    }
    return CreateUpdateError(feature, error, type, features, colours ? &list : nullptr, flag);
  }
  ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error, const ZORMbiErrorMngtType& type,
                                    ZORListValZORBaseUnknown_var* features, ZORListPtrZORMbiColor* colours,
                                    ZORBoolean flag) override {
    return ZORMbiErrorServices::CreateUpdateError(feature, error, type, features, colours, flag);
  }
  ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error, const ZORMbiErrorMngtType& type,
                                    ZORListValZORBaseUnknown_var* features) override {
    return ZORMbiErrorServices::CreateUpdateError(feature, error, type, features);
  }
  ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                    const ZORMbiErrorMngtType& type) override {
    return ZORMbiErrorServices::CreateUpdateError(feature, error, type);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalServices, ZOREFunctionalServices)
ZOR_REGISTER_FACTORY(ZOREFunctionalServices)

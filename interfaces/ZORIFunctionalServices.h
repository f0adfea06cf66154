// The library's services for other libraries, which don't link to it:
//
//   void* object = nullptr;
//   ZORInstantiateComponent("ZOREFunctionalServices", ZORIFunctionalServices::ClassId(), &object);
//
// The object holds nothing: one serves any number of calls. Short forms leave out what is rarely needed. A
// null element is E_INVALIDARG, and lists are appended to, where nothing else is said.
#pragma once

#include <vector>

#include "TCKind.h"
#include "ZORAttrInOut.h"
#include "ZORFmCFEType.h"
#include "ZORFmContributionType.h"
#include "ZORFmFuncElemType.h"
#include "ZORFmFunctionalType.h"
#include "ZORFmToolUsedByBooleanType.h"
#include "ZORGeometryLists.h"
#include "ZORInterface.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMbiErrorMngtType.h"
#include "ZORMbiPointedSpecType.h"
#include "ZORMfStoreProcReportType.h"

class ZORError;
class ZORICFS;
class ZORIContainer;
class ZORIFunctionalBody;
class ZORIFunctionalSpecification;
class ZORIFunctionalSpecificationDescription;
class ZORIMechanicalTool;
class ZORIMfBRep;
class ZORIPrtPart;
class ZORMbiColor;
class ZORMfErrUpdate;
class ZORMfErrUpdateCycle;
class ZORSoftwareConfiguration;
class ZORTopData;
class ZORVGXOperatorRunTransaction;
using ZORListPtrZORMbiColor = ZORListPtr<ZORMbiColor>;

class ZORIFunctionalServices : public ZORInterface<ZORIFunctionalServices> {
 public:
  enum DatumizeMode : int {
    Datumize_Copy = 0,
    Datumize_Replace = 1,             // the source goes; fails when somebody points at it
    Datumize_ReplaceIfNecessary = 2,  // the same, but a datum stays itself
    Datumize_CopyAsContextual = 3,    // the contextual mode moves to the datum
    Datumize_ReplaceAsContextual = 4,
  };
  // Which parent nodes must lead to the searched faces.
  enum PromoteFacesMode : int {
    PromoteFaces_SomeParent = 0,
    PromoteFaces_AllParents = 1,
    PromoteFaces_SingleParent = 2,
    PromoteFaces_OnlySearched = 3,
    PromoteFaces_AllParents2 = 4,
  };
  enum FMDetectUpdateCycle : int {
    DetectUpdateCycle_Std = 0,
    DetectUpdateCycle_WithCFE = 1,  // also by way of a specification's result and operands
  };

  // --- Owners, bodies and results of elements ---

  // Whether a picked BRep is a valid input of the context. `featurizationMode`: ZORMfFeaturization,
  // `selectionMode`: bits of ZORFmSelectionMode.
  virtual HRESULT ValidateSelection(ZORIBRepAccess* access, unsigned long featurizationMode,
                                    ZORBaseUnknown* feature, unsigned int selectionMode, ZORBoolean& valid,
                                    ZORBaseUnknown* context) = 0;
  virtual HRESULT ValidateSelection(ZORIBRepAccess* access, ZORBoolean& valid, ZORBaseUnknown* context) = 0;
  virtual HRESULT GetFunctionalSpecification(ZORBaseUnknown* element,
                                             ZORIFunctionalSpecification** specification) = 0;
  // A null list is made, for the caller.
  virtual HRESULT GetAllFunctionalSpecifications(ZORBaseUnknown* element, ZORFmFuncElemType type,
                                                 ZORListValZORBaseUnknown_var*& specifications) = 0;
  virtual HRESULT GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body) = 0;
  // Exactly one must match.
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs, const ZORUnicodeString& type) = 0;
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs) = 0;
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list) = 0;
  // All, in a new list with a reference each.
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list, const IID& iid) = 0;
  // `name`: the type of the combining shape; any when empty.
  virtual HRESULT GetFunctionalResult(ZORBaseUnknown* element, ZORISpecObject** result,
                                      const ZORUnicodeString& name) = 0;
  virtual HRESULT GetFunctionalResult(ZORBaseUnknown* element, ZORISpecObject** result) = 0;
  virtual HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                          ZORBoolean create) = 0;
  virtual HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                          ZORBoolean create,
                                                          const ZORUnicodeString& name) = 0;
  // The tool that holds the result of the body of the element.
  virtual HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                          ZORBoolean create, const ZORUnicodeString& name,
                                                          ZORBaseUnknown* context) = 0;
  // Whether the element lies in a main functional set for solids.
  virtual HRESULT IsAFunctional(ZORBaseUnknown* element, ZORBoolean& answer) = 0;
  virtual HRESULT IsAFunctional(ZORBaseUnknown* element, ZORFmFunctionalType type, ZORBoolean& answer) = 0;
  // The nearest ancestor of that type.
  virtual HRESULT RetrieveFunctionalAggregator(ZORBaseUnknown* element, ZORFmFunctionalType type,
                                               ZORISpecObject** aggregator) = 0;
  virtual HRESULT IsAFRTC(ZORBaseUnknown* element, ZORBoolean& answer,
                          ZORIFunctionalSpecificationDescription** description) = 0;
  virtual HRESULT IsAFRTC(ZORBaseUnknown* element, ZORBoolean& answer) = 0;
  virtual HRESULT IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) = 0;
  // The functional body of the part's current tool. Tool and combining shape are handed out unless null.
  virtual HRESULT GetFunctionalBodyFromCurTool(ZORIPrtPart* part, ZORIFunctionalBody** body,
                                               ZORIMechanicalTool** tool, ZORICFS** cfs) = 0;

  // --- Contributions, and the elements of combining shapes ---

  // Adds and removes contributions until they fit the operands. The other lists, in parallel to these, may be
  // null.
  virtual HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                                      const ZORListValZORUnicodeString& operands, ZORRawCollint* types) = 0;
  virtual HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                                      const ZORListValZORUnicodeString& operands,
                                      ZORListValZORUnicodeString* catalogs,
                                      ZORListValZORUnicodeString* startups) = 0;
  // Appends the operands under which the specification contributes.
  virtual HRESULT WhereAreTheContributions(ZORBaseUnknown* specification,
                                           ZORListValZORUnicodeString& operands) = 0;
  virtual HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                  ZORISpecObject** contribution, ZORISpecObject** resultOut) = 0;
  virtual HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                  ZORISpecObject** contribution) = 0;
  // S_OK also when there was none.
  virtual HRESULT RemoveContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                     ZORBoolean force) = 0;
  // Makes the contribution in the combining-shape element of that operand.
  virtual HRESULT AddContribution(ZORBaseUnknown* cfsOrCFE, ZORBaseUnknown* specification,
                                  const ZORUnicodeString& operand, ZORFmContributionType type,
                                  ZORUnicodeString* catalog, ZORUnicodeString* startup) = 0;
  // `searchMode`: bits of ZORFmSearch.
  virtual HRESULT GetAllContributions(ZORBaseUnknown* element, ZORListValZORISpecObject_var& contributions,
                                      unsigned int searchMode) = 0;
  // S_FALSE when there is none.
  virtual HRESULT GetCFEByName(ZORBaseUnknown* cfs, const ZORUnicodeString& operand,
                               ZORISpecObject** cfe) = 0;
  // The element is made when it is missing.
  virtual HRESULT CreateOrRetrieveCFE(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                      ZORISpecObject** cfe) = 0;
  virtual HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORISpecObject* startup,
                                        ZORIContainer* container, const ZORUnicodeString& operand,
                                        ZORISpecObject** cfe) = 0;
  virtual HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORFmCFEType type,
                                        const ZORUnicodeString& operand, ZORISpecObject** cfe) = 0;
  virtual HRESULT HideParms(ZORBaseUnknown* feature) = 0;
  // The operand under which the element contributes, and the combining-shape element that holds it.
  virtual HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& name, ZORBaseUnknown** cfe) = 0;
  virtual HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& name) = 0;
  // The operands that the element's own goes into; "CFS" is the combining shape itself. Lists in parallel;
  // the last two may be null.
  virtual HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& names,
                                             ZORListValZORBaseUnknown_var* fathers,
                                             ZORListValZORBaseUnknown_var* operations) = 0;
  virtual HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& names,
                                             ZORListValZORBaseUnknown_var* fathers) = 0;
  virtual HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORICFS* cfs,
                         ZORBoolean checkMembership) = 0;
  virtual HRESULT GetCFEType(ZORBaseUnknown* cfe, ZORFmCFEType& type) = 0;
  // Whether the element lies in a combining shape, whichever, or acts on this one.
  virtual HRESULT IsInOrImpactCFS(ZORBaseUnknown* element, ZORICFS* cfs, ZORBoolean& answer) = 0;
  // The operands of the boolean operations right under the element.
  virtual HRESULT GetDirectBuckets(ZORBaseUnknown* element, ZORListValZORISpecObject_var& cfes) = 0;
  // The element and all operands below.
  virtual HRESULT GetLeafCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes) = 0;
  // The elements above, up to the combining shape.
  virtual HRESULT GetRootCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes) = 0;

  // --- Boolean operations ---

  // Null texts: the usual startup.
  virtual HRESULT InstanciateGenericBooleanOperationCFS(
      ZORBaseUnknown* cfsOwner, ZORBaseUnknown* firstOperand, ZORBaseUnknown* secondOperand,
      ZORMbiBooleanOperationType type, ZORBaseUnknown** operation, ZORUnicodeString* catalog,
      ZORUnicodeString* startup, ZORUnicodeString* clientId, ZORBaseUnknown* place) = 0;
  virtual HRESULT InstanciateGenericBooleanOperationCFS(
      ZORBaseUnknown* cfsOwner, ZORBaseUnknown* firstOperand, ZORBaseUnknown* secondOperand,
      ZORMbiBooleanOperationType type, ZORBaseUnknown** operation, ZORUnicodeString* catalog,
      ZORUnicodeString* startup, ZORUnicodeString* clientId) = 0;
  virtual HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner,
                                                        ZORBaseUnknown* firstOperand,
                                                        ZORBaseUnknown* secondOperand,
                                                        ZORMbiBooleanOperationType type,
                                                        ZORBaseUnknown** operation, ZORUnicodeString* catalog,
                                                        ZORUnicodeString* startup) = 0;
  virtual HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner,
                                                        ZORBaseUnknown* firstOperand,
                                                        ZORBaseUnknown* secondOperand,
                                                        ZORMbiBooleanOperationType type,
                                                        ZORBaseUnknown** operation) = 0;
  virtual HRESULT IsAGenericBooleanOperationCFS(ZORBaseUnknown* element, ZORBoolean& answer) = 0;
  virtual HRESULT SetFirstOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand) = 0;
  virtual HRESULT SetSecondOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand) = 0;
  virtual HRESULT SetBooleanOperationType(ZORBaseUnknown* operation, ZORMbiBooleanOperationType type) = 0;
  // Also hands out the second operand.
  virtual HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer,
                                      ZORMbiBooleanOperationType& type, ZORISpecObject** operand) = 0;
  virtual HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer,
                                      ZORISpecObject** operand) = 0;
  virtual HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer) = 0;
  virtual HRESULT GetBooleanOperationList(ZORBaseUnknown* element, ZORListValZORISpecObject_var& operations,
                                          ZORBoolean directOnly) = 0;
  // `operation` may be null.
  virtual HRESULT IsAToolUsedByBooleanOperation(ZORBaseUnknown* tool, ZORFmToolUsedByBooleanType type,
                                                ZORBoolean& answer, ZORISpecObject** operation) = 0;
  virtual HRESULT IsAToolUsedByBooleanOperation(ZORBaseUnknown* tool, ZORFmToolUsedByBooleanType type,
                                                ZORBoolean& answer) = 0;
  virtual HRESULT InstanciateGenericBooleanOperationCFS(ZORBaseUnknown* cfsOwner,
                                                        ZORBaseUnknown* firstOperand,
                                                        ZORBaseUnknown* secondOperand,
                                                        ZORMbiBooleanOperationType type) = 0;

  // --- The body that receives an element; versions, sketches, bodies that specifications hold ---

  virtual HRESULT GetBestSoFarCFSInfos(const ZORUnicodeString& type, ZORUnicodeString& catalog,
                                       int& version) = 0;
  // See TrevalonFunctionalBodyServices. No last error is left by S_FALSE.
  virtual HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                                 ZORIFunctionalBody** body, ZORBoolean& created,
                                                 ZORUnicodeString* catalog, ZORUnicodeString* type) = 0;
  virtual HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                                 ZORBaseUnknown* source, unsigned int status,
                                                 ZORIFunctionalBody** body, ZORBoolean& created,
                                                 ZORUnicodeString* catalog, ZORUnicodeString* type) = 0;
  // Brings the contributions in line with what the specification feeds.
  virtual HRESULT ManageAllContributions(ZORBaseUnknown* specification, ZORBaseUnknown* target) = 0;
  virtual HRESULT IsCompatibleCFSVersion(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                         ZORBoolean& compatible, unsigned int status) = 0;
  // -1 when the element has no version.
  virtual int GetCFSVersion(ZORBaseUnknown* element) = 0;
  // Puts a sketch under the specification that uses it.
  virtual HRESULT ManageSketchPosition(ZORBaseUnknown* sketch, ZORBaseUnknown* specification,
                                       ZORBoolean& placed, ZORISpecObject* context) = 0;
  // The body that a specification holds.
  virtual HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body,
                                    ZORBoolean countPointedBodies) = 0;
  virtual HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body) = 0;
  virtual HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer,
                                     ZORIFunctionalSpecification** specification,
                                     ZORBoolean countPointedBodies) = 0;
  virtual HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer,
                                     ZORIFunctionalSpecification** specification) = 0;
  virtual HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer) = 0;
  // The specification that holds the body, or the body with the result of this functional body.
  virtual HRESULT GetAggregatingFuncSpec(ZORBaseUnknown* element,
                                         ZORIFunctionalSpecification** specification) = 0;

  // --- BReps, naming scopes, faces ---

  // The access of a cell or naming node on the holder; `owner` may be null.
  virtual HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder,
                                   ZORIBRepAccess** access, ZORBaseUnknown* owner) = 0;
  virtual HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder,
                                   ZORIBRepAccess** access) = 0;
  // Copies a BRep feature for the copy of a feature; S_FALSE when nothing there corresponds.
  virtual HRESULT DuplicateBRep(ZORBaseUnknown* copied, ZORIMfBRep* brep, ZORIMfBRep** copy) = 0;
  virtual HRESULT DuplicateBReps(ZORBaseUnknown* copied, const ZORListValZORISpecObject_var& breps,
                                 ZORListValZORISpecObject_var& copies) = 0;
  // What corresponds to the BRep on the copy.
  virtual HRESULT FindTargetBRepAccess(ZORBaseUnknown* copied, ZORIMfBRep* brep, ZORIBRepAccess** access) = 0;
  // Moves results to connect to other operands, with the BReps that stand on them. The last three are
  // optional.
  virtual HRESULT SwapFRTCAndBRepSupport(ZORBaseUnknown* specification,
                                         const ZORListValZORUnicodeString& sourceOperands,
                                         const ZORListValZORUnicodeString& targetOperands,
                                         ZORListValZORISpecObject_var* breps,
                                         ZORListValZORISpecObject_var* rerouted,
                                         ZORListValZORISpecObject_var* others) = 0;
  virtual HRESULT SwapFRTCAndBRepSupport(ZORBaseUnknown* specification, const ZORUnicodeString& sourceOperand,
                                         const ZORUnicodeString& targetOperand,
                                         ZORListValZORISpecObject_var* breps,
                                         ZORListValZORISpecObject_var* rerouted,
                                         ZORListValZORISpecObject_var* others) = 0;
  // The results of the element on which BReps stand; four lists in parallel.
  virtual HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps,
                                                   ZORBaseUnknown* element, ZORRawCollint& brepPositions,
                                                   ZORListValZORBaseUnknown_var& specifications,
                                                   ZORListValZORUnicodeString& operands,
                                                   ZORListValZORBaseUnknown_var& frtcs) = 0;
  // The shape that the feature results in.
  virtual HRESULT GetBody(ZORBaseUnknown* feature, ZORBody_var& body) = 0;
  virtual HRESULT DeleteScope(ZORBaseUnknown* feature) = 0;
  virtual HRESULT HasAScope(ZORBaseUnknown* feature, ZORBoolean& answer) = 0;
  virtual HRESULT HasSameScope(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) = 0;
  // Whether the access was picked on the result of the feature.
  virtual HRESULT SelectingScopeIsScopeOf(ZORIBRepAccess* access, ZORBaseUnknown* feature,
                                          ZORBoolean& answer) = 0;
  virtual HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                              ZORSoftwareConfiguration* configuration) = 0;
  // Finds faces of one result again on another. The last two may be null.
  virtual HRESULT PromoteFaces(ZORISpecObject* source, ZORListPtrZORFace* faces, ZORISpecObject* target,
                               ZORListPtrZORFace** promoted, PromoteFacesMode mode,
                               ZORListPtrZORFace** sourceFaces, ZORRawCollint** indexes) = 0;
  // Appends the faces of the result that were made from the BRep.
  virtual HRESULT SearchCorrespondingGeneratedFaces(ZORIMfBRep* brep, ZORBaseUnknown* result,
                                                    ZORListPtrZORFace* faces) = 0;

  // --- Builds, cycles, datums, links ---

  // Retired: E_NOTIMPL. Use the next one, or ZORIMbiBuildServices.
  virtual HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                         const ZORBody_var& second, ZORMbiBooleanOperationType type,
                                         ZORBody_var& result) = 0;
  virtual HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                         const ZORBody_var& second, ZORMbiBooleanOperationType type,
                                         unsigned int mode, ZORMfStoreProcReportType& store,
                                         ZORBody_var& result) = 0;
  // Retired: E_NOTIMPL. Use ZORIMbiBuildServices.
  virtual HRESULT InitializeFastRunContext(ZORBaseUnknown* feature) = 0;
  // Never gives a context.
  virtual HRESULT GetContextForOptimizeGeomSupport(ZORBaseUnknown* feature, ZORBaseUnknown* element,
                                                   const ZORUnicodeString& operand,
                                                   ZORBaseUnknown** context) = 0;
  virtual HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* object) = 0;
  virtual HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* object) = 0;
  virtual HRESULT EvaluateTransparentStatus(ZORBaseUnknown* element, ZORBoolean& transparent) = 0;
  // Whether a link between both would close an update cycle, and the features of that cycle.
  virtual HRESULT DetectPotentialUpdateCycle(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                             ZORBoolean& cycle, const FMDetectUpdateCycle& mode,
                                             ZORListValZORBaseUnknown_var* features) = 0;
  // An isolated copy of the geometry of a feature.
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode,
                           ZORBaseUnknown* target, ZORBoolean show) = 0;
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode,
                           ZORBaseUnknown* target) = 0;
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode) = 0;
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum) = 0;
  // A contribution's own result, else the one that the host tells; E_FAIL when there is none.
  virtual HRESULT GetResultOut(ZORBaseUnknown* element, ZORISpecObject** result) = 0;
  // See TrevalonBasicServices.
  virtual HRESULT GetAllPointedSpecs(ZORBaseUnknown* feature, const ZORMbiPointedSpecType& type,
                                     ZORListValZORBaseUnknown_var*& specs, const char* interfaceName,
                                     ZORBoolean onlyNotUpToDate, ZORListValZORUnicodeString* names,
                                     ZORRawCollint* indexes) = 0;
  virtual HRESULT GetPointingSpec(ZORBaseUnknown* feature, const IID& iid, ZORBoolean followAttributes,
                                  ZORListValZORBaseUnknown_var& specs,
                                  ZORListValZORISpecAttrKey_var* keys) = 0;
  // Lets the feature, and the others given, depend on their inputs no more. The feature's attributes with the
  // kept names stay as they are. The second operation undoes that.
  virtual HRESULT SwapINAttributesToNeutral(ZORBaseUnknown* feature,
                                            const ZORListValZORUnicodeString& keptNames,
                                            const ZORListValZORBaseUnknown_var& features) = 0;
  virtual HRESULT RestoreNeutralAttributeToIn(ZORBaseUnknown* feature,
                                              ZORListValZORBaseUnknown_var& features) = 0;
  // A debug switch; FALSE when unknown.
  virtual ZORBoolean SoftwareStatus(const ZORUnicodeString& name) = 0;

  // --- Errors, transactions, attributes ---

  // Makes, and deletes, the bodies that show where an operation has failed.
  virtual HRESULT CreateBodyOnError(ZORBaseUnknown* feature, ZORError* error,
                                    ZORListValZORBaseUnknown_var* bodies, ZORBoolean force) = 0;
  virtual HRESULT DeleteBodyOnError(ZORBaseUnknown* feature) = 0;
  // Brackets around operators of the modeler.
  virtual HRESULT OpenTransaction(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction*& transaction) = 0;
  virtual HRESULT CloseTransaction(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction* transaction) = 0;
  virtual HRESULT SetInterruptMode(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction* transaction) = 0;
  // S_FALSE when there is none.
  virtual HRESULT GetAttrKey(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                             ZORISpecAttrKey** key) = 0;
  // An attribute that exists is handed out as it is.
  virtual HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                               ZORAttrInOut quality, ZORISpecAttrKey** key) = 0;
  virtual HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                               TCKind elementKind, ZORAttrInOut quality, ZORISpecAttrKey** key) = 0;
  virtual HRESULT RemoveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key) = 0;
  virtual ZORBoolean IsUpToDateAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key) = 0;
  virtual void RazUpdateError(ZORBaseUnknown* feature) = 0;
  // The caller raises it, or releases it.
  virtual ZORMfErrUpdateCycle* CreateUpdateCycleError(ZORBaseUnknown* feature,
                                                      ZORListValZORBaseUnknown_var& features) = 0;
  virtual ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                            const ZORMbiErrorMngtType& type,
                                            ZORListValZORBaseUnknown_var* features,
                                            const std::vector<ZORMbiColor*>* colours, ZORBoolean flag) = 0;
  virtual ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                            const ZORMbiErrorMngtType& type,
                                            ZORListValZORBaseUnknown_var* features,
                                            ZORListPtrZORMbiColor* colours, ZORBoolean flag) = 0;
  virtual ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                            const ZORMbiErrorMngtType& type,
                                            ZORListValZORBaseUnknown_var* features) = 0;
  virtual ZORMfErrUpdate* CreateUpdateError(ZORBaseUnknown* feature, ZORError* error,
                                            const ZORMbiErrorMngtType& type) = 0;
};

using ZORIFunctionalServices_var = ZORHandle<ZORIFunctionalServices>;

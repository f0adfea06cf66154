// The library's services for other libraries. These needn't link to it, but get the services so:
//
//   void* object = nullptr;
//   ZORInstantiateComponent("ZOREFunctionalServices", ZORIFunctionalServices::ClassId(), &object);
//
// One object serves any number of calls. Some operations have shorter forms, without the arguments that are
// rarely needed. Unless something else is said, the first argument mustn't be null, and results are appended
// to the lists.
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
  // What Datumize does with the source when it makes a datum, an isolated copy. Plane sketches and selections
  // are only copied, whatever the mode.
  enum DatumizeMode : int {
    Datumize_Copy = 0,
    Datumize_Replace = 1,  // deletes the source; fails when others use it
    // Does the same as Datumize_Replace. But a source that is a datum already, and that no others use, is
    // handed out as it is.
    Datumize_ReplaceIfNecessary = 2,
    // In the two contextual modes, the datum also takes over whether a command made the source on the fly
    // (see ZORIMmiContextualManager), and the source is marked as replaced.
    Datumize_CopyAsContextual = 3,
    Datumize_ReplaceAsContextual = 4,
  };
  // PromoteFaces finds the searched faces on the target, and also faces that were made from them. The mode
  // decides about a face that was made from several others. SomeParent takes it if one of these comes from a
  // searched face, AllParents and AllParents2 if all do, SingleParent never. OnlySearched takes just the
  // searched faces themselves.
  enum PromoteFacesMode : int {
    PromoteFaces_SomeParent = 0,
    PromoteFaces_AllParents = 1,
    PromoteFaces_SingleParent = 2,
    PromoteFaces_OnlySearched = 3,
    PromoteFaces_AllParents2 = 4,
  };
  enum FMDetectUpdateCycle : int {
    DetectUpdateCycle_Std = 0,
    // Also finds cycles that lead through the combining shape to which a specification contributes.
    DetectUpdateCycle_WithCFE = 1,
  };

  // --- Owners, bodies and results of elements ---

  // Checks whether a picked BRep may be an input of `context`. `featurizationMode` has bits of
  // ZORMfFeaturization, `selectionMode` of ZORFmSelectionMode. The short form checks nothing, and says yes.
  virtual HRESULT ValidateSelection(ZORIBRepAccess* access, unsigned long featurizationMode,
                                    ZORBaseUnknown* feature, unsigned int selectionMode, ZORBoolean& valid,
                                    ZORBaseUnknown* context) = 0;
  virtual HRESULT ValidateSelection(ZORIBRepAccess* access, ZORBoolean& valid, ZORBaseUnknown* context) = 0;
  virtual HRESULT GetFunctionalSpecification(ZORBaseUnknown* element,
                                             ZORIFunctionalSpecification** specification) = 0;
  // Appends the functional specifications of this type: those in a part, body or set, those that contribute
  // to a combining shape or to one of its elements, or the one behind a contribution or result to connect. A
  // specification gives itself, but an instance of a template gives none. When there are some, a null list is
  // replaced by a new one, which the caller deletes.
  virtual HRESULT GetAllFunctionalSpecifications(ZORBaseUnknown* element, ZORFmFuncElemType type,
                                                 ZORListValZORBaseUnknown_var*& specifications) = 0;
  virtual HRESULT GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body) = 0;
  // Gives the element's only combining shape that accepts specifications made for the combining-shape type
  // `type`; an empty `type` stands for any. A combining shape gives itself. E_FAIL when there is none, or
  // several. If several accept a type that isn't empty, `cfs` gets the first in spite of the failure, and the
  // caller releases it.
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs, const ZORUnicodeString& type) = 0;
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORICFS** cfs) = 0;
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list) = 0;
  // Appends the combining shapes of the element that answer the interface `iid`. The caller releases the
  // entries and deletes the list.
  virtual HRESULT GetCFS(ZORBaseUnknown* element, ZORListPtrZORBaseUnknown** list, const IID& iid) = 0;
  // If the element has several combining shapes, `name` tells the type of the one whose result is meant.
  virtual HRESULT GetFunctionalResult(ZORBaseUnknown* element, ZORISpecObject** result,
                                      const ZORUnicodeString& name) = 0;
  virtual HRESULT GetFunctionalResult(ZORBaseUnknown* element, ZORISpecObject** result) = 0;
  virtual HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                          ZORBoolean create) = 0;
  virtual HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                          ZORBoolean create,
                                                          const ZORUnicodeString& name) = 0;
  // Gives the tool that holds the result of the element's functional body. If there is none yet, `create`
  // lets the result go into the current tool or, when that can't hold it, into a new one.
  virtual HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                          ZORBoolean create, const ZORUnicodeString& name,
                                                          ZORBaseUnknown* context) = 0;
  // Whether the element lies in a main functional set for solids.
  virtual HRESULT IsAFunctional(ZORBaseUnknown* element, ZORBoolean& answer) = 0;
  // Tells whether the element is of this functional type.
  virtual HRESULT IsAFunctional(ZORBaseUnknown* element, ZORFmFunctionalType type, ZORBoolean& answer) = 0;
  // Gives the element's nearest ancestor that has this functional type.
  virtual HRESULT RetrieveFunctionalAggregator(ZORBaseUnknown* element, ZORFmFunctionalType type,
                                               ZORISpecObject** aggregator) = 0;
  virtual HRESULT IsAFRTC(ZORBaseUnknown* element, ZORBoolean& answer,
                          ZORIFunctionalSpecificationDescription** description) = 0;
  virtual HRESULT IsAFRTC(ZORBaseUnknown* element, ZORBoolean& answer) = 0;
  virtual HRESULT IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) = 0;
  // Gives the part's current functional body, the tool that holds its solid, and its combining shape. `tool`
  // and `cfs` may be null. Fails when what is asked for is missing. But without a current body, `tool` gets
  // the current tool, with S_FALSE, if a new body could have its solid there.
  virtual HRESULT GetFunctionalBodyFromCurTool(ZORIPrtPart* part, ZORIFunctionalBody** body,
                                               ZORIMechanicalTool** tool, ZORICFS** cfs) = 0;

  // --- Contributions, and the elements of combining shapes ---

  // Adds and removes contributions until they fit the operands. The lists after `operands` have an entry for
  // each operand, and may be null.
  virtual HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                                      const ZORListValZORUnicodeString& operands, ZORRawCollint* types) = 0;
  virtual HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                                      const ZORListValZORUnicodeString& operands,
                                      ZORListValZORUnicodeString* catalogs,
                                      ZORListValZORUnicodeString* startups) = 0;
  // Appends the operands under which the specification contributes, one for each contribution.
  virtual HRESULT WhereAreTheContributions(ZORBaseUnknown* specification,
                                           ZORListValZORUnicodeString& operands) = 0;
  // Gives the element's contribution for the operand. If a functional specification has none, the form with
  // `resultOut` fails, the other one gives S_OK and null.
  virtual HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                  ZORISpecObject** contribution, ZORISpecObject** resultOut) = 0;
  virtual HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                  ZORISpecObject** contribution) = 0;
  // Removes the element's contribution for the operand. S_OK also when there was none. When the element is
  // itself a result to connect, its contribution is only removed with `force`.
  virtual HRESULT RemoveContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                     ZORBoolean force) = 0;
  // Makes the contribution in the combining-shape element of this operand. Without such an element, S_FALSE
  // means that the specification can do without the contribution.
  virtual HRESULT AddContribution(ZORBaseUnknown* cfsOrCFE, ZORBaseUnknown* specification,
                                  const ZORUnicodeString& operand, ZORFmContributionType type,
                                  ZORUnicodeString* catalog, ZORUnicodeString* startup) = 0;
  // Appends the contributions of the element. `searchMode` has bits of ZORFmSearch.
  virtual HRESULT GetAllContributions(ZORBaseUnknown* element, ZORListValZORISpecObject_var& contributions,
                                      unsigned int searchMode) = 0;
  // Finds the combining-shape element of the operand. S_FALSE when there is none.
  virtual HRESULT GetCFEByName(ZORBaseUnknown* cfs, const ZORUnicodeString& operand,
                               ZORISpecObject** cfe) = 0;
  // Finds the element that a combining shape or specification has for the operand. When a specification has
  // none, gives the element of its combining shape. A combining shape that has none makes one if it can.
  virtual HRESULT CreateOrRetrieveCFE(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                      ZORISpecObject** cfe) = 0;
  virtual HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORISpecObject* startup,
                                        ZORIContainer* container, const ZORUnicodeString& operand,
                                        ZORISpecObject** cfe) = 0;
  virtual HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORFmCFEType type,
                                        const ZORUnicodeString& operand, ZORISpecObject** cfe) = 0;
  virtual HRESULT HideParms(ZORBaseUnknown* feature) = 0;
  // Gives the operand under which the element contributes, and the combining-shape element of this operand.
  // Set `cfe` to null before the call: it stays null for a sub result, and while there is no combining shape.
  // E_UNEXPECTED for an element that may have several operands, such as a specification.
  virtual HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& name, ZORBaseUnknown** cfe) = 0;
  virtual HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& name) = 0;
  // Appends each operand into which a boolean operation takes the element's solid; the combining shape itself
  // is called "CFS". In parallel, `fathers` gets the elements of these operands or the combining shape, and
  // `operations` the boolean operations. Both may be null. Without `fathers`, `operations` gets nothing.
  virtual HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& names,
                                             ZORListValZORBaseUnknown_var* fathers,
                                             ZORListValZORBaseUnknown_var* operations) = 0;
  virtual HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& names,
                                             ZORListValZORBaseUnknown_var* fathers) = 0;
  virtual HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORICFS* cfs,
                         ZORBoolean checkMembership) = 0;
  virtual HRESULT GetCFEType(ZORBaseUnknown* cfe, ZORFmCFEType& type) = 0;
  // Tells whether the element is this combining shape, lies in any combining shape, or is a specification or
  // result to connect whose combining shape is this one.
  virtual HRESULT IsInOrImpactCFS(ZORBaseUnknown* element, ZORICFS* cfs, ZORBoolean& answer) = 0;
  // Appends the second operand of each boolean operation directly under `element`, which is a combining shape
  // or one of its elements.
  virtual HRESULT GetDirectBuckets(ZORBaseUnknown* element, ZORListValZORISpecObject_var& cfes) = 0;
  // Appends the element itself, and all operands below it.
  virtual HRESULT GetLeafCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes) = 0;
  // For a solid element of a combining shape: appends this element, the elements above it, and then the
  // combining shape. When several ways lead up, each of them is listed from its beginning.
  virtual HRESULT GetRootCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes) = 0;

  // --- Boolean operations ---

  // Creates a boolean operation inside a combining shape. With null texts it has the usual startup.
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
  // Tells whether the element is a boolean operation, and gives its type and its second operand.
  virtual HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer,
                                      ZORMbiBooleanOperationType& type, ZORISpecObject** operand) = 0;
  virtual HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer,
                                      ZORISpecObject** operand) = 0;
  virtual HRESULT IsABooleanOperation(ZORBaseUnknown* element, ZORBoolean& answer) = 0;
  virtual HRESULT GetBooleanOperationList(ZORBaseUnknown* element, ZORListValZORISpecObject_var& operations,
                                          ZORBoolean directOnly) = 0;
  // Tells whether a boolean operation uses the tool, and gives the operation. `operation` may be null.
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
  // Finds the functional body that receives a new element, or creates it. TrevalonFunctionalBodyServices
  // explains how. Here, the warning that comes with S_FALSE is dropped.
  virtual HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                                 ZORIFunctionalBody** body, ZORBoolean& created,
                                                 ZORUnicodeString* catalog, ZORUnicodeString* type) = 0;
  virtual HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* context, ZORBaseUnknown* destination,
                                                 ZORBaseUnknown* source, unsigned int status,
                                                 ZORIFunctionalBody** body, ZORBoolean& created,
                                                 ZORUnicodeString* catalog, ZORUnicodeString* type) = 0;
  // Brings the contributions in line with the operands of the specification.
  virtual HRESULT ManageAllContributions(ZORBaseUnknown* specification, ZORBaseUnknown* target) = 0;
  virtual HRESULT IsCompatibleCFSVersion(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                         ZORBoolean& compatible, unsigned int status) = 0;
  // Gives -1 when the element has no combining shape.
  virtual int GetCFSVersion(ZORBaseUnknown* element) = 0;
  // Puts a plane sketch under the specification, if nothing else uses the sketch, and it lies where new
  // sketches are made. With `context` the sketch stays where it is, and `placed` tells whether these
  // conditions hold.
  virtual HRESULT ManageSketchPosition(ZORBaseUnknown* sketch, ZORBaseUnknown* specification,
                                       ZORBoolean& placed, ZORISpecObject* context) = 0;
  // Gives the only body that lies under the specification. If none or several lie there, and
  // `countPointedBodies` is set, gives the only body among the specification's inputs. E_FAIL when no body is
  // found.
  virtual HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body,
                                    ZORBoolean countPointedBodies) = 0;
  virtual HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body) = 0;
  virtual HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer,
                                     ZORIFunctionalSpecification** specification,
                                     ZORBoolean countPointedBodies) = 0;
  virtual HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer,
                                     ZORIFunctionalSpecification** specification) = 0;
  virtual HRESULT IsAnAggregatedBody(ZORBaseUnknown* body, ZORBoolean& answer) = 0;
  // Gives the specification that holds a body. `element` is this body, or the functional body whose result
  // lies in it.
  virtual HRESULT GetAggregatingFuncSpec(ZORBaseUnknown* element,
                                         ZORIFunctionalSpecification** specification) = 0;

  // --- BReps, naming scopes, faces ---

  // Makes the access of a cell, whose holder is a body or a feature, or of a naming node, whose holder is a
  // scope. E_FAIL for any other pair. `owner` may be null.
  virtual HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder,
                                   ZORIBRepAccess** access, ZORBaseUnknown* owner) = 0;
  virtual HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder,
                                   ZORIBRepAccess** access) = 0;
  // Copies a BRep so that the new one lies on `copied`, the copy of a feature. S_FALSE: there is no copy, as
  // the BRep or the copied feature lacks the cell at the moment. A BRep that stands for the edges between two
  // groups of features is only copied into an import, and only if it was made from a picked edge.
  virtual HRESULT DuplicateBRep(ZORBaseUnknown* copied, ZORIMfBRep* brep, ZORIMfBRep** copy) = 0;
  virtual HRESULT DuplicateBReps(ZORBaseUnknown* copied, const ZORListValZORISpecObject_var& breps,
                                 ZORListValZORISpecObject_var& copies) = 0;
  // Finds what corresponds to the BRep on the copy of its feature.
  virtual HRESULT FindTargetBRepAccess(ZORBaseUnknown* copied, ZORIMfBRep* brep, ZORIBRepAccess** access) = 0;
  // Moves results to connect from some operands to others, with the BReps that stand on them: those in
  // `breps` or, when that is null or empty, all. Appends the BReps that are found on the new operands to
  // `rerouted`, the rest to `others`. Each of these lists may be null.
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
  // Finds out from which results in a functional body or set the selected faces come. The four lists get an
  // entry for each selected face, and for each face around a selected edge or vertex. E_FAIL when a face
  // comes from elsewhere.
  virtual HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps,
                                                   ZORBaseUnknown* element, ZORRawCollint& brepPositions,
                                                   ZORListValZORBaseUnknown_var& specifications,
                                                   ZORListValZORUnicodeString& operands,
                                                   ZORListValZORBaseUnknown_var& frtcs) = 0;
  // Gives the shape that is the result of the feature.
  virtual HRESULT GetBody(ZORBaseUnknown* feature, ZORBody_var& body) = 0;
  virtual HRESULT DeleteScope(ZORBaseUnknown* feature) = 0;
  virtual HRESULT HasAScope(ZORBaseUnknown* feature, ZORBoolean& answer) = 0;
  virtual HRESULT HasSameScope(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same) = 0;
  // Whether the access was picked on the result of the feature.
  virtual HRESULT SelectingScopeIsScopeOf(ZORIBRepAccess* access, ZORBaseUnknown* feature,
                                          ZORBoolean& answer) = 0;
  virtual HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                              ZORSoftwareConfiguration* configuration) = 0;
  // Finds faces of the source's result again on the result of the target: the given ones, or all when `faces`
  // is null or empty. The last two lists may be null, and are only filled together.
  virtual HRESULT PromoteFaces(ZORISpecObject* source, ZORListPtrZORFace* faces, ZORISpecObject* target,
                               ZORListPtrZORFace** promoted, PromoteFacesMode mode,
                               ZORListPtrZORFace** sourceFaces, ZORRawCollint** indexes) = 0;
  // Appends the faces of the result that the selected faces have become, or came from.
  virtual HRESULT SearchCorrespondingGeneratedFaces(ZORIMfBRep* brep, ZORBaseUnknown* result,
                                                    ZORListPtrZORFace* faces) = 0;

  // --- Builds, cycles, datums, links ---

  // Retired: always answers E_NOTIMPL. Use the form below, or ZORIMbiBuildServices.
  virtual HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                         const ZORBody_var& second, ZORMbiBooleanOperationType type,
                                         ZORBody_var& result) = 0;
  virtual HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                         const ZORBody_var& second, ZORMbiBooleanOperationType type,
                                         unsigned int mode, ZORMfStoreProcReportType& store,
                                         ZORBody_var& result) = 0;
  // Retired: always answers E_NOTIMPL. Use ZORIMbiBuildServices.
  virtual HRESULT InitializeFastRunContext(ZORBaseUnknown* feature) = 0;
  // Always gives a null context.
  virtual HRESULT GetContextForOptimizeGeomSupport(ZORBaseUnknown* feature, ZORBaseUnknown* element,
                                                   const ZORUnicodeString& operand,
                                                   ZORBaseUnknown** context) = 0;
  // A build calls these two before it creates its procedural report, and before it stores the report.
  // ZOREBuildMbiAdpt.h lists all steps.
  virtual HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* object) = 0;
  virtual HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* object) = 0;
  // Tells whether the element is active or modifies others. Even then the answer is FALSE when a modifier
  // shows a result of its own in place of one of the element's results.
  virtual HRESULT EvaluateTransparentStatus(ZORBaseUnknown* element, ZORBoolean& transparent) = 0;
  // Tells whether a link from the element to the target would close an update cycle. `features` gets
  // features of this cycle.
  virtual HRESULT DetectPotentialUpdateCycle(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                             ZORBoolean& cycle, const FMDetectUpdateCycle& mode,
                                             ZORListValZORBaseUnknown_var* features) = 0;
  // Makes a datum, an isolated copy of a feature's geometry.
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode,
                           ZORBaseUnknown* target, ZORBoolean show) = 0;
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode,
                           ZORBaseUnknown* target) = 0;
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const DatumizeMode& mode) = 0;
  virtual HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum) = 0;
  // Gives the result feature of the element, which may be the element itself. E_FAIL when there is none.
  virtual HRESULT GetResultOut(ZORBaseUnknown* element, ZORISpecObject** result) = 0;
  // Appends the features that attributes of `feature` hold or point at. TrevalonBasicServices explains the
  // arguments of this operation and the next one.
  virtual HRESULT GetAllPointedSpecs(ZORBaseUnknown* feature, const ZORMbiPointedSpecType& type,
                                     ZORListValZORBaseUnknown_var*& specs, const char* interfaceName,
                                     ZORBoolean onlyNotUpToDate, ZORListValZORUnicodeString* names,
                                     ZORRawCollint* indexes) = 0;
  // Appends the features that answer the interface `iid`, and hold `feature` or point at it.
  virtual HRESULT GetPointingSpec(ZORBaseUnknown* feature, const IID& iid, ZORBoolean followAttributes,
                                  ZORListValZORBaseUnknown_var& specs,
                                  ZORListValZORISpecAttrKey_var* keys) = 0;
  // Makes the feature, and the other `features`, independent of their inputs, until
  // RestoreNeutralAttributeToIn undoes that. Attributes of the feature in `keptNames` stay as they are. If
  // the feature is a modifier, it only becomes independent of specifications that it doesn't modify.
  virtual HRESULT SwapINAttributesToNeutral(ZORBaseUnknown* feature,
                                            const ZORListValZORUnicodeString& keptNames,
                                            const ZORListValZORBaseUnknown_var& features) = 0;
  virtual HRESULT RestoreNeutralAttributeToIn(ZORBaseUnknown* feature,
                                              ZORListValZORBaseUnknown_var& features) = 0;
  // Tells whether a debug switch is on. FALSE when there is none with this name.
  virtual ZORBoolean SoftwareStatus(const ZORUnicodeString& name) = 0;

  // --- Errors, transactions, attributes ---

  // These two make and delete the bodies that show where an operation has failed.
  virtual HRESULT CreateBodyOnError(ZORBaseUnknown* feature, ZORError* error,
                                    ZORListValZORBaseUnknown_var* bodies, ZORBoolean force) = 0;
  virtual HRESULT DeleteBodyOnError(ZORBaseUnknown* feature) = 0;
  // Operators of the modeler run between these two.
  virtual HRESULT OpenTransaction(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction*& transaction) = 0;
  virtual HRESULT CloseTransaction(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction* transaction) = 0;
  virtual HRESULT SetInterruptMode(ZORBaseUnknown* feature, ZORVGXOperatorRunTransaction* transaction) = 0;
  // Finds an attribute by its name. S_FALSE when there is none.
  virtual HRESULT GetAttrKey(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                             ZORISpecAttrKey** key) = 0;
  // Adds an attribute, or gives the one that has this name already.
  virtual HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                               ZORAttrInOut quality, ZORISpecAttrKey** key) = 0;
  virtual HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                               TCKind elementKind, ZORAttrInOut quality, ZORISpecAttrKey** key) = 0;
  virtual HRESULT RemoveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key) = 0;
  virtual ZORBoolean IsUpToDateAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key) = 0;
  // Removes the update error of the feature, and the errors by which other features show its failure.
  virtual void RazUpdateError(ZORBaseUnknown* feature) = 0;
  // The following operations create errors, which the caller raises or releases.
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

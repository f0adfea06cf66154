/*
 * Lets callers fill and empty a functional specification: results to connect, held features,
 * elementary specifications, input handles and sub results. The methods mainly check their
 * arguments and pass the specification on to services; the rules for held features are worked out
 * here. AddElement appends a feature without father and has TakeOverFeature move one that has a
 * father, while RemoveElement moves it out again. IsElementValidForAggregation asks related
 * questions beforehand without moving anything, so a change to the rules for tools must suit both.
 * S_FALSE marks a feature that is left where it is, as opposed to a failure.
 */
#include "ZOREFunctionalSpecificationAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "ElementarySpecifications.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "SubResults.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonIHInternalServices.h"
#include "TrevalonInternalServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmManageFuncResultMode.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMechanicalTool.h"

ZOR_REGISTER_BOA(ZORIFunctionalSpecification, ZOREFunctionalSpecificationAdpt)

using Positions = TrevalonChangePositionServices;
using Results = TrevalonFunctionalResultInternalServices;

namespace {

// Whether tools, sketches and other features may be put under the specification: only in a main set with a
// result.
HRESULT MayHoldFeatures(ZORBaseUnknown* specification, ZORBoolean& may) {
  may = FALSE;
  return TrevalonInternalServices::IsAFunctional(specification, ZORFmFunctionalType_InMainFunctionalSetGeom3D,
                                                 may);
}

// The answer is reset before the question because TakeOverFeature passes in a variable that still
// holds TRUE from the question before.
HRESULT IsCompatibleTool(ZORBaseUnknown* feature, ZORBaseUnknown* specification, ZORBoolean& compatible) {
  compatible = FALSE;
  return TrevalonFunctionalToolInternalServices::IsACompatibleToolType(feature, specification, compatible,
                                                                       FALSE);
}

// Whether the tool is the main body of its part, holds external references, or lies in a boolean operation.
HRESULT HasOtherUse(ZORBaseUnknown* tool, ZORBoolean& hasOtherUse) {
  using Basic = TrevalonBasicServices;
  hasOtherUse = FALSE;
  if (Failed(Basic::IsAPartBody(tool, hasOtherUse))) return E_FAIL;
  // Each question writes its answer into the same variable, so the next one is asked only after a
  // no. Otherwise a later no would wipe out an earlier yes: a main body that holds no external
  // references would seem free to move.
  if (!hasOtherUse && Failed(Basic::IsAExternalReferencesTool(tool, hasOtherUse))) return E_FAIL;
  if (hasOtherUse) return S_OK;
  return Basic::IsAToolUsedByBooleanOperation(tool, ZORFmToolUsedByBooleanType_FatherOnly, hasOtherUse,
                                              nullptr);
}

// Whether a compatible tool can go from its father to the specification. No when the tool holds the
// specification, has another use, or isn't authorized in the specification.
HRESULT MayLeaveFor(ZORBaseUnknown* specification, ZORISpecObject* tool, ZORBoolean& may) {
  may = FALSE;
  ZORBoolean holdsIt = FALSE, hasOtherUse = FALSE, isAuthorized = FALSE;
  // The specification comes first in this call: the question is whether it lies under the tool.
  // Moving such a tool into the specification would close a loop in the tree.
  if (Failed(TrevalonBasicServices::IsAggregatedBy(specification, tool, holdsIt)) ||
      Failed(HasOtherUse(tool, hasOtherUse)) ||
      Failed(Positions::IsAuthorizedFuncElemForAggreg(specification, tool, isAuthorized))) {
    return E_FAIL;
  }
  // A refusal is an answer, not a failure. For a tool in a boolean operation, hasOtherUse is TRUE,
  // so `may` becomes FALSE and the method still returns S_OK. E_FAIL is kept for checks that
  // couldn't be made.
  may = !holdsIt && !hasOtherUse && isAuthorized;
  return S_OK;
}

// There is no father to leave, so the checks of MayLeaveFor don't apply and the feature is simply
// appended. A feature of the wrong kind gives E_FAIL here, not S_FALSE.
HRESULT AddFeatureWithoutFather(ZORBaseUnknown* specification, ZORISpecObject* feature) {
  if (!Says(&MayHoldFeatures, specification)) return E_FAIL;
  // Geometry is accepted for its interface alone. Only other features must pass as a compatible
  // tool.
  ZORBoolean isValid = ZORIGeometricalElement_var(feature) ? TRUE : FALSE;
  if (!isValid && Failed(IsCompatibleTool(feature, specification, isValid))) return E_FAIL;
  return isValid ? TrevalonBasicServices::AppendChild(specification, feature) : E_FAIL;
}

// Takes a feature from its father into the specification: a tool that may go there, a feature of the same
// body that a command made on the fly, or a sketch that ManageSketchPosition accepts. Any other feature stays
// where it is, with S_FALSE or a failure.
HRESULT TakeOverFeature(ZORBaseUnknown* specification, ZORISpecObject* feature) {
  // This one variable takes the answer to each question in turn. The order of the steps therefore
  // matters: every test of it refers to the call just before.
  ZORBoolean answer = FALSE;
  if (Failed(MayHoldFeatures(specification, answer))) return E_FAIL;
  if (!answer) return S_FALSE;
  if (Failed(IsCompatibleTool(feature, specification, answer))) return E_FAIL;
  if (answer) {  // the feature is a tool or a functional element
    if (Failed(MayLeaveFor(specification, feature, answer))) return E_FAIL;
    return answer ? Positions::ChangePositionInFuncSpec(specification, feature, nullptr,
                                                        ZORMbiPositionForInsertion_Inside)
                  : ReturnNewError(&TrevalonErrorObjServices::NewError_0033_ImpossibleInsertion,
                                   specification, feature, " It holds the specification, or has another use");
  }
  // Here the feature is known not to be a compatible tool, and `answer` is FALSE. The service sets
  // it when it has taken the feature over; only then is the sketch step skipped.
  const HRESULT aggregated =
      Positions::AggregateUnderFuncSpecCreatedOnFlyFeature(specification, feature, answer);
  if (Failed(aggregated)) return aggregated;
  if (answer) return TrevalonBaseUIServices::SetShowMode(feature, ZORShowMode_Shown);  // made on the fly
  const HRESULT placed = Positions::ManageSketchPosition(feature, specification, answer, nullptr);
  // The failure test and `answer` together form the condition. A failure is passed on whatever
  // `answer` says, success with TRUE returns the service's own code, and S_OK with FALSE turns
  // into S_FALSE, because nothing was moved.
  return Failed(placed) || answer ? placed : S_FALSE;
}

// The forms of GenerateFunctionalSubResult end here. Catalog and startup are pointers so that the
// forms without them can pass null, which differs from passing an empty name.
HRESULT MakeOwnSubResult(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                         ZORBaseUnknown* father, ZORMbiPositionForInsertion position,
                         const ZORUnicodeString* catalog, const ZORUnicodeString* startup,
                         ZORIFunctionalSubResult** result) {
  if (!result) return ArgumentError();
  *result = nullptr;
  // The sub result is made through the description, so a specification without that interface
  // can't have one made this way.
  const ZORIFunctionalSpecificationDescription_var description(specification);
  if (!description) return E_FAIL;
  return MakeSubResult(*description, operand, father, position, catalog, startup, result);
}

}  // namespace

HRESULT ZOREFunctionalSpecificationAdpt::GetFunctionalBody(ZORIFunctionalBody** body) {
  return body ? TrevalonFunctionalBodyServices::GetFunctionalBody(this, body) : ArgumentError();
}

HRESULT ZOREFunctionalSpecificationAdpt::ManageAllContributions() {
  // Cleared before the work starts, so that an error left over from an earlier call isn't reported
  // as the reason for a failure in this one.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const HRESULT managed = TrevalonContributionServices::ManageAllContributions(this, nullptr, nullptr,
                                                                               ZORFmManageContribution_All);
  if (Succeeded(managed)) return managed;
  return ReturnLastErrorOr([&] {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0073_ErrorInOperandToConnectManagement, this,
                          "");
  });
}

// --- Results to connect ---

HRESULT ZOREFunctionalSpecificationAdpt::AddFunctionalResultToConnect(ZORBaseUnknown* frtc,
                                                                      ZORBoolean aggregate,
                                                                      const ZORUnicodeString& operand) {
  if (!frtc) return ArgumentError();
  return TrevalonFRTCInternalServices::AddFunctionalResultToConnect(this, frtc, aggregate, operand);
}

// Creates the result instead of taking an existing one. The output is cleared before the client
// identifier is read, so a failure there leaves the caller with null and not with a stale pointer.
HRESULT ZOREFunctionalSpecificationAdpt::AddFunctionalResultToConnect(const ZORUnicodeString& catalog,
                                                                      const ZORUnicodeString& startup,
                                                                      ZORBaseUnknown** frtc,
                                                                      ZORBoolean aggregate,
                                                                      const ZORUnicodeString& operand) {
  if (!frtc) return ArgumentError();
  *frtc = nullptr;
  ZORUnicodeString clientId;
  if (Failed(TrevalonCFSServices::GetExternalClientId(this, clientId))) return E_FAIL;
  return TrevalonFRTCInternalServices::CreateFunctionalResultToConnect(this, catalog, startup, clientId,
                                                                       aggregate, operand, frtc);
}

HRESULT ZOREFunctionalSpecificationAdpt::AddFunctionalResultToConnect(ResultType type, ZORBaseUnknown** frtc,
                                                                      ZORBoolean aggregate,
                                                                      const ZORUnicodeString& operand) {
  if (!frtc) return ArgumentError();
  *frtc = nullptr;
  // Each type stands for a startup in the same catalog. ResultType_Surfacic, for example, becomes
  // "FunctionalQORGeomToConnect" and goes through the form above, which also supplies the client
  // identifier. A new type needs its own case here.
  switch (type) {
    case ResultType_Solid:
      return AddFunctionalResultToConnect("TrevalonFeatures.feat", "FunctionalSolidToConnect", frtc,
                                          aggregate, operand);
    case ResultType_Surfacic:
      return AddFunctionalResultToConnect("TrevalonFeatures.feat", "FunctionalQORGeomToConnect", frtc,
                                          aggregate, operand);
  }
  // Reached for a type without a case. The output is already null.
  return E_FAIL;
}

HRESULT ZOREFunctionalSpecificationAdpt::RemoveFunctionalResultToConnect(ZORBaseUnknown* frtc,
                                                                         const ZORUnicodeString& operand) {
  if (!frtc) return ArgumentError();
  // The contribution goes first, while the result it is looked up by still exists. If this fails,
  // the result is removed all the same; the failure is remembered and makes the whole call return
  // E_FAIL at the end.
  const HRESULT contribution = TrevalonContributionServices::RemoveContribution(frtc, operand, TRUE);
  const HRESULT removed = InHostFrame([&] {
    const ZORISpecObject_var specification(this);
    if (!specification || !ZORISpecObject_var(frtc)) return E_FAIL;
    specification->Remove(frtc, 0);
    // The next update of the specification lets its imports notice that the result is gone.
    return TrevalonBasicServices::SwapNotUpToDate(this);
  });
  return Succeeded(contribution) && Succeeded(removed) ? S_OK : E_FAIL;
}

// --- Elements that the specification holds ---

HRESULT ZOREFunctionalSpecificationAdpt::AddElement(ZORISpecObject* feature) {
  if (!feature) return ArgumentError();
  // Features are only moved within one container. One from elsewhere is refused before its father
  // is even looked at.
  if (!TrevalonBasicServices::IsInSameSpecContainer(this, feature)) return E_FAIL;
  const ZORISpecObject_var father = FatherOf(feature);
  if (!father) return AddFeatureWithoutFather(this, feature);
  // A feature that is already a direct child needs no work. One that lies deeper, under some child
  // of the specification, has another father and goes through the full checks of TakeOverFeature.
  return father->IsEqual(this) ? S_FALSE : TakeOverFeature(this, feature);
}

HRESULT ZOREFunctionalSpecificationAdpt::RemoveElement(ZORISpecObject* feature, ZORISpecObject* target,
                                                       ZORMbiPositionForInsertion position) {
  if (!feature) return ArgumentError();
  const ZORISpecObject_var father = FatherOf(feature);
  if (!father) return E_FAIL;
  // Only direct children can be taken out. A feature held further down is left alone.
  if (!father->IsEqual(this)) return S_FALSE;

  ZORISpecObject_var destination(target);
  // Without target, a body goes back to the part, and anything else beside the specification.
  if (!destination && ZORIMechanicalTool_var(feature)) {
    // The caller's position referred to no target, so it is replaced: the body is put inside the
    // part, whichever position was passed.
    destination = TrevalonDocumentServices::GetPart(feature);
    position = ZORMbiPositionForInsertion_Inside;
  } else if (!destination) {
    // The father is this specification, so its own father becomes the destination and the feature
    // ends up as a sibling. The caller's position is kept here. A specification without father
    // gives no destination, which fails below.
    destination = FatherOf(father);
  }
  if (!destination || Failed(Positions::ChangePositionInFuncSpec(destination, feature, father, position))) {
    return E_FAIL;
  }
  // The counterpart of the show mode set in TakeOverFeature. It comes last, so a feature that
  // couldn't be moved keeps its visibility.
  return TrevalonBaseUIServices::SetShowMode(feature, ZORShowMode_Hidden);
}

// A question only: nothing is moved or shown. The return code tells whether the question could be
// answered, and `valid` holds the answer, so callers must read both. S_OK with FALSE is an
// ordinary no.
HRESULT ZOREFunctionalSpecificationAdpt::IsElementValidForAggregation(ZORISpecObject* feature,
                                                                      ZORBoolean& valid) const {
  valid = FALSE;
  if (!feature) return ArgumentError();
  // In a const method, `this` can't be passed on as a pointer to a changeable object, which the
  // helpers ask for.
  ZORBaseUnknown* const specification = GetImpl();
  if (!TrevalonBasicServices::IsInSameSpecContainer(specification, feature)) return S_FALSE;
  const ZORISpecObject_var father = FatherOf(feature);
  if (father && father->IsEqual(specification)) return S_FALSE;

  ZORBoolean mayHold = FALSE;
  if (Failed(MayHoldFeatures(specification, mayHold))) return E_FAIL;
  // When the specification can't hold features, this is a failure only for a feature without father.
  // AddElement makes the same difference.
  if (!mayHold) return father ? S_OK : E_FAIL;
  // Geometry without father needs no further checks, as in AddElement.
  if (!father && ZORIGeometricalElement_var(feature)) {
    valid = TRUE;
    return S_OK;
  }
  if (Failed(IsCompatibleTool(feature, specification, valid))) return E_FAIL;
  // Being compatible is enough for a feature without father. One with a father must also be free
  // to leave it, and that answer replaces the first: a compatible tool that is the main body of
  // its part starts with TRUE and ends with FALSE.
  return father && valid ? MayLeaveFor(specification, feature, valid) : S_OK;
}

// --- Elementary specifications, input handles and internal elements ---

HRESULT ZOREFunctionalSpecificationAdpt::CreateElementaryFuncSpec(
    const ZORUnicodeString& operand, const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
    ZORIElementaryFunctionalSpecification** efs) {
  return MakeElementarySpecification(this, operand, catalog, startup, efs);
}

HRESULT ZOREFunctionalSpecificationAdpt::DeleteElementaryFuncSpec(
    ZORIElementaryFunctionalSpecification* efs) {
  return TrevalonFunctionalSpecificationServices::RemoveElementaryFuncSpecAndFRTC(this, efs);
}

HRESULT ZOREFunctionalSpecificationAdpt::GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) {
  return TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(this, efs);
}

HRESULT ZOREFunctionalSpecificationAdpt::CreateInputHandle(const ZORUnicodeString& catalog,
                                                           const ZORUnicodeString& startup,
                                                           ZORIFmInputHandle** handle) {
  if (!handle) return ArgumentError();
  *handle = nullptr;
  ZORUnicodeString clientId;
  ZORBaseUnknown_var made;
  // The order counts: the client identifier is read first because the creation takes it as an
  // argument. If reading it fails, no handle is made.
  if (Failed(TrevalonCFSServices::GetExternalClientId(this, clientId)) ||
      Failed(TrevalonIHInternalServices::CreateInputHandle(this, TRUE, catalog, startup, clientId,
                                                           &made.Receive()))) {
    return E_FAIL;
  }
  ZORIFmInputHandle_var found(made);
  // What was made must also offer the input handle interface. If it doesn't, the caller gets
  // E_FAIL and a null handle.
  return found ? HandOut(found, handle) : E_FAIL;
}

HRESULT ZOREFunctionalSpecificationAdpt::DeleteInputHandle(ZORIFmInputHandle* handle) {
  return handle ? TrevalonIHInternalServices::RemoveInputHandle(this, handle) : ArgumentError();
}

HRESULT ZOREFunctionalSpecificationAdpt::GetListOfInputHandles(ZORListValZORBaseUnknown_var*& handles) {
  return TrevalonIHInternalServices::GetListOfInputHandles(this, handles);
}

HRESULT ZOREFunctionalSpecificationAdpt::GetListOfInternalFunctionalElements(
    ZORListValZORBaseUnknown_var*& elements) {
  return TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(this, elements);
}

// --- Sub results ---

HRESULT ZOREFunctionalSpecificationAdpt::GenerateAllFunctionalSubResult(unsigned int mode) {
  // The mode may carry flags for other kinds of results as well. Without the one for sub results
  // of a specification, nothing is listed or generated, and S_FALSE says so.
  if (!HasFlags(mode, ZORFmManageFuncResultMode_FuncSpecFuncSubResult)) return S_FALSE;
  ZORListValZORBaseUnknown_var results;
  // The mode is passed on whole, so its other flags still reach the work on each sub result.
  return Failed(GetListOfFunctionalSubResults(results)) ? E_FAIL : ManageSubResults(results, mode);
}

HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(
    const ZORUnicodeString& operand, ZORBaseUnknown* father, ZORMbiPositionForInsertion position,
    const ZORUnicodeString& catalog, const ZORUnicodeString& startup, ZORIFunctionalSubResult** result) {
  return MakeOwnSubResult(this, operand, father, position, &catalog, &startup, result);
}
HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                                                     const ZORUnicodeString& catalog,
                                                                     const ZORUnicodeString& startup,
                                                                     ZORIFunctionalSubResult** result) {
  // Without a father from the caller, null and the default position are passed on to the full
  // form.
  return GenerateFunctionalSubResult(operand, nullptr, ZORMbiPositionForInsertion_Default, catalog, startup,
                                     result);
}
HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                                                     ZORBaseUnknown* father,
                                                                     ZORMbiPositionForInsertion position,
                                                                     ZORIFunctionalSubResult** result) {
  // The null catalog and startup tell MakeSubResult that the caller chose none.
  return MakeOwnSubResult(this, operand, father, position, nullptr, nullptr, result);
}
HRESULT ZOREFunctionalSpecificationAdpt::GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                                                     ZORIFunctionalSubResult** result) {
  return GenerateFunctionalSubResult(operand, nullptr, ZORMbiPositionForInsertion_Default, result);
}

HRESULT ZOREFunctionalSpecificationAdpt::GetListOfFunctionalSubResults(
    const ZORListValZORUnicodeString& operands, ZORListValZORBaseUnknown_var& results) const {
  return Results::GetListOfFunctionalSubResults(GetImpl(), operands, results);
}
HRESULT ZOREFunctionalSpecificationAdpt::GetListOfFunctionalSubResults(
    ZORListValZORBaseUnknown_var& results) {
  return Results::GetListOfFunctionalSubResults(this, results);
}

// --- Locks ---

HRESULT ZOREFunctionalSpecificationAdpt::ForceLockInitEmptyCFS() {
  // The lock methods keep no state in this class. Each hands the specification to a different
  // service, so the three locks are requested separately.
  return TrevalonCFSServices::ForceLockInitEmptyCFSFlag(this);
}
HRESULT ZOREFunctionalSpecificationAdpt::ForceLockManageContributions() {
  return TrevalonContributionServices::ForceLockManageContributionsFlag(this);
}
HRESULT ZOREFunctionalSpecificationAdpt::ForceLockChangeBehavior() {
  return TrevalonFRTCServices::ForceLockChangeBehaviorFlag(this);
}

#include "ZOREBuildGenericBooleanOperationCFSAdpt.h"

#include "ArgumentError.h"
#include "BuildInReport.h"
#include "BuildTrace.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonGNServices.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfKeyNone.h"

namespace {

using Operations = TrevalonBooleanOperationCFSInternalServices;

bool AddsSecondOperand(ZORMbiBooleanOperationType type) {
  return type == ZORMbiBooleanOperationType_Add || type == ZORMbiBooleanOperationType_Assemble;
}

struct Operand {
  ZORISpecObject_var feature;
  ZORBody_var body;

  // Whether the body of the operand can be used. An operand without body is valid, too.
  bool IsValid() const { return TrevalonGeometryServices::CheckValidBody(body, feature, -1); }
};

HRESULT ReadOperandWithBody(HRESULT (*get)(ZORBaseUnknown*, ZORISpecObject**), ZORBaseUnknown* operation,
                            Operand& operand) {
  const HRESULT code = get(operation, &operand.feature.Receive());
  if (Failed(code) || !operand.feature) return code;
  return TrevalonGNServices::GetBody(operand.feature, operand.body);
}

// Whether any shape is added in the chain of operations that ends in `result`, even if nothing is left of
// this shape.
bool IsFed(ZORISpecObject_var result) {
  // An empty result is fed all the same when something goes into the operation that makes it: the shapes that
  // the operation adds, or the result before it.
  while (result && !Says(&TrevalonGNServices::HasAScope, result)) {
    const ZORISpecObject_var maker = TrevalonBasicServices::GetMasterFeature(result, ZORMfMasterType_Owner);
    if (!maker) return false;
    ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
    ZORISpecObject_var added;
    Operations::GetBooleanOperationType(maker, type);  // contributions have no type
    if (AddsSecondOperand(type)) Operations::GetSecondOperand(maker, &added.Receive());
    if (IsFed(added)) return true;
    TrevalonBasicServices::GetResultIn(maker, &result.Receive());
  }
  return bool(result);
}

}  // namespace

struct ZOREBuildGenericBooleanOperationCFSAdpt::Operands {
  ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
  Operand first;
  Operand second;

  enum class Outcome { Result, NoResult, InvalidBody };

  Outcome GetOutcome() const {
    if (!first.body && !second.body) return Outcome::NoResult;
    // There is nothing to remove from, or to intersect.
    if (!first.body && !AddsSecondOperand(type)) return Outcome::NoResult;
    // An empty second operand leaves nothing of an intersection. But if no shape is added to this operand, it
    // isn't used: then the first operand is the result.
    if (!second.body && type == ZORMbiBooleanOperationType_Intersection && IsFed(second.feature)) {
      return Outcome::NoResult;
    }
    return first.IsValid() && second.IsValid() ? Outcome::Result : Outcome::InvalidBody;
  }
};

unsigned int ZOREBuildGenericBooleanOperationCFSAdpt::BuildBehavior() {
  return ZORMbiBuildBehavior_WithVGXTransaction | ZORMbiBuildBehavior_InputBodiesForcedVisuOnError |
         ZORMbiBuildBehavior_OrviResultManagementByCFS;
}

ZORBoolean ZOREBuildGenericBooleanOperationCFSAdpt::IsInCFS() const { return TRUE; }

HRESULT ZOREBuildGenericBooleanOperationCFSAdpt::CreateBooleanOperation(
    const ZORMbiBuildType&, ZORTopData*, const ZORBody_var&, const ZORBody_var&, ZORMbiBooleanOperationType,
    ZORMfStoreProcReportType&, ZORBody_var& result) {
  result = nullptr;
  return E_NOTIMPL;
}

ZORSoftwareModification* ZOREBuildGenericBooleanOperationCFSAdpt::GetBuildSoftwareModification() const {
  return nullptr;
}

HRESULT ZOREBuildGenericBooleanOperationCFSAdpt::InternalBuild(const ZORMbiBuildType& type,
                                                               ZORSoftwareConfiguration* configuration,
                                                               ZORMfErrUpdate*& error,
                                                               ZORListValZORBaseUnknown_var**) {
  error = nullptr;
  if (!configuration) return ArgumentError();
  Operands operands;
  if (!ZORIMfProcReport_var(this) || Failed(GetOperands(operands))) return E_FAIL;

  switch (operands.GetOutcome()) {
    case Operands::Outcome::Result:
      return BuildResult(type, configuration, operands, error);
    case Operands::Outcome::NoResult:
      return DeleteResult();
    case Operands::Outcome::InvalidBody:
      return ReturnInvalidBody(operands);
  }
  return E_FAIL;
}

HRESULT ZOREBuildGenericBooleanOperationCFSAdpt::GetOperands(Operands& operands) {
  HRESULT code = Operations::GetBooleanOperationType(this, operands.type);
  if (Succeeded(code)) code = ReadOperandWithBody(&Operations::GetFirstOperand, this, operands.first);
  if (Succeeded(code)) code = ReadOperandWithBody(&Operations::GetSecondOperand, this, operands.second);
  return code;
}

// Combines the bodies of the operands. When only one operand has a body, the result is a copy of this body.
HRESULT ZOREBuildGenericBooleanOperationCFSAdpt::BuildResult(const ZORMbiBuildType& type,
                                                             ZORSoftwareConfiguration* configuration,
                                                             const Operands& operands,
                                                             ZORMfErrUpdate*& error) {
  ZORListValZORBaseUnknown_var inputs, bodies;
  ZORListValZORUnicodeString keys;
  for (const Operand* operand : {&operands.first, &operands.second}) {
    if (!operand->body) continue;
    inputs.Append(operand->feature);
    bodies.Append(operand->body);
    keys.Append(MfKeyNone);
  }

  constexpr int onResultOut = 1;
  return BuildInReport({.adapter = *this,
                        .feature = this,
                        .configuration = configuration,
                        .mode = onResultOut,
                        .inputs = inputs,
                        .bodies = bodies,
                        .reported = inputs,
                        .keys = keys},
                       error, [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& result) {
                         // The only body is the result.
                         if (inputs.Size() == 1)
                           return DuplicateBody(data, ZORBody_var(bodies[1]), store, result);
                         return CreateBooleanOperation(type, data, operands.first.body, operands.second.body,
                                                       operands.type, store, result);
                       });
}

HRESULT ZOREBuildGenericBooleanOperationCFSAdpt::DuplicateBody(ZORTopData* data, const ZORBody_var& body,
                                                               ZORMfStoreProcReportType& store,
                                                               ZORBody_var& result) {
  int level = 0;
  // A level below 0 refuses the build.
  if (Failed(ManageModificationLevel(GetBuildSoftwareModification(), level)) || level < 0) return E_FAIL;
  return TrevalonBuildServices::DuplicateBody(this, data, body, store, result);
}

HRESULT ZOREBuildGenericBooleanOperationCFSAdpt::DeleteResult() {
  const ZORISpecObject_var resultOut = TrevalonBasicServices::GetResultOut(this, TRUE);
  return resultOut ? TrevalonGNServices::DeleteScope(resultOut) : E_FAIL;
}

// Names the operands whose bodies can't be used.
HRESULT ZOREBuildGenericBooleanOperationCFSAdpt::ReturnInvalidBody(const Operands& operands) {
  const ZORUnicodeString text = " Error in ZOREBuildGenericBooleanOperationCFSAdpt";
  const Operand& first = operands.first;
  const Operand& second = operands.second;
  const bool both = !first.IsValid() && !second.IsValid();
  const Operand& only = first.IsValid() ? second : first;
  ZORError* error =
      both ? TrevalonErrorObjServices::NewError_0091_InvalidEmptyZORBody(
                 __FILE__, __LINE__, first.feature, second.feature, first.body, second.body, text)
           : TrevalonErrorObjServices::NewError_0091_InvalidEmptyZORBody(__FILE__, __LINE__, only.feature,
                                                                         only.body, text);
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
}

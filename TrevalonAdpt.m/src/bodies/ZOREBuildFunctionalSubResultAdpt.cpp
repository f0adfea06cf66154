/*
 * Builds the shape of a functional sub result from the shape that its owner holds for its operand.
 * GetInputContextFeature finds that shape, by way of the CFS or the specification that owns the
 * sub result, and both kinds of build rest on it. InternalBuild chooses between them by
 * BuildBehavior: one copies the shape directly, the other is procedural, with GetContextForReport
 * naming the input and CreateBody copying the body. A null shape with S_OK means an empty sub
 * result, which is different from a failure to find the shape.
 */
#include "ZOREBuildFunctionalSubResultAdpt.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "BodyBuild.h"
#include "ComputingError.h"
#include "Flags.h"
#include "TrevalonErrorObjServices.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORMfKeyNone.h"

namespace {

// Gives null if the feature isn't a sub result or has no owner. Callers needn't check this first,
// as they convert the owner to an interface and test that.
ZORBaseUnknown_var SubResultOwnerOf(ZORBaseUnknown* feature) {
  const ZORIFunctionalSubResult_var subResult(feature);
  ZORBaseUnknown_var owner;
  if (subResult) subResult->GetSubResultOwner(&owner.Receive());
  return owner;
}

// Finds a shape that a specification holds for the operand, but that is none of its results to connect.
HRESULT GetInnerShape(ZORIFunctionalSpecificationDescription& owner, const ZORUnicodeString& operand,
                      ZORI3DGeometricalElement** shape, HRESULT codeWithoutShape) {
  ZORISpecAttrKey_var key;
  // The code of this call isn't used; whether the key leads to an attribute decides. If it
  // doesn't, the caller gets back the code that the specification gave at first, such as
  // E_NOTIMPL.
  owner.GetInternalOutShapeAttrKeyForFuncSubResultLink(operand, &key.Receive());
  const Attribute holder(ZORISpecAttrAccess_var(&owner), key);
  if (!holder) return codeWithoutShape;
  ZORI3DGeometricalElement_var held(holder.GetFeature());
  // The attribute is there but holds no geometrical element, which is a different case from having
  // no attribute.
  return held ? HandOut(held, shape) : E_NOINTERFACE;
}

// Expects `*shape` to be null already, as some ways through leave it untouched and still return
// S_OK.
HRESULT GetShapeOfSpecification(ZORIFunctionalSpecificationDescription& owner,
                                const ZORUnicodeString& operand, ZORI3DGeometricalElement** shape) {
  ZORBaseUnknown_var frtc;
  const HRESULT told = owner.GetFunctionalResultToConnect(operand, &frtc.Receive());
  // The specification knows no result to connect for the operand, but may hold another shape for it. After
  // any other failure, there is nothing to show.
  if (told == E_NOTIMPL || told == E_INVALIDARG) return GetInnerShape(owner, operand, shape, told);
  // Detach passes the reference on to the caller instead of releasing it. A result that is no
  // geometrical element gives null, and so an empty sub result.
  if (Succeeded(told)) *shape = ZORI3DGeometricalElement_var(frtc).Detach();
  return S_OK;
}

}  // namespace

// Without ZORMbiBuildBehavior_Procedural, the sub result copies the shape that it shows.
unsigned int ZOREBuildFunctionalSubResultAdpt::BuildBehavior() {
  return ZORMbiBuildBehavior_OrviResultManagementByCFS;
}

ZORMfErrUpdate* ZOREBuildFunctionalSubResultAdpt::CreateBasicUpdateError(const char* file, int line,
                                                                         const char* text) {
  return NewComputingError(*this,
                           TrevalonErrorObjServices::NewError_0004_ComputingError(file, line, this, text));
}

// --- What the sub result shows ---

// Finds the feature whose shape the sub result shows. S_OK with null: there is nothing to show.
HRESULT ZOREBuildFunctionalSubResultAdpt::GetInputContextFeature(ZORI3DGeometricalElement** context) const {
  if (!context) return ArgumentError();
  *context = nullptr;
  const ZORIFunctionalSubResult_var subResult(GetImpl());
  ZORUnicodeString operand;
  // The owner is asked by operand name, so a sub result without a name can't find its shape. This
  // is a failure, not an empty sub result.
  if (!subResult || Failed(subResult->GetSubResultOperandName(operand)) || operand.IsEmpty()) return E_FAIL;
  const ZORBaseUnknown_var owner = SubResultOwnerOf(subResult);
  // The CFS comes first: an owner that is both a CFS and a specification is asked as a CFS. An
  // owner that is neither gives E_FAIL below.
  if (const ZORICFS_var cfs(owner); cfs) return cfs->GetCFSSubResult(operand, context);
  const ZORIFunctionalSpecificationDescription_var description(owner);
  return description ? GetShapeOfSpecification(*description, operand, context) : E_FAIL;
}

ZORBoolean ZOREBuildFunctionalSubResultAdpt::IsResultOfCFS() const {
  return ZORICFS_var(SubResultOwnerOf(GetImpl())) ? TRUE : FALSE;
}

// --- The build ---

HRESULT ZOREBuildFunctionalSubResultAdpt::InternalBuild(const ZORMbiBuildType& type,
                                                        ZORSoftwareConfiguration* configuration,
                                                        ZORMfErrUpdate*& error,
                                                        ZORListValZORBaseUnknown_var** results) {
  // Only the procedural build gets `results`; the copying build leaves it as it is.
  return HasFlags(BuildBehavior(), ZORMbiBuildBehavior_Procedural)
             ? InternalBuild_Procedural(type, configuration, error, results)
             : InternalBuild_UpdateScopeAndNodes(type, configuration, error);
}

// Copies the shape with the names of its faces. A sub result that is off, or has nothing to show, loses the
// shape that it had.
HRESULT ZOREBuildFunctionalSubResultAdpt::InternalBuild_UpdateScopeAndNodes(
    const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error) {
  error = nullptr;
  // The steps stand in a lambda so that each early return still passes through ManageUpdateError
  // below.
  const auto build = [&]() -> HRESULT {
    // An inactive build needs no context, so it removes the shape before anything is looked up.
    // Types other than inactive and standard are refused.
    if (type == ZORMbiBuildType_Inactive) return DeleteScope(this);
    if (type != ZORMbiBuildType_Standard) return E_FAIL;
    ZORI3DGeometricalElement_var context;
    // Only a real failure to find the context raises the error. S_OK with null skips this block
    // and ends in DeleteScope.
    if (Failed(GetInputContextFeature(&context.Receive()))) {
      ZORError* const invalid = TrevalonErrorObjServices::NewError_0087_InvalidFunctionalSubResult(
          __FILE__, __LINE__, this, "GetCFSSubResult return NULL");
      if (Failed(ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, invalid))) return E_FAIL;
    }
    return context ? UpdateScopeAndNodes(this, context, configuration, error) : DeleteScope(this);
  };
  const HRESULT code = build();
  // Gets the code of the build as well as the error. What is returned afterwards is still the code
  // of the build.
  ManageUpdateError(code, error, nullptr, nullptr);
  return code;
}

HRESULT ZOREBuildFunctionalSubResultAdpt::InternalBuild_Procedural(const ZORMbiBuildType& type,
                                                                   ZORSoftwareConfiguration* configuration,
                                                                   ZORMfErrUpdate*& error,
                                                                   ZORListValZORBaseUnknown_var** results) {
  error = nullptr;
  if (!configuration) return ArgumentError();
  // The sub result is both the adapter that answers the questions of the build and the feature
  // that is built.
  return BuildOwnBody(*this,
                      {.adapter = *this,
                       .feature = this,
                       .type = type,
                       .configuration = configuration,
                       .behavior = BuildBehavior(),
                       .alwaysChecksInputs = true},
                      error, results);
}

HRESULT ZOREBuildFunctionalSubResultAdpt::GetContextForParameter(ZORBaseUnknown*, const ZORMbiBuildType& type,
                                                                 ZORListValZORBaseUnknown_var& features,
                                                                 ZORListValZORISpecAttrKey_var& keys) {
  // The feature isn't needed, so both overloads give the same answer: E_NOTIMPL, with the lists
  // left alone.
  return GetContextForParameter(type, features, keys);
}
HRESULT ZOREBuildFunctionalSubResultAdpt::GetContextForParameter(const ZORMbiBuildType&,
                                                                 ZORListValZORBaseUnknown_var&,
                                                                 ZORListValZORISpecAttrKey_var&) {
  return E_NOTIMPL;
}

HRESULT ZOREBuildFunctionalSubResultAdpt::GetContextForReport(ZORListValZORBaseUnknown_var& inputs,
                                                              ZORListValZORUnicodeString& keys,
                                                              ZORRawCollint&) {
  // The list of integers isn't filled; the shorter overload does all the work.
  return GetContextForReport(inputs, keys);
}
HRESULT ZOREBuildFunctionalSubResultAdpt::GetContextForReport(ZORListValZORBaseUnknown_var& inputs,
                                                              ZORListValZORUnicodeString& keys) {
  ZORI3DGeometricalElement_var context;
  if (Failed(GetInputContextFeature(&context.Receive()))) return E_FAIL;
  // Nothing to show, or a shape that is already among the inputs, adds nothing. So a second call
  // with the same lists doesn't enter the shape twice.
  if (!context || inputs.Locate(context)) return S_FALSE;
  // The input and its key are added together, so that the two lists stay in step.
  inputs.Append(context);
  keys.Append(MfKeyNone);
  return S_OK;
}

HRESULT ZOREBuildFunctionalSubResultAdpt::CreateBody(const ZORMbiBuildType&, ZORTopData* data,
                                                     const ZORListValZORBaseUnknown_var& inputs,
                                                     const ZORListValZORBaseUnknown_var& bodies,
                                                     ZORMfStoreProcReportType& store, ZORBody_var& body) {
  body = nullptr;
  if (!data) return ArgumentError();
  // A sub result shows one shape at most. With two inputs or two bodies it would be unclear which
  // one to copy, so the build fails.
  if (inputs.Size() > 1 || bodies.Size() > 1) return E_FAIL;
  // The list counts from 1, so bodies[1] is the first body. An empty list isn't read at all and
  // gives a null shape.
  const ZORBody_var shape(bodies.Size() ? bodies[1] : nullptr);
  // S_FALSE: the sub result is empty.
  return shape ? CopyBody(shape, data, store, body) : S_FALSE;
}

HRESULT ZOREBuildFunctionalSubResultAdpt::CreateBodiesForSpecificBuild(
    const ZORMbiBuildType& type, ZORTopData* data, const ZORListValZORBaseUnknown_var& inputs,
    const ZORListValZORBaseUnknown_var& bodies, ZORListValZORBaseUnknown_var** results) {
  // `results` must be there, as it is dereferenced below; `data` is needed for the copy.
  if (!data || !results) return ArgumentError();
  // Binds the arguments that CreateBody needs, so that AppendCreatedBody has to supply only the
  // store and the body.
  const auto create = [&](ZORMfStoreProcReportType& store, ZORBody_var& body) {
    return CreateBody(type, data, inputs, bodies, store, body);
  };
  return AppendCreatedBody(create, *results);
}

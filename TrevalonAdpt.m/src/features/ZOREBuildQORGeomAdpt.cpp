#include "ZOREBuildQORGeomAdpt.h"

#include "ArgumentError.h"
#include "BodyBuild.h"
#include "ComputingError.h"
#include "ForcedBehavior.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

unsigned int ZOREBuildQORGeomAdpt::BuildBehavior() {
  static const ForcedBehavior switches[] = {
      {ZORMbiBuildBehavior_BasicFastRun, "ZORMbiBuildBehavior_BasicFastRun",
       IsSwitchDefined("FM_QORGEOM_FORCE_BASIC_FASTRUN")},
      {ZORMbiBuildBehavior_ConditionalReport, "ZORMbiBuildBehavior_ConditionalReport",
       IsSwitchDefined("FM_QORGEOM_FORCE_CONDITIONAL_REPORT")},
  };
  return WithForced(ZOREBuildFmAdpt::BuildBehavior(), switches, this);
}

ZORMfErrUpdate* ZOREBuildQORGeomAdpt::CreateBasicUpdateError(const char* file, int line, const char* text) {
  return NewComputingError(*this,
                           TrevalonErrorObjServices::NewError_0004_ComputingError(file, line, this, text));
}

HRESULT ZOREBuildQORGeomAdpt::InternalBuild(const ZORMbiBuildType& type,
                                            ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                            ZORListValZORBaseUnknown_var** results) {
  error = nullptr;
  if (!configuration) return ArgumentError();
  return BuildOwnBody(*this,
                      {.adapter = *this,
                       .feature = this,
                       .type = type,
                       .configuration = configuration,
                       .behavior = BuildBehavior(),
                       .failsWithComparison = true,
                       .keepsResultWithoutBody = true},
                      error, results);
}

HRESULT ZOREBuildQORGeomAdpt::GetContextForParameter(ZORBaseUnknown*, const ZORMbiBuildType& type,
                                                     ZORListValZORBaseUnknown_var& features,
                                                     ZORListValZORISpecAttrKey_var& keys) {
  return GetContextForParameter(type, features, keys);
}
HRESULT ZOREBuildQORGeomAdpt::GetContextForParameter(const ZORMbiBuildType&, ZORListValZORBaseUnknown_var&,
                                                     ZORListValZORISpecAttrKey_var&) {
  return E_NOTIMPL;
}

HRESULT ZOREBuildQORGeomAdpt::GetContextForReport(ZORListValZORBaseUnknown_var& inputs,
                                                  ZORListValZORUnicodeString& keys, ZORRawCollint&) {
  return GetContextForReport(inputs, keys);
}
HRESULT ZOREBuildQORGeomAdpt::GetContextForReport(ZORListValZORBaseUnknown_var&,
                                                  ZORListValZORUnicodeString&) {
  return S_FALSE;
}

HRESULT ZOREBuildQORGeomAdpt::CreateBody(const ZORMbiBuildType&, ZORTopData* data,
                                         const ZORListValZORBaseUnknown_var&,
                                         const ZORListValZORBaseUnknown_var&, ZORMfStoreProcReportType&,
                                         ZORBody_var& body) {
  body = nullptr;
  return data ? E_NOTIMPL : ArgumentError();
}

// Hands the body to the caller and stores nothing.
HRESULT ZOREBuildQORGeomAdpt::CreateBodiesForSpecificBuild(const ZORMbiBuildType& type, ZORTopData* data,
                                                           const ZORListValZORBaseUnknown_var& inputs,
                                                           const ZORListValZORBaseUnknown_var& bodies,
                                                           ZORListValZORBaseUnknown_var** results) {
  if (!data || !results) return ArgumentError();
  const auto create = [&](ZORMfStoreProcReportType& store, ZORBody_var& body) {
    return CreateBody(type, data, inputs, bodies, store, body);
  };
  return AppendCreatedBody(create, *results);
}

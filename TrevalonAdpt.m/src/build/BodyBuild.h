// How a feature's body is built, whatever it is made of: impossible kinds of build are refused, and a caller
// who only wants the body gets it. As far as the behaviour asks for it, nothing is computed when no input has
// changed, a fast run is tried first, and the result is simplified. The adapter tells what the body is made
// from, and makes it:
//
//   BodyBuild build{.adapter = *this, .feature = this, .type = type, .configuration = configuration, ...};
//   if (Failed(ReadInputBodies(*this, "...", GetContext(build.inputs, build.keys),
//                              build.inputs, build.bodies, error))) {
//     return E_FAIL;
//   }
//   build.create = [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) { ... };
//   return build.Run(error);
#pragma once

#include "BuildInReport.h"
#include "ZORMbiBuildType.h"

class BodyBuild {
 public:
  ZOREBuildMbiAdpt& adapter;
  ZORBaseUnknown* feature;  // who gets the body
  const ZORMbiBuildType& type;
  ZORSoftwareConfiguration* configuration;
  unsigned int behavior;
  bool alwaysChecksInputs = false;   // not only when the behaviour asks for a conditional report
  bool failsWithComparison = false;  // when the result can't be compared with the old one
  bool keepsResultWithoutBody = false;

  ZORListValZORBaseUnknown_var inputs{};
  ZORListValZORUnicodeString keys{};
  ZORRawCollint flags{};
  ZORListValZORBaseUnknown_var bodies{};

  CreateBody create{};
  std::function<HRESULT(ZORTopData* data)> createForCaller{};  // stores nothing

  HRESULT Run(ZORMfErrUpdate*& error) const;

 private:
  HRESULT RunForCaller() const;
  HRESULT RunInReport(ZORMfErrUpdate*& error) const;
  bool IsConditional() const;
  HRESULT Create(ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) const;
  HRESULT Smartify(ZORTopData* data, ZORBody_var& body) const;
  HRESULT CompareWithOldResult(ZORTopData* data, const ZORBody_var& body) const;
};

// Appends the body that `create` makes to the caller's list. E_FAIL when it makes none.
HRESULT AppendCreatedBody(
    const std::function<HRESULT(ZORMfStoreProcReportType& store, ZORBody_var& body)>& create,
    ZORListValZORBaseUnknown_var*& results);

// For an adapter whose feature has one body: GetContextForReport tells what it is made from, CreateBody makes
// it.
template <class Adapter>
HRESULT BuildOwnBody(Adapter& adapter, BodyBuild build, ZORMfErrUpdate*& error,
                     ZORListValZORBaseUnknown_var** results) {
  const HRESULT context = adapter.GetContextForReport(build.inputs, build.keys, build.flags);
  if (Failed(ReadInputBodies(adapter, "GetContextForReport", context, build.inputs, build.bodies, error))) {
    return E_FAIL;
  }
  build.create = [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) {
    return adapter.CreateBody(build.type, data, build.inputs, build.bodies, store, body);
  };
  build.createForCaller = [&](ZORTopData* data) {
    return adapter.CreateBodiesForSpecificBuild(build.type, data, build.inputs, build.bodies, results);
  };
  return build.Run(error);
}

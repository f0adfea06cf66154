// Builds the body of a feature, and refuses kinds of build that aren't possible. When a caller only wants the
// body, he gets it, and the feature keeps its result. Flags in `behavior` can ask for more: to compute
// nothing when no input has changed, to try a fast run first, and to simplify the result. This is done as far
// as adapter and host can do it. The adapter tells what the body is made from, and makes it:
//
//   BodyBuild build{.adapter = *this, .feature = this, .type = type, .configuration = configuration, ...};
//   if (Failed(ReadInputBodies(*this, "...", GetContext(build.inputs, build.keys),
//                              build.inputs, build.bodies, error))) {
//     return E_FAIL;
//   }
//   build.create = [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) { ... };
//   build.createForCaller = [&](ZORTopData* data) { ... };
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
  bool alwaysChecksInputs = false;   // the adapter is asked whether to build, whatever `behavior` says
  bool failsWithComparison = false;  // fails when the result can't be compared with the old one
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

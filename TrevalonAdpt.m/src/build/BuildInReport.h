// The frame of builds that make a new body: open the feature's procedural report, compute, check, store.
// If no body was stored, the report is deleted again, whichever way the build ends, and the old result
// usually stays. It is only deleted in two cases: the modeler's last operation has left no shape, or the new
// result is empty and `keepsResultWithoutBody` is off.
//
//   return BuildInReport({.adapter = *this, .feature = frtc, ...}, error,
//                        [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) {
//                          return CreateFRTCBody(...);  // S_FALSE without a body: the result is empty
//                        });
#pragma once

#include <functional>

#include "ZORBody.h"
#include "ZORLists.h"
#include "ZORMbiErrorObjServices.h"
#include "ZORMfStoreProcReportType.h"

class ZOREBuildMbiAdpt;
class ZORMfErrUpdate;
class ZORSoftwareConfiguration;
class ZORTopData;

struct ReportedBuild {
  using NewError = ZORError* (*)(const char* file, int line, ZORBaseUnknown* feature,
                                 const ZORUnicodeString& text);

  ZOREBuildMbiAdpt& adapter;  // errors name its feature
  ZORBaseUnknown* feature;    // has the procedural report
  ZORSoftwareConfiguration* configuration;
  // Which feature gets the body. 0: `feature` itself; 1: the one that holds the result of `feature`
  // (ZORMfBRepServices::GetResultOut); 2: `operated`.
  int mode = 0;
  ZORISpecObject_var operated{};  // gets the body in mode 2

  // What the body is made from. Errors may blame the features in `inputs`.
  const ZORListValZORBaseUnknown_var& inputs;
  const ZORListValZORBaseUnknown_var& bodies;
  ZORBody_var shape{};

  // The inputs that the report records, with the keys and flags that the adapter has told for them. The flags
  // change nothing: the report records every input.
  const ZORListValZORBaseUnknown_var& reported;
  const ZORListValZORUnicodeString& keys;
  ZORRawCollint flags{};
  bool keepsFastRunData = false;  // a stored body leaves data with which the next build may be shorter
  bool keepsResultWithoutBody = false;

  NewError invalidResult = &ZORMbiErrorObjServices::NewError_0010_ComputingErrorInCreateBody_EmptyBody;
};

using CreateBody =
    std::function<HRESULT(ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body)>;

// When `create` fails, `error` tells the cause; an error that is there already stays. An update error that is
// raised goes on to the caller.
HRESULT BuildInReport(const ReportedBuild& build, ZORMfErrUpdate*& error, const CreateBody& create);

// Reads the bodies of `inputs`, which the adapter's operation `question` has listed with the code `answer`.
// When that operation has failed, or a body can't be read, `error` tells so.
HRESULT ReadInputBodies(ZOREBuildMbiAdpt& adapter, const char* question, HRESULT answer,
                        const ZORListValZORBaseUnknown_var& inputs, ZORListValZORBaseUnknown_var& bodies,
                        ZORMfErrUpdate*& error);

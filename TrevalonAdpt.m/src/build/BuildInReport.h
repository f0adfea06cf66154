// The frame of every build that makes a body: open the feature's procedural report, compute, check, store.
// Unless the body was stored, the report is deleted again whichever way the build ends, and the last good
// result stays. An empty result takes the old one away, unless the feature keeps it.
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

  ZOREBuildMbiAdpt& adapter;  // its feature is the one that errors name
  ZORBaseUnknown* feature;    // whose report it is
  ZORSoftwareConfiguration* configuration;
  int mode = 0;  // who receives the body: see ZORIMfProcReport
  ZORISpecObject_var operated{};

  // What the body is made from: errors blame these features.
  const ZORListValZORBaseUnknown_var& inputs;
  const ZORListValZORBaseUnknown_var& bodies;
  ZORBody_var shape{};

  // The inputs that the report records, each with its key. `flags` is what the adapter told for them: the
  // report records all inputs, whatever their flags.
  const ZORListValZORBaseUnknown_var& reported;
  const ZORListValZORUnicodeString& keys;
  ZORRawCollint flags{};
  bool keepsFastRunData = false;  // a stored body leaves data with which the next build may be shorter
  bool keepsResultWithoutBody = false;

  NewError invalidResult = &ZORMbiErrorObjServices::NewError_0010_ComputingErrorInCreateBody_EmptyBody;
};

using CreateBody =
    std::function<HRESULT(ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body)>;

// When the body can't be made or stored, `error` tells the cause; an error that is there already stays. A
// raised update error is put on the feature and raised again.
HRESULT BuildInReport(const ReportedBuild& build, ZORMfErrUpdate*& error, const CreateBody& create);

// Reads the bodies of `inputs`, which the adapter's operation `question` has listed with the code `answer`.
// When that operation has failed, or a body can't be read, `error` tells so.
HRESULT ReadInputBodies(ZOREBuildMbiAdpt& adapter, const char* question, HRESULT answer,
                        const ZORListValZORBaseUnknown_var& inputs, ZORListValZORBaseUnknown_var& bodies,
                        ZORMfErrUpdate*& error);

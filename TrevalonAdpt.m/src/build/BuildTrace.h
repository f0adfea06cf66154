// Traces builds for debugging. A line of the trace joins texts and descriptions of bodies; for a feature, it
// describes the feature's body. Nothing is computed while the topic "Build" is off.
#pragma once

#include "TrevalonGeometryServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORTrace.h"

inline bool TracesBuild() { return ZOREFunctionalDebugServicesAdpt::Debug("Build"); }

inline void AppendToTrace(ZORUnicodeString& text, const char* piece) { text.Append(piece); }
inline void AppendToTrace(ZORUnicodeString& text, ZORBaseUnknown* object) {
  if (object) TrevalonGeometryServices::StrDumpBodyInfos(object, text);
}

template <class... Pieces>
void TraceBuild(Pieces... pieces) {
  if (!TracesBuild()) return;
  ZORUnicodeString text;
  (AppendToTrace(text, pieces), ...);
  ZORTrace(ZORTraceKind::Information, text);
}

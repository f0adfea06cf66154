// Traces of what changes the update status of features, for whoever looks for the reason of an update. The
// text is only made when the debug topic is on:
//
//   TraceUpdate([&] { return "### Swap Boolean Value of " + Dump(feature); });
#pragma once

#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORTrace.h"

inline bool TracesUpdate() { return ZOREFunctionalDebugServicesAdpt::Debug("Update"); }

template <class MakeText>
void TraceUpdate(MakeText&& makeText) {
  if (TracesUpdate()) ZORTrace(ZORTraceKind::Information, makeText());
}

inline ZORUnicodeString Dump(ZORBaseUnknown* feature) {
  return ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0);
}

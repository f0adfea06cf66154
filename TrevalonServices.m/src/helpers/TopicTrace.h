// Traces for a debug topic. The text is only made when the topic is on:
//
//   Trace("Update", [&] { return "### Swap Boolean Value of " + Dump(feature); });
#pragma once

#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORTrace.h"

inline bool IsTraced(const char* topic) { return ZOREFunctionalDebugServicesAdpt::Debug(topic); }

template <class MakeText>
void Trace(const char* topic, MakeText&& makeText) {
  if (IsTraced(topic)) ZORTrace(ZORTraceKind::Information, makeText());
}

inline ZORUnicodeString Dump(ZORBaseUnknown* feature) {
  return ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0);
}

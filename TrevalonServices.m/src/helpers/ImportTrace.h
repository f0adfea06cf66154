// Traces of how the results of imports are made. The text is only made when the debug topic is on.
#pragma once

#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORTrace.h"

template <class MakeText>
void TraceImport(MakeText&& makeText) {
  if (ZOREFunctionalDebugServicesAdpt::Debug("Import")) ZORTrace(ZORTraceKind::Information, makeText());
}

// Runs a step that the host can go on without. An error that the step raises is only told in the trace.
#pragma once

#include <exception>

#include "ZORError.h"
#include "ZORTrace.h"

template <class Step>
void TraceErrorsOf(const Step& step) {
  try {
    step();
  } catch (ZORError* error) {
    ZORTrace(ZORTraceKind::Error, error->GetNLSMessage());
    error->Flush();
  } catch (const std::exception& fault) {
    ZORTrace(ZORTraceKind::Error, fault.what());
  }
}

// Traces what an application answered about an import. Lines above and below make the entry stand out.
#pragma once

#include "TopicTrace.h"
#include "ZORError.h"

inline constexpr const char* TraceFrame =
    " =============================================================================== ";

// `answer` reads like "return FAILED"; `raised` is the error that came instead of an answer.
inline void TraceApplication(ZORTraceKind kind, ZORBaseUnknown* import, const char* operation,
                             const char* answer, const ZORError* raised = nullptr) {
  const ZORUnicodeString reason = raised ? " " + raised->GetNLSMessage() : ZORUnicodeString();
  ZORTrace(kind, TraceFrame);
  ZORTrace(kind, " ZORIFmImportMngt::" + ZORUnicodeString(operation) + " Implementation " + answer +
                     " on feature " + Dump(import) + reason);
  ZORTrace(kind, TraceFrame);
}

inline void TraceRaised(ZORBaseUnknown* import, const char* operation, const ZORError& error) {
  TraceApplication(ZORTraceKind::Error, import, operation, "Throw Error", &error);
}

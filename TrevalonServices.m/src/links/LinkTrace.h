// Traces a step of the link of an import, and whether the import is up to date before and after it:
//
//   return TraceLink(import, "SynchronizeMML", [&] { return TrevalonMMLServices::SynchronizeMML(import); });
#pragma once

#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"

// The import as traces show it, with its state.
inline ZORUnicodeString DumpWithState(ZORBaseUnknown* import) {
  return Dump(import) + (Says(&TrevalonBasicServices::IsUpToDate, import) ? " <Updated> " : " <NotUpdated> ");
}

template <class Step>
HRESULT TraceLink(ZORBaseUnknown* import, const char* name, Step&& step) {
  Trace("Import", [&] { return ZORUnicodeString(">>> Start ") + name + " on " + DumpWithState(import); });
  const HRESULT code = step();
  Trace("Import", [&] {
    return ZORUnicodeString("<<< End ") + name + (Failed(code) ? " With Error on " : " on ") +
           DumpWithState(import);
  });
  return code;
}

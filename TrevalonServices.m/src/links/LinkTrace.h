// Traces a step of the link of an import, and whether the import is up to date before and after it:
//
//   return TraceLink(import, "SynchronizeMML", [&] { return TrevalonMMLServices::SynchronizeMML(import); });
#pragma once

#include "ImportTrace.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "UpdateTrace.h"

// The import as traces show it, with its state.
inline ZORUnicodeString DumpWithState(ZORBaseUnknown* import) {
  return Dump(import) + (Says(&TrevalonBasicServices::IsUpToDate, import) ? " <Updated> " : " <NotUpdated> ");
}

template <class Step>
HRESULT TraceLink(ZORBaseUnknown* import, const char* name, Step&& step) {
  TraceImport([&] { return ZORUnicodeString(">>> Start ") + name + " on " + DumpWithState(import); });
  const HRESULT code = step();
  TraceImport([&] {
    return ZORUnicodeString("<<< End ") + name + (Failed(code) ? " With Error on " : " on ") +
           DumpWithState(import);
  });
  return code;
}

// Finds the first of `copies` that remembers the identifier of `source`; E_FAIL when there is none. `read`
// reads the remembered identifier from a copy.
#pragma once

#include "TrevalonOmxAnyBasicServices.h"
#include "ZOROmxAny.h"

template <class Interface, class ReadIdentifier>
HRESULT FindCopyOf(ZORBaseUnknown* source, const ZORListValZORBaseUnknown_var& copies,
                   const ReadIdentifier& read, Interface** copy) {
  ZOROmxAny wanted;
  if (Failed(TrevalonOmxAnyBasicServices::GetIdentifier(source, wanted))) return E_FAIL;
  for (const ZORBaseUnknown_var& each : copies) {
    ZOROmxAny identifier;
    ZORHandle<Interface> found(each);
    if (found && read(each, identifier) == S_OK && identifier == wanted) return HandOut(found, copy);
  }
  return E_FAIL;
}

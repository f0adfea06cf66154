/*
 * Reads and writes the identifier that a copy remembers, in either of two forms: an octet sequence
 * in `name`, or plain numbers in `numberName`. Read prefers the sequence and converts numbers only
 * when it has no value, so a sequence once written takes precedence over an older number.
 */
#include "KeptIdentifier.h"

#include "ArgumentError.h"
#include "TrevalonFlags.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZOROmxAny.h"

using Values = TrevalonOmxAnyBasicServices;

HRESULT KeptIdentifier::Read(ZORBaseUnknown* copy, ZOROmxAny& identifier) const {
  if (!copy) return ArgumentError();
  // Emptied first, so that S_FALSE doesn't leave the caller with a former identifier.
  identifier.Unset();
  const Attribute current(copy, name);
  if (!current.access) return E_FAIL;
  if (current.IsValued()) return Values::GetOmxAnyInSequenceOctetAttribute(copy, current.key, identifier);

  const Attribute number(copy, numberName);
  if (!number.IsValued()) return S_FALSE;
  if (!isList) {
    // The attribute holds a signed integer, the identifier an unsigned one: 4294967295 is stored
    // as -1 and becomes 4294967295 again here.
    return Values::ConvertScopeIdToOmxAny(static_cast<unsigned int>(number.access->GetInteger(number.key)),
                                          identifier);
  }
  ZORRawCollint numbers;
  return Succeeded(number.access->GetListInteger(number.key, numbers))
             ? Values::ConvertListOfIntToOmxAny(numbers, identifier)
             : E_FAIL;
}

HRESULT KeptIdentifier::Write(ZORBaseUnknown* copy, const ZOROmxAny& identifier) const {
  if (!copy) return ArgumentError();
  // Usually the identifier is written. The number is only written while XUM_NO_UUID_UPDATESTAMP is defined,
  // to copies that have no identifier yet.
  if (TrevalonFlags::XUM_UUID_UPDATESTAMP() || Attribute(copy, name).IsValued()) {
    const Attribute current = MadeAttribute(copy, name, tk_list, tk_octet, quality);
    return current ? Values::SetOmxAnyInSequenceOctetAttribute(copy, current.key, identifier, TRUE) : E_FAIL;
  }

  // The number's attribute is only looked up, not made: a copy without it answers E_FAIL.
  const Attribute number(copy, numberName);
  if (!number) return E_FAIL;
  if (isList) {
    ZORRawCollint numbers;
    return Succeeded(Values::ConvertOmxAnyToListOfInt(identifier, numbers))
               ? number.access->SetListInteger(number.key, numbers)
               : E_FAIL;
  }
  unsigned int value = 0;
  return Succeeded(Values::ConvertOmxAnyToScopeId(identifier, value))
             ? number.access->SetInteger(number.key, static_cast<int>(value))
             : E_FAIL;
}

// Writes the number of an object as traces show it, or the text `withoutNumber` when `getNumber` fails.
#pragma once

#include "HResult.h"
#include "ZORBaseUnknown.h"
#include "ZORUnicodeString.h"

template <class GetNumber>
HRESULT NumberAsText(GetNumber getNumber, ZORBaseUnknown* object, const char* withoutNumber,
                     ZORUnicodeString& text) {
  unsigned int number = 0;
  const HRESULT code = getNumber(object, number);
  if (Succeeded(code)) {
    text.BuildFromNum(number);
  } else {
    text = withoutNumber;
  }
  return code;
}

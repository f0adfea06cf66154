// What every program on the library begins with: the host loads the library and its application as plug-ins.
#pragma once

#include <iostream>

#include "ZORLibrary.h"
#include "ZORUnicodeString.h"

inline bool LoadPlugIns() {
  for (const char* plugIn : {"Trevalon", "TrevalonApplication"}) {
    ZORUnicodeString reason;
    if (Succeeded(ZORLoadLibrary(plugIn, reason))) continue;
    std::cerr << "The host can't load " << plugIn << ": " << reason.GetText() << '\n';
    return false;
  }
  return true;
}

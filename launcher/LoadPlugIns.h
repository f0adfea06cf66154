// What every program on the library begins with: the host loads the library and its application as plug-ins,
// then those that the variable ZORPlugIns lists, separated by colons.
#pragma once

#include <cstdlib>
#include <iostream>
#include <sstream>

#include "ZORLibrary.h"
#include "ZORUnicodeString.h"

inline bool LoadPlugIns() {
  const char* const others = std::getenv("ZORPlugIns");
  std::istringstream plugIns(std::string("Trevalon:TrevalonApplication:") + (others ? others : ""));
  for (std::string plugIn; std::getline(plugIns, plugIn, ':');) {
    ZORUnicodeString reason;
    if (plugIn.empty() || Succeeded(ZORLoadLibrary(plugIn.c_str(), reason))) continue;
    std::cerr << "The host can't load " << plugIn << ": " << reason.GetText() << '\n';
    return false;
  }
  return true;
}

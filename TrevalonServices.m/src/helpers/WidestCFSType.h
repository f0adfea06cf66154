// Which type of combining shape suits elements that ask for different ones.
#pragma once

#include <set>
#include <string>

#include "ZORUnicodeString.h"

// The type that takes in what is made for each of the others, whatever their order; empty when none does.
ZORUnicodeString WidestCFSType(const std::set<std::string>& types);

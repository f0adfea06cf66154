// Which type of combining shape suits elements that ask for different ones.
#pragma once

#include <set>
#include <string>

#include "ZORUnicodeString.h"

// The type that accepts what is made for all the others; empty when there is no such type.
ZORUnicodeString WidestCFSType(const std::set<std::string>& types);

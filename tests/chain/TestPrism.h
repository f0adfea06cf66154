// A prism specification whose build tests can make go wrong. It may hold a second result, too.
#pragma once

#include <functional>

#include "ZORBody.h"

class ZORTopData;

namespace testprism {

inline constexpr const char* SecondShape = "SecondShape";  // second operand, and the attribute of its result

// Called in place of the maker of the prism while the specification's attribute "Fault" isn't 0.
using MakeBody = std::function<HRESULT(ZORBaseUnknown* frtc, ZORTopData* data, ZORBody_var& body)>;
void SetFault(MakeBody fault);

// How many bodies were asked for since the process began.
int CountBuilds();

}  // namespace testprism

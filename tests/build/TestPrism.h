// A prism specification whose build tests can make go wrong. It may hold a second result, too.
#pragma once

#include <functional>

#include "ZORBody.h"

class ZORTopData;

namespace testprism {

inline constexpr const char* SecondShape = "SecondShape";  // second operand, and the attribute of its result

// What goes wrong while the specification's attribute "Fault" says so: the body is made by the function
// given, or that function is called before there is a body at all, or in place of listing the results.
enum Fault { Fault_None = 0, Fault_InBody = 1, Fault_BeforeBody = 2, Fault_InList = 3 };
using MakeBody = std::function<HRESULT(ZORBaseUnknown* frtc, ZORTopData* data, ZORBody_var& body)>;
void SetFault(MakeBody fault);

// Bits of ZORMbiBuildBehavior that the builds ask for besides their own.
void SetBehavior(unsigned int more);

// How many bodies were asked for since the process began.
int CountBuilds();

}  // namespace testprism

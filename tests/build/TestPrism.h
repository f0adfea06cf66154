// A prism specification with a build that goes wrong when a test wants it. It may hold a second result, too.
#pragma once

#include <functional>

#include "ZORBody.h"

class ZORTopData;

namespace testprism {

// The name of the second operand, and of the attribute that holds its result.
inline constexpr const char* SecondShape = "SecondShape";

// The specification's attribute "Fault" tells where the build goes wrong: nowhere, when it makes the body,
// before that, or when it lists the results. There, the build calls the function from SetFault instead.
enum Fault { Fault_None = 0, Fault_InBody = 1, Fault_BeforeBody = 2, Fault_InList = 3 };
using MakeBody = std::function<HRESULT(ZORBaseUnknown* frtc, ZORTopData* data, ZORBody_var& body)>;
void SetFault(MakeBody fault);

// Bits of ZORMbiBuildBehavior that the builds ask for besides their own.
void SetBehavior(unsigned int more);

// How many bodies were asked for since the process began.
int CountBuilds();

}  // namespace testprism

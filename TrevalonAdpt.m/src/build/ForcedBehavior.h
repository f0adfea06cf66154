// Development switches that force a behaviour on features of one kind, and say so in the trace.
#pragma once

#include <span>

#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZOREnvironment.h"
#include "ZORMbiBuildBehavior.h"
#include "ZORTrace.h"
#include "ZORUnicodeString.h"

inline bool IsSwitchDefined(const char* variable) { return ZORGetEnvValue(variable) == 0; }

inline void TraceForced(const ZORUnicodeString& what, ZORBaseUnknown* feature) {
  ZORTrace(ZORTraceKind::Information,
           "*** FORCE " + what + " *** on " + ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0) + "\n");
}

struct ForcedBehavior {
  unsigned int behavior;
  const char* name;
  bool isForced;
};

// Bits are only added, so a switch can't take away a behaviour that is set already. With
// `behavior` 4 and forced switches for 1 and 4, the result is 5, and both switches are traced,
// although the second changes nothing.
inline unsigned int WithForced(unsigned int behavior, std::span<const ForcedBehavior> switches,
                               ZORBaseUnknown* feature) {
  for (const ForcedBehavior& forced : switches) {
    // A switch that isn't forced leaves no line in the trace, either.
    if (!forced.isForced) continue;
    behavior |= forced.behavior;
    TraceForced(forced.name + ZORUnicodeString(" on BuildBehavior"), feature);
  }
  return behavior;
}

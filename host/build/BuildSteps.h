// Steps of a build that the adapters and the service object for outside callers share.
#pragma once

#include "ZORGeometryLists.h"

class ZORContextForFastRun;
class ZORSoftwareModification;

// Whether a report can be made for the feature; nothing changes.
HRESULT CheckReportPossible(ZORBaseUnknown* feature);

// Level of the modification that the feature is built with: of the configuration that its build has in hand,
// else of the stored one. A feature that is built for the first time, or upgraded, takes today's.
short LevelOfModification(ZORBaseUnknown* feature, const ZORSoftwareModification& modification);

// What both forms of InitializeFastRunContext answer: a fast run isn't possible.
HRESULT RefuseFastRun(ZORContextForFastRun* context, ZORUnicodeString* message);

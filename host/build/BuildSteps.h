// Steps of a build that the adapters and the service object for outside callers share.
#pragma once

#include "ZORGeometryLists.h"

class ZORContextForFastRun;
class ZORSoftwareModification;

// Whether a new body can be stored as result of the feature, in a procedural report. Changes nothing.
HRESULT CheckReportPossible(ZORBaseUnknown* feature);

// The level of the modification that the feature is built with: as the configuration of the running build
// tells, else the stored one. A feature that is built for the first time, or upgraded, gets today's level.
short LevelOfModification(ZORBaseUnknown* feature, const ZORSoftwareModification& modification);

// What both forms of InitializeFastRunContext answer: a fast run isn't possible.
HRESULT RefuseFastRun(ZORContextForFastRun* context, ZORUnicodeString* message);

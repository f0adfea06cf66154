// Steps of a build that ZOREBuildMbiAdpt and the service object ZORIMbiBuildServices share.
#pragma once

#include "ZORGeometryLists.h"

class ZORContextForFastRun;
class ZORSoftwareModification;

// Fails when the feature lies in no document, as only documents keep results.
HRESULT CheckReportPossible(ZORBaseUnknown* feature);

// A modification is a change of the algorithms, which may have several levels. Tells with which of them the
// feature is built. This level stands in the algorithm configuration of the running build, or outside a build
// in the stored one. A new configuration, as for a first build or an upgrade, gets today's level.
short LevelOfModification(ZORBaseUnknown* feature, const ZORSoftwareModification& modification);

// Marks the context as one that allows no fast run, and writes the reason into the message. Either may be
// null.
HRESULT RefuseFastRun(ZORContextForFastRun* context, ZORUnicodeString* message);

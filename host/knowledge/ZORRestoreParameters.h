// Called after a document was loaded: features get their parameters again, and follow their activity
// parameter.
#pragma once

class ZORFeature;
class ZORFeatureContainer;

void ZORRestoreParameters(const ZORFeatureContainer& container);
// A feature that comes by a copy follows its activity parameter, too.
void ZORRestoreActivity(ZORFeature& feature);

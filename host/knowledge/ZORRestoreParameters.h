// Called after a document was loaded: features get their parameters again, and follow their activity
// parameter.
#pragma once

class ZORFeature;
class ZORFeatureContainer;

void ZORRestoreParameters(const ZORFeatureContainer& container);
// Lets one feature follow its activity parameter, as copies and new instances of templates do.
void ZORRestoreActivity(ZORFeature& feature);

// Called after a document was loaded: features get their parameters again, and respond again to changes of
// their activity parameter.
#pragma once

class ZORFeature;
class ZORFeatureContainer;

void ZORRestoreParameters(const ZORFeatureContainer& container);
// Lets one feature respond to changes of its activity parameter. Also called for copies in documents, and for
// features that are made from templates.
void ZORRestoreActivity(ZORFeature& feature);

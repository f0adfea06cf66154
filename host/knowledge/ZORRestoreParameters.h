// What follows the loading of a document: features get their parameters again, and follow their activity.
#pragma once

class ZORFeature;
class ZORFeatureContainer;

void ZORRestoreParameters(const ZORFeatureContainer& container);
// A feature that comes by a copy follows its activity parameter, too.
void ZORRestoreActivity(ZORFeature& feature);

// What follows the loading of a document: features get their parameters again, and follow their activity.
#pragma once

class ZORFeatureContainer;

void ZORRestoreParameters(const ZORFeatureContainer& container);

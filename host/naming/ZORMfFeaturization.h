// On which feature a selection stands once the document keeps it. The first that is set counts.
#pragma once

enum ZORMfFeaturization : unsigned long {
  MfInitialFeatureSupport = 1,
  MfFunctionalFeaturization = 2,
  MfLastFeatureSupport = 4,
  MfSelectingFeatureSupport = 8,
  MfRelimitedFeaturization = 16,
  MfFeaturizeIntersection = 32,
  MfFeaturizeInitial = 64,
  MfPermanentBody = 128,  // this host doesn't read it
};

// Which feature becomes the support of a selection that the document keeps. The first that is set decides.
// When none is set, the support is the feature on whose result the cell was selected.
#pragma once

enum ZORMfFeaturization : unsigned long {
  MfInitialFeatureSupport = 1,    // the one that made the cell
  MfFunctionalFeaturization = 2,  // the same; all pieces of the cell are selected, whatever else is set
  MfLastFeatureSupport = 4,       // the one that changed the cell last
  MfSelectingFeatureSupport = 8,  // the one on whose result the cell was selected
  MfRelimitedFeaturization = 16,  // the same
  MfFeaturizeIntersection = 32,   // none; only for an edge that lies between the faces of two features
  MfFeaturizeInitial = 64,        // none for such an edge, else the one that made the cell
  MfPermanentBody = 128,          // this host doesn't read it
};

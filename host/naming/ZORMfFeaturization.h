// Options that choose the support of a selection that the document keeps: the feature in whose result the
// cell is looked up. The first option that is set decides. When none is set, the support is the feature on
// whose result the cell was selected. This holds, too, when the option asks for the feature that made the
// cell, but several features have made its faces.
#pragma once

enum ZORMfFeaturization : unsigned long {
  MfInitialFeatureSupport = 1,    // the feature that made the cell
  MfFunctionalFeaturization = 2,  // the feature that made the cell; always selects all its pieces
  MfLastFeatureSupport = 4,       // the feature that made or changed the cell last
  MfSelectingFeatureSupport = 8,  // the feature on whose result the cell was selected
  MfRelimitedFeaturization = 16,  // the feature on whose result the cell was selected
  MfFeaturizeIntersection = 32,   // no support; only for an edge between the faces of two features
  MfFeaturizeInitial = 64,        // no support for such an edge, else the feature that made the cell
  MfPermanentBody = 128,          // this host doesn't read it
};

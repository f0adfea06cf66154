// Base class for specifications that change the geometry under technological results (TR). Applications
// derive from it, register their class for ZORITerTechResModifier on their types, and write
// ApplyTRModification with the functions below.
#pragma once

#include "ZORITerTechResModifier.h"

class ZORMathTransformation;
class ZORUnicodeString;

class ZORETerTechResModifierFuncSpecAdpt : public ZORITerTechResModifier {
 public:
  // Makes the nodes of a TR follow what the specification does to its results. Of the nodes found in a
  // result, only those stay to which the specification gives this key, perhaps none. E_FAIL when the TR
  // doesn't keep nodes for each operand, or when a result has nothing left of the nodes of its operand.
  HRESULT ApplyFuncSpecModificationToTRNodes(ZORITerTechResToPropagate* tr, const ZORUnicodeString& key);
  // Moves the axis of the TR.
  HRESULT ApplyMathTransfo(ZORITerTechResToPropagate* tr, const ZORMathTransformation& transformation);
  // Makes a copy of `tr`, and sets this specification as the feature of the copy. The scopes of the
  // specification's results are added to `tr` itself, not to the copy. E_FAIL unless `tr` keeps nodes for
  // each operand.
  HRESULT CloneTRTP(ZORITerTechResToPropagate* tr, ZORITerTechResToPropagate** clone);
};

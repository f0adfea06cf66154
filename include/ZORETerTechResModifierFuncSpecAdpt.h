// Specifications that change the geometry under technological results (TR). Applications derive from it,
// register their class for ZORITerTechResModifier on their types, and write ApplyTRModification with these
// steps.
#pragma once

#include "ZORITerTechResModifier.h"

class ZORMathTransformation;
class ZORUnicodeString;

class ZORETerTechResModifierFuncSpecAdpt : public ZORITerTechResModifier {
 public:
  // Makes the nodes of a TR follow what the specification does to its results. Only nodes with this key stay.
  // E_FAIL unless the TR keeps nodes for each operand.
  HRESULT ApplyFuncSpecModificationToTRNodes(ZORITerTechResToPropagate* tr, const ZORUnicodeString& key);
  // Moves the axis of the TR.
  HRESULT ApplyMathTransfo(ZORITerTechResToPropagate* tr, const ZORMathTransformation& transformation);
  // Makes a copy of `tr`, and sets this specification as the feature of the copy. The scopes of the
  // specification's results are added to `tr` itself, not to the copy. E_FAIL unless `tr` keeps nodes for
  // each operand.
  HRESULT CloneTRTP(ZORITerTechResToPropagate* tr, ZORITerTechResToPropagate** clone);
};

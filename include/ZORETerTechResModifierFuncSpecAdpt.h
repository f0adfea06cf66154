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
  // Makes a copy of the TR that has this specification as its feature. The TR itself gets the scopes of the
  // specification's results. E_FAIL unless the TR keeps nodes for each operand.
  HRESULT CloneTRTP(ZORITerTechResToPropagate* tr, ZORITerTechResToPropagate** clone);
};

// Specifications that change the geometry under technological results (TR). Applications derive from it,
// register their class for ZORITerTechResModifier on their types, and write ApplyTRModification with these
// steps.
#pragma once

#include "ZORITerTechResModifier.h"

class ZORMathTransformation;
class ZORUnicodeString;

class ZORETerTechResModifierFuncSpecAdpt : public ZORITerTechResModifier {
 public:
  // Follows the nodes of a TR that keeps them for each operand through the specification's results. Only
  // nodes whose name has that key stay.
  HRESULT ApplyFuncSpecModificationToTRNodes(ZORITerTechResToPropagate* tr, const ZORUnicodeString& key);
  // Moves the axis of the TR.
  HRESULT ApplyMathTransfo(ZORITerTechResToPropagate* tr, const ZORMathTransformation& transformation);
  // The clone belongs to the specification; the TR itself gets the scopes of the specification's results.
  HRESULT CloneTRTP(ZORITerTechResToPropagate* tr, ZORITerTechResToPropagate** clone);
};

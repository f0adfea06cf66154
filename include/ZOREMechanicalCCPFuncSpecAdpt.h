// What a functional specification tells for copy and paste: it is built on nothing, and every place is valid.
// Applications derive from this class to name the sketches and selections that their specifications are built
// on. ZORECutAndPastableFuncSpecBaseAdpt tells what becomes of these.
#pragma once

#include "ZORIMechanicalCCP.h"
#include "ZORLists.h"

class ZOREMechanicalCCPFuncSpecAdpt : public ZORIMechanicalCCP {
 public:
  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override;
  int IsElementValidForPaste(ZORPathElement* target) override;
  ZORMathPoint GetAnchorPoint() override;
  ZORMathDirection GetReferenceNormal() override;
  // These two are never called. To refuse a copy or a deletion, derive from ZORECCPableFuncSpecAdpt.
  int CanBeDeleted(ZORListValZORISpecObject_var list) override;
  int CanBeCopied() override;

  // Appends what the elementary specifications take as input, each once; S_FALSE when there is nothing.
  HRESULT GetListOfEFSInputBrep(ZORListValZORBaseUnknown_var& breps);
};

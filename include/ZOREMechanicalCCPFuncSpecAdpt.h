// What a functional specification asks for when it is copied and pasted: nothing goes along, every place is
// valid. Applications derive from it to take along the sketches and faces that their specifications are built
// on.
#pragma once

#include "ZORIMechanicalCCP.h"
#include "ZORLists.h"

class ZOREMechanicalCCPFuncSpecAdpt : public ZORIMechanicalCCP {
 public:
  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override;
  int IsElementValidForPaste(ZORPathElement* target) override;
  ZORMathPoint GetAnchorPoint() override;
  ZORMathDirection GetReferenceNormal() override;
  // These two are never asked. To refuse something, derive from ZORECCPableFuncSpecAdpt.
  int CanBeDeleted(ZORListValZORISpecObject_var list) override;
  int CanBeCopied() override;

  // Appends what the elementary specifications take as input, each once; S_FALSE when there is nothing.
  HRESULT GetListOfEFSInputBrep(ZORListValZORBaseUnknown_var& breps);
};

// Cut and paste of dressups. When a dressup has a single edge or face as favourite (see
// ZORECutAndPastableFuncSpecBaseAdpt), and the designer selects another one for the paste, the copy dresses
// that one.
#pragma once

#include "ZORECutAndPastableFuncSpecAdpt.h"

class ZORECutAndPastableDressupFuncSpecAdpt
    : public ZORExtension<ZORECutAndPastableDressupFuncSpecAdpt, ZORECutAndPastableFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORICutAndPastable::MetaObject, {"FunctionalDressupSpecification"}};

  unsigned int GetDefaultCCPBehavior() override;
  HRESULT FeaturizeYourSelectedObject(ZORIBRepAccess* selected, ZORIMfBRep* favorite,
                                      ZORIMfBRep** made) override;
  HRESULT FinalCCPManagement(const Favorites& favorites) override;
};

// Cut and paste of dressups. When the designer selects an edge or face for the paste, the copy dresses this
// edge or face.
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

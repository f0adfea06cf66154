// Cut and paste of dressups. Pasted on an edge or face that the designer selects, a dressup is made on that
// one.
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

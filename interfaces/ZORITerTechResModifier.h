// Feature that changes the geometry which technological results follow. The library answers this interface on
// solid main sets, other libraries on their specifications.
#pragma once

#include "ZORInterface.h"

class ZORITerTechResToPropagate;

class ZORITerTechResModifier;
template <>
inline constexpr IID ZORInterfaceId<ZORITerTechResModifier> =
    IID::Parse("{82BBC999-6A7F-4E0E-8D51-AFD45DD77649}");

class ZORITerTechResModifier : public ZORInterface<ZORITerTechResModifier> {
 public:
  // Makes the technological result follow what this feature changes.
  virtual HRESULT ApplyTRModification(ZORITerTechResToPropagate* result) = 0;
};
using ZORITerTechResModifier_var = ZORHandle<ZORITerTechResModifier>;

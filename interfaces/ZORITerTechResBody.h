// The feature that holds the technological results of a specification. Applications make it.
#pragma once

#include "ZORInterface.h"

class ZORITerTechResBody;
template <>
inline constexpr IID ZORInterfaceId<ZORITerTechResBody> =
    IID::Parse("{F71E272F-0ACB-480E-B634-95A3E45FC02C}");

class ZORITerTechResBody : public ZORInterface<ZORITerTechResBody> {};
using ZORITerTechResBody_var = ZORHandle<ZORITerTechResBody>;

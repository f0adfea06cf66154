/*
 * Casts the implementation to its feature whenever it is set, so Feature() needs no cast.
 */
#include "ZORFeatureExtension.h"

#include "ZORFeature.h"

void ZORFeatureExtension::SetImpl(ZORBaseUnknown* implementation) {
  ZORBaseUnknown::SetImpl(implementation);
  m_feature = dynamic_cast<ZORFeature*>(implementation);
}

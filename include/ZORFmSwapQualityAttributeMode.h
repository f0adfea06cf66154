// What a change of an attribute's quality marks not up to date.
#pragma once

enum ZORFmSwapQualityAttributeMode : unsigned int {
  ZORFmSwapQualityAttributeMode_Default = 1,  // nothing

  // After a change to sp_NEUTRAL: the attribute, or else the whole feature.
  ZORFmSwapQualityAttributeMode_ForceAttributeNotUpToDate = 2,
  ZORFmSwapQualityAttributeMode_ForceFeatureNotUpToDate = 4,

  // The same where the attribute has the wanted quality already.
  ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_NEUTRAL = 8,
  ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_IN = 16,
};

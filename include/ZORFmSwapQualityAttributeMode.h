// What a change of an attribute's quality marks not up to date.
#pragma once

enum ZORFmSwapQualityAttributeMode : unsigned int {
  ZORFmSwapQualityAttributeMode_Default = 1,  // nothing

  // After a change to sp_NEUTRAL, the first of these marks the features that the attribute refers to, the
  // second marks the feature that has the attribute. With both bits, only the first has an effect.
  ZORFmSwapQualityAttributeMode_ForceAttributeNotUpToDate = 2,
  ZORFmSwapQualityAttributeMode_ForceFeatureNotUpToDate = 4,

  // These ask for the same marks when the attribute has the wanted quality already.
  ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_NEUTRAL = 8,
  ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_IN = 16,
};

// What a change of an attribute's quality marks not up to date.
#pragma once

enum ZORFmSwapQualityAttributeMode : unsigned int {
  ZORFmSwapQualityAttributeMode_Default = 1,  // nothing

  // These mark the attribute, or the whole feature, after a change to sp_NEUTRAL. With both bits, only the
  // attribute is marked.
  ZORFmSwapQualityAttributeMode_ForceAttributeNotUpToDate = 2,
  ZORFmSwapQualityAttributeMode_ForceFeatureNotUpToDate = 4,

  // These ask for the same marks when the attribute has the wanted quality already.
  ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_NEUTRAL = 8,
  ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_IN = 16,
};

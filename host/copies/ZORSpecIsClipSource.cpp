/*
 * Recognizes the clipboard by the container's type; without a feature container behind the
 * pointer, the answer is 0.
 */
#include "ZORSpecIsClipSource.h"

#include "ZORFeatureContainer.h"

int ZORSpecIsClipSource(ZORIContainer* container) {
  const ZORFeatureContainer* const features = ZORFeatureContainer::Behind(container);
  return features && features->IsAKindOf(ZORClipboardContainerType);
}

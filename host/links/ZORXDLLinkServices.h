#pragma once

#include "ZORDocument.h"
#include "ZORIContainer.h"

class ZORXDLLinkServices {
 public:
  // The container of the document's link inputs, with a reference: the one of its features, since references
  // between containers aren't stored. So there is never one to create.
  static ZORIContainer* GetLinkContainer(ZORIDocument* document, int create);
};

#pragma once

#include "ZORDocument.h"
#include "ZORIContainer.h"

class ZORXDLLinkServices {
 public:
  // The container of the document's link inputs, with a reference. All features of a document lie in it, so
  // there is never one to create.
  static ZORIContainer* GetLinkContainer(ZORIDocument* document, int create);
};

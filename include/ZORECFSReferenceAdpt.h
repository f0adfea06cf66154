// The startup of a type of combining shape, from which new ones are made. Applications register a class
// derived from it on their type, with a precondition that lets only startups answer: whatever answers is
// taken for one.
#pragma once

#include "ZORICFSReference.h"

class ZORECFSReferenceAdpt : public ZORICFSReference {
 public:
  HRESULT Instanciate(ZORICFS** cfs, const ZORIContainer_var& container,
                      const ZORUnicodeString& name) override;
};

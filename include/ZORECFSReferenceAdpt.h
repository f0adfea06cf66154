// The startup of a type of combining shape, from which new ones are made. Applications register a class
// derived from this one on their type. Their class needs a precondition that lets only startups answer, as
// every feature that has ZORICFSReference is taken for a startup.
#pragma once

#include "ZORICFSReference.h"

class ZORECFSReferenceAdpt : public ZORICFSReference {
 public:
  HRESULT Instanciate(ZORICFS** cfs, const ZORIContainer_var& container,
                      const ZORUnicodeString& name) override;
};

// What a type of user-defined features does beside the copying when its templates and instances are made. The
// host answers it on no type: libraries that have such types do, and their applications.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"

class ZORIUdfInstantiation : public ZORInterface<ZORIUdfInstantiation> {
 public:
  // Whether instances can take over what the feature gives. A template is asked for each that it is made
  // from.
  virtual ZORBoolean CanHold(ZORBaseUnknown* feature) = 0;
  // The template has its content, and lies in its set.
  virtual HRESULT CompleteTemplate() = 0;
  // The instance is still empty, and has no father. It will go to the destination.
  virtual HRESULT BeginInstance(ZORISpecObject* destination, ZORMbiPositionForInsertion position) = 0;
  // The instance has its components: it goes to its place now.
  virtual HRESULT CompleteInstance(ZORISpecObject* madeFrom) = 0;
};

using ZORIUdfInstantiation_var = ZORHandle<ZORIUdfInstantiation>;

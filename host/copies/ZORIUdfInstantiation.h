// What a type of user-defined features does beside the copying when its templates and instances are made. No
// type of the host has this interface: it's for libraries and applications with types of their own.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"

class ZORIUdfInstantiation : public ZORInterface<ZORIUdfInstantiation> {
 public:
  // Whether instances can take over what the feature gives, such as its shape. A new template is asked about
  // the selected features and those that must come along, but not about what lies inside them.
  virtual ZORBoolean CanHold(ZORBaseUnknown* feature) = 0;
  // Called when the template has its content, and lies in its set.
  virtual HRESULT CompleteTemplate() = 0;
  // Called while the instance is still empty, and has no father. It will go to the destination.
  virtual HRESULT BeginInstance(ZORISpecObject* destination, ZORMbiPositionForInsertion position) = 0;
  // Called when the instance has its components: puts it into its place.
  virtual HRESULT CompleteInstance(ZORISpecObject* madeFrom) = 0;
};

using ZORIUdfInstantiation_var = ZORHandle<ZORIUdfInstantiation>;

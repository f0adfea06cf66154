// Tells the kinds of tools apart: S_OK yes, S_FALSE no. A functional set counts as a geometrical set.
// `option` is always FALSE.
#pragma once

#include "ZORInterface.h"

class ZORIMmiSetServices : public ZORInterface<ZORIMmiSetServices> {
 public:
  virtual HRESULT IsAGeometricalSet(const ZORBaseUnknown_var& object, ZORBoolean option) = 0;
  virtual HRESULT IsAnOrderedGeometricalSet(const ZORBaseUnknown_var& object, ZORBoolean option) = 0;
  virtual HRESULT IsAGeometricalSetOrAnOrderedGeometricalSet(const ZORBaseUnknown_var& object,
                                                             ZORBoolean option) = 0;
  // A geometrical set, ordered or not.
  virtual HRESULT IsASurfacicSet(const ZORBaseUnknown_var& object, ZORBoolean option) = 0;
  // A body that isn't hybrid.
  virtual HRESULT IsAMechanicalTool(const ZORBaseUnknown_var& object) = 0;
  virtual HRESULT IsAnHybridBody(const ZORBaseUnknown_var& object) = 0;
  // A body, hybrid or not.
  virtual HRESULT IsASolidBody(const ZORBaseUnknown_var& object) = 0;
  // A tool that an application keeps to itself.
  virtual HRESULT IsPrivateTool(const ZORBaseUnknown_var& object) = 0;
};

using ZORIMmiSetServices_var = ZORHandle<ZORIMmiSetServices>;

// Tells the 3D view about one feature. The display side implements it. The library doesn't read the returned
// codes.
#pragma once

#include "ZORInterface.h"

class ZORIFmVisuUpdate : public ZORInterface<ZORIFmVisuUpdate> {
 public:
  // Called with null for both arguments.
  virtual HRESULT NotifyCreation(ZORBaseUnknown* first, ZORBaseUnknown* second) = 0;
  virtual HRESULT NotifyModification() = 0;
  // Called with null, as the two operations below.
  virtual HRESULT NotifyDeletion(ZORBaseUnknown* argument) = 0;
  virtual HRESULT ConnectToEventTree(ZORBaseUnknown* argument) = 0;
  // Called right after NotifyDeletion.
  virtual HRESULT DisconnectAfterDeletion(ZORBaseUnknown* argument) = 0;
};
using ZORIFmVisuUpdate_var = ZORHandle<ZORIFmVisuUpdate>;

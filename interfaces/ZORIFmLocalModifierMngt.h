// A specification that local modifiers can change: which ones do.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORIFmLocalModifier;

class ZORIFmLocalModifierMngt : public ZORInterface<ZORIFmLocalModifierMngt> {
 public:
  // Whether a modifier of the same functional body modifies it.
  virtual HRESULT IsLocallyModified(ZORBoolean& modified) = 0;
  // Called after a change of modifiers: marks the contributions concerned not up to date, touches for
  // undo, tells the 3D view.
  virtual HRESULT StatusLocallyModifiedMayChange() = 0;
  // Appends its direct modifiers; a list made here is the caller's, and null when there are none.
  virtual HRESULT GetLocalModifiers(ZORListValZORBaseUnknown_var*& list) = 0;
  // The same, with their own modifiers after them.
  virtual HRESULT GetAllLocalModifiers(ZORListValZORBaseUnknown_var*& list) = 0;
  // Whether it accepts that modifier; default yes. A refusal may bring an error, which is the caller's.
  virtual HRESULT IsLocallyModifiable(ZORIFmLocalModifier* modifier, ZORBoolean& modifiable,
                                      ZORError*& error) = 0;
};
using ZORIFmLocalModifierMngt_var = ZORHandle<ZORIFmLocalModifierMngt>;

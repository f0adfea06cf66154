// A specification that local modifiers can change. Tells which ones do.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORIFmLocalModifier;

class ZORIFmLocalModifierMngt : public ZORInterface<ZORIFmLocalModifierMngt> {
 public:
  // Tells whether a modifier of the same functional body takes the place of the specification. The answer is
  // FALSE when a modifier lies in an instance of a template that is off or hidden, and all modifiers above it
  // do, too. Then the specification itself gives its shape to the solid.
  virtual HRESULT IsLocallyModified(ZORBoolean& modified) = 0;
  // Called, for example, after the modifiers have changed, or after the specification was switched on or off,
  // hidden or shown. Marks the contributions concerned as not up to date, lets undo record the change, and
  // tells the 3D view.
  virtual HRESULT StatusLocallyModifiedMayChange() = 0;
  // Appends the modifiers of this specification. A null list is made if there are any, and stays null if
  // there are none. The caller deletes the list.
  virtual HRESULT GetLocalModifiers(ZORListValZORBaseUnknown_var*& list) = 0;
  // Appends the modifiers of this specification, and also the modifiers of these, up to the end of each
  // chain. A null list is made as in GetLocalModifiers.
  virtual HRESULT GetAllLocalModifiers(ZORListValZORBaseUnknown_var*& list) = 0;
  // Tells whether the specification accepts a modifier; by default it does. A refusal may come with an error,
  // which the caller owns.
  virtual HRESULT IsLocallyModifiable(ZORIFmLocalModifier* modifier, ZORBoolean& modifiable,
                                      ZORError*& error) = 0;
};
using ZORIFmLocalModifierMngt_var = ZORHandle<ZORIFmLocalModifierMngt>;

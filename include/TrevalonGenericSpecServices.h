// The inputs that a functional import shows outside, for commands that edit its links.
#pragma once

#include "ZORLists.h"

class ZORIMmiSpecification;

class TrevalonGenericSpecServices {
 public:
  // Appends the input link first, then the attributes that the import exposes; the lists are parallel.
  // S_FALSE when the lists are still empty afterwards, and for a specification or geometry that is no import;
  // E_FAIL for other features.
  static HRESULT GetListOfExposedAttrKeys(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& objects,
                                          ZORListValZORISpecAttrKey_var& keys);
  // Makes an object that shows these inputs to the host's link commands; E_FAIL when there are none.
  static HRESULT CreateSpecAndInputsFromFeature(ZORBaseUnknown* feature,
                                                ZORIMmiSpecification** specification);
};

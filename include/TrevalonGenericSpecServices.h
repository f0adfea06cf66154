// The inputs that a functional import shows outside, for commands that edit its links.
#pragma once

#include "ZORLists.h"

class ZORIMmiSpecification;

class TrevalonGenericSpecServices {
 public:
  // Appends the attribute for the input of the import's link, if there is a link, then the attributes that
  // the import exposes. `objects` gets the features that have these attributes, in the same order.
  // S_FALSE when the lists are still empty afterwards, and for a specification that is no import.
  static HRESULT GetListOfExposedAttrKeys(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& objects,
                                          ZORListValZORISpecAttrKey_var& keys);
  // Makes an object that shows these inputs to commands that edit links; E_FAIL when there are none.
  static HRESULT CreateSpecAndInputsFromFeature(ZORBaseUnknown* feature,
                                                ZORIMmiSpecification** specification);
};

// Functional results to connect (FRTC): the features through which a functional specification hands a body to
// each operand of the combining shape. Builds, contributions and imports ask here which one an element feeds
// from, and whether it takes part.
//
// Lists that are handed out in parallel have an entry for each result.
#pragma once

#include "ZORLists.h"

class TrevalonFRTCServices {
 public:
  // The result for an operand of a specification, and the key of the attribute that holds it. S_OK also when
  // the attribute is empty.
  static HRESULT GetFunctionalResultToConnect(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                              ZORISpecObject** frtc, ZORISpecAttrKey** key = nullptr);
  // The result that a contribution feeds from, with the status of its owner (bits of ZORFmFRTCStatus). Of an
  // elementary specification only status and owner. `check`: refuse local modifiers that aren't allowed.
  static HRESULT GetFunctionalResultToConnect(ZORBaseUnknown* element, ZORISpecObject** frtc,
                                              unsigned int& status, ZORBoolean check,
                                              ZORISpecObject** owner = nullptr);
  // Every result of a functional or elementary specification. `mode`: bits of ZORFmManageContribution.
  static HRESULT GetAllFunctionalResultToConnects(ZORBaseUnknown* element,
                                                  ZORListValZORISpecObject_var& frtcs,
                                                  ZORListValZORUnicodeString* operands,
                                                  ZORListValZORISpecAttrKey_var* keys,
                                                  ZORListValZORBaseUnknown_var* owners, unsigned int mode);
};

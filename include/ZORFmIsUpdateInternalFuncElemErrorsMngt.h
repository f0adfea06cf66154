// What the update of the internal elements of a user-defined feature found. The lists of a group run in
// parallel.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORLists.h"

struct ZORFmIsUpdateInternalFuncElemErrorsMngt {
  // Elements whose update failed, and the error of each as TrevalonErrorServices::CreateFMErrorInfosString
  // writes it.
  ZORListValZORBaseUnknown_WR elementsInError;
  ZORListValZORUnicodeString errorInfos;

  // Of all errors together: selections that no longer resolve, and what the same analysis tells beside them.
  ZORListValZORBaseUnknown_WR unresolvedBReps;
  ZORListValZORBaseUnknown_WR unresolvedBRepInputs;
  ZORRawCollint unresolvedCounts;

  // Elements that raised a message in place of an error.
  ZORListValZORBaseUnknown_WR elementsWithMessage;
  ZORListValZORUnicodeString messages;

  // Elements whose selections stay unresolved because of other inputs.
  ZORListValZORBaseUnknown_WR elementsWithUnresolvedInputs;
  ZORListValZORUnicodeString unresolvedInputTexts;
  ZORListValZORUnicodeString unresolvedInputNames;

  // Known to be unresolved in other inputs: an error that tells only of these isn't recorded.
  ZORListValZORBaseUnknown_WR expectedUnresolvedBReps;
};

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

  // From all errors together: the selections that don't find their cells any more, the features outside that
  // they depend on, and for each selection whether its support lies inside.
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

  // Selections that are expected to find no cells, because of other inputs. An error that has all of them
  // needn't be recorded.
  ZORListValZORBaseUnknown_WR expectedUnresolvedBReps;
};

// What the update of the internal elements of a user-defined feature found. The lists of a group run in
// parallel, except for `unresolvedBRepInputs`.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORLists.h"

struct ZORFmIsUpdateInternalFuncElemErrorsMngt {
  // Elements whose update failed, and the error of each as TrevalonErrorServices::CreateFMErrorInfosString
  // writes it.
  ZORListValZORBaseUnknown_WR elementsInError;
  ZORListValZORUnicodeString errorInfos;

  // From all errors together: the selections that don't find their cells any more, the outside features that
  // they depend on, and for each selection whether its support lies inside.
  ZORListValZORBaseUnknown_WR unresolvedBReps;
  ZORListValZORBaseUnknown_WR unresolvedBRepInputs;
  ZORRawCollint unresolvedCounts;

  // Elements that can't be linked to a new input, and the reason for each.
  ZORListValZORBaseUnknown_WR elementsWithMessage;
  ZORListValZORUnicodeString messages;

  // Elements that were linked to the new input, but have selections that find no cells there. These
  // selections may find cells once other inputs are replaced, too.
  ZORListValZORBaseUnknown_WR elementsWithUnresolvedInputs;
  ZORListValZORUnicodeString unresolvedInputTexts;
  ZORListValZORUnicodeString unresolvedInputNames;

  // Selections that are expected to find no cells, because of other inputs. An error that has all of them
  // is usually not recorded.
  ZORListValZORBaseUnknown_WR expectedUnresolvedBReps;
};

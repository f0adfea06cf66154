// The record of one move of functional elements. The caller sets the options; the services that move the
// elements add what they find out, also for their error messages.
#pragma once

#include <map>
#include <vector>

#include "ZORBaseUnknown_WR.h"
#include "ZORLists.h"

class ZORFMChangePositionInfos {
 public:
  // Sets the options for the move of a single element. The contributions of its elementary specifications are
  // then made at once. When several elements move, that is done at the end.
  void StopAtFirstInvalidElement() {
    StopAtFirstInvalidModifiedFeature = TRUE;
    StopAtFirstInvalidLocalModifier = TRUE;
    ManageEFSContributionsAtOnce = TRUE;
  }

  ZORBoolean StopAtFirstInvalidModifiedFeature = FALSE;
  ZORBoolean StopAtFirstInvalidLocalModifier = FALSE;
  ZORBoolean ManageEFSContributionsAtOnce = FALSE;
  ZORBoolean IgnoreGlobalFuncSpecPosition = FALSE;  // global specifications may leave their fixed place

  // Specifications that are to move together. For a single element, the list may be empty.
  ZORListValZORBaseUnknown_WR SelectedSpecs;
  ZORListValZORBaseUnknown_WR EFSToMove;  // elementary specifications that are to move along
  ZORListValZORBaseUnknown_WR MovedElements;
  ZORListValZORBaseUnknown_WR RefusedElements;
  // What a moved specification modifies, and its modifiers. Both may keep it from moving without them.
  ZORListValZORBaseUnknown_WR BlockingModifiedFeatures;
  ZORListValZORBaseUnknown_WR BlockingLocalModifiers;
  ZORUnicodeString Cause;  // tells the designer why an element was refused
  ZORListValZORBaseUnknown_WR FurtherElements1;
  ZORListValZORBaseUnknown_WR FurtherElements2;

  // Elementary specifications, by their answer to whether they may go to the new functional body. Undecided
  // ones also stand in one of the other two lists.
  ZORListValZORBaseUnknown_WR AuthorizedEFS;
  ZORListValZORBaseUnknown_WR RefusedEFS;
  ZORListValZORBaseUnknown_WR UndecidedEFS;

  ZORListValZORBaseUnknown_WR ImpactedBReps;     // selections that would lose what they stand on
  ZORListValZORBaseUnknown_WR ImpactingSpecs;    // specifications that own these selections
  ZORListValZORBaseUnknown_WR ImpactingMasters;  // other features that own such selections
  ZORListValZORBaseUnknown_WR ImpactingVisibleFeatures;

  ZORListValZORBaseUnknown_WR AnalysedFeatures;  // each was checked with the BRep at the same index below
  ZORListValZORBaseUnknown_WR AnalysedBReps;

  // What was found out for one element is kept here, and used again for the next ones: EnteredBody can take
  // elements of LeftBody, and SharedSteps lists the boolean operations of LeftCFS, and its dress-ups outside
  // of SelectedSpecs.
  ZORBaseUnknown_WR LeftBody;
  ZORBaseUnknown_WR EnteredBody;
  ZORBaseUnknown_WR LeftCFS;
  ZORListValZORBaseUnknown_WR SharedSteps;

  // Moved features that other specifications need, grouped by where they contribute: the key lists the
  // elements (CFEs) of the new combining shape that get their results.
  std::map<std::vector<ZORBaseUnknown*>, ZORListValZORBaseUnknown_var> Arrived;
};

// Record of one move of functional elements: options in, findings out. The services that move them fill it,
// and the errors of a refused move are told from it.
#pragma once

#include <map>
#include <vector>

#include "ZORBaseUnknown_WR.h"
#include "ZORLists.h"

class ZORFMChangePositionInfos {
 public:
  // For a single move: contributions collected in EFSToMove are managed at once, as nobody does so later.
  void StopAtFirstInvalidElement() {
    StopAtFirstInvalidModifiedFeature = TRUE;
    StopAtFirstInvalidLocalModifier = TRUE;
    ManageEFSContributionsAtOnce = TRUE;
  }

  ZORBoolean StopAtFirstInvalidModifiedFeature = FALSE;
  ZORBoolean StopAtFirstInvalidLocalModifier = FALSE;
  ZORBoolean ManageEFSContributionsAtOnce = FALSE;
  ZORBoolean IgnoreGlobalFuncSpecPosition = FALSE;  // global specifications may leave their fixed place

  ZORListValZORBaseUnknown_WR SelectedSpecs;  // of a multi-selection; empty for a single move
  ZORListValZORBaseUnknown_WR EFSToMove;      // under test, or whose contributions are still to manage
  ZORListValZORBaseUnknown_WR MovedElements;
  ZORListValZORBaseUnknown_WR RefusedElements;
  ZORListValZORBaseUnknown_WR BlockingModifiedFeatures;  // modified by the element that they stop
  ZORListValZORBaseUnknown_WR BlockingLocalModifiers;    // of the element that they stop
  ZORUnicodeString Cause;                                // why the last element was refused, for its message
  ZORListValZORBaseUnknown_WR FurtherElements1;
  ZORListValZORBaseUnknown_WR FurtherElements2;

  // What elementary specifications say about the new functional body.
  ZORListValZORBaseUnknown_WR AuthorizedEFS;
  ZORListValZORBaseUnknown_WR RefusedEFS;
  ZORListValZORBaseUnknown_WR UndecidedEFS;

  ZORListValZORBaseUnknown_WR ImpactedBReps;     // that the move cuts off
  ZORListValZORBaseUnknown_WR ImpactingSpecs;    // the specification that owns each
  ZORListValZORBaseUnknown_WR ImpactingMasters;  // the master feature, where no specification owns it
  ZORListValZORBaseUnknown_WR ImpactingVisibleFeatures;

  ZORListValZORBaseUnknown_WR AnalysedFeatures;  // in step with the BReps on them
  ZORListValZORBaseUnknown_WR AnalysedBReps;

  // Found out once for the whole move: that the first of these bodies may give elements to the second, and
  // what all shapes go through in the combining shape that they leave.
  ZORBaseUnknown_WR LeftBody;
  ZORBaseUnknown_WR EnteredBody;
  ZORBaseUnknown_WR LeftCFS;
  ZORListValZORBaseUnknown_WR SharedSteps;

  // Selected elements that others need and that have moved already, by the elements of the new combining
  // shape that they go into.
  std::map<std::vector<ZORBaseUnknown*>, ZORListValZORBaseUnknown_var> Arrived;
};

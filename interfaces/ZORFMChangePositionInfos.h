// The record of one move of functional elements. The caller sets the options; the services that move the
// elements add what they find out, and the error messages of a refused move are made from it.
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

  ZORListValZORBaseUnknown_WR SelectedSpecs;  // empty when a single element moves
  ZORListValZORBaseUnknown_WR EFSToMove;      // elementary specifications that move along
  ZORListValZORBaseUnknown_WR MovedElements;
  ZORListValZORBaseUnknown_WR RefusedElements;
  ZORListValZORBaseUnknown_WR BlockingModifiedFeatures;  // modified features that hold back their modifier
  ZORListValZORBaseUnknown_WR BlockingLocalModifiers;    // modifiers that hold back what they modify
  ZORUnicodeString Cause;  // why the last element was refused, for the error message
  ZORListValZORBaseUnknown_WR FurtherElements1;
  ZORListValZORBaseUnknown_WR FurtherElements2;

  // Elementary specifications, by their answer to whether they may go to the new functional body.
  ZORListValZORBaseUnknown_WR AuthorizedEFS;
  ZORListValZORBaseUnknown_WR RefusedEFS;
  ZORListValZORBaseUnknown_WR UndecidedEFS;

  ZORListValZORBaseUnknown_WR ImpactedBReps;     // selected faces, edges and vertices that the move cuts off
  ZORListValZORBaseUnknown_WR ImpactingSpecs;    // specifications that own these selections
  ZORListValZORBaseUnknown_WR ImpactingMasters;  // master features of selections that no specification owns
  ZORListValZORBaseUnknown_WR ImpactingVisibleFeatures;

  ZORListValZORBaseUnknown_WR AnalysedFeatures;  // each belongs to the BRep at its place in AnalysedBReps
  ZORListValZORBaseUnknown_WR AnalysedBReps;

  // These are found out for one element, and used again for the next ones. LeftBody may give elements to
  // EnteredBody. SharedSteps are the operations and dress-ups of LeftCFS that change the shapes of all its
  // specifications.
  ZORBaseUnknown_WR LeftBody;
  ZORBaseUnknown_WR EnteredBody;
  ZORBaseUnknown_WR LeftCFS;
  ZORListValZORBaseUnknown_WR SharedSteps;

  // Moved elements that other specifications need. The key lists the elements of the new combining shape to
  // which the moved ones contribute.
  std::map<std::vector<ZORBaseUnknown*>, ZORListValZORBaseUnknown_var> Arrived;
};

// After several elements were moved together, each specification among them is told which elements were
// selected, which were refused, and which modifiers and modified features stood in the way.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class ZORFMChangePositionInfos;

struct MovedSelection {
  explicit MovedSelection(const ZORFMChangePositionInfos& infos);

  ZORListValZORISpecObject_var selected, refused, blockingModified, blockingModifiers;
};

// Lets one moved element adapt itself, as
// TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterMultiSelChangePosition does.
HRESULT InitAllAfterMove(ZORBaseUnknown* element, MovedSelection& moved, ZORIFmInit::FMMoveContext context,
                         ZORIFunctionalBody* body, unsigned int prepareMode);

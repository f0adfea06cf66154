// What specifications are told after a move of several elements: which ones were selected, which were
// refused, and which kept others back. One record serves all elements that have moved.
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
